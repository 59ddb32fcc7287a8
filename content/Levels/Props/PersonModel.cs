/*
 * Turns a person's pose, build and clothes into sheets of corners for a shared mesh, with less
 * detail the farther the form. Draw is the entry: it goes through legs, arms, torso, head and
 * hair, or draws just two flat quads for the farthest form. A limb is described as a row of rings;
 * Bend decides how far round it the sheet must reach, Bent works out the corners, and Lower or
 * Upper carries them from body measures into the level. Shade writes the person's moment, and a
 * mark for waving hands, into the alpha of the colours.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Draws a person, who looks along -x. All measures are in metres, from between the hips or, for the head, from the
/// neck.
/// </summary>
/// <param name="foot">Where the person stands, or the seat under them.</param>
/// <param name="isRound">Whether the person is also seen from behind.</param>
internal sealed partial class PersonModel(
    PeopleMesh mesh,
    Person person,
    PersonModel.Form form,
    Vector3 foot,
    Quaternion turn,
    bool isRound = false
)
{
    /// <summary>
    /// The forms for distances of four, eight and twelve metres. The last one is for weak machines, from afar.
    /// </summary>
    public enum Form
    {
        Close,
        Usual,
        Plain,
        Far,
    }

    private const float Waves = 0.5f; // added to the alpha of hands that wave
    private const float Unrolled = 100f; // degrees to each side that the pictures of a body show

    /// <summary>
    /// Measured from the hips, as Upper expects. Skull adds it after turning the head, so the head
    /// turns about this point.
    /// </summary>
    private static readonly Vector3 neck = new(0.01f, 0.57f, 0f);

    /// <summary>
    /// Height of the hips above foot before scaling. Lower multiplies it by the person's size, so
    /// soles 0.9 below standing hips meet the ground at any size.
    /// </summary>
    private readonly Vector3 hips = Vector3.UnitY * (person.IsSeated ? 0.1f : 0.9f);
    private readonly float wide = person.Width;

    private bool IsClose => form == Form.Close;
    /// <summary>
    /// Corners in each row of a sheet. AngleOf divides by this count less one, so it has to be at
    /// least 2, for arms and legs as well.
    /// </summary>
    private int BodyColumns =>
        isRound
            ? 9
            : form switch
            {
                Form.Close => 5,
                Form.Usual => 4,
                _ => 3,
            };
    private int ArmColumns =>
        isRound
            ? 7
            : form switch
            {
                Form.Close => 4,
                Form.Usual => 3,
                _ => 2,
            };
    private int LegColumns =>
        isRound ? 7
        : form == Form.Plain ? 2
        : 3;

    public void Draw()
    {
        // The farthest form replaces the whole figure, so the column counts and ring choices
        // needn't provide for it.
        if (form == Form.Far)
        {
            DrawFromAfar();
            return;
        }
        // Side is the sign of z: 1 takes person.Right, -1 person.Left.
        for (int side = -1; side <= 1; side += 2)
        {
            DrawLeg(side);
            DrawArm(side > 0 ? person.Right : person.Left, side);
        }
        DrawTorso();
        DrawHead();
        DrawHair();
        if (IsClose)
            DrawThings();
    }

    private void DrawLeg(int side)
    {
        Vector3 hip = new(0f, person.IsSeated ? 0f : -0.03f, side * 0.08f * wide);
        // Ahead is -x, so a seated knee lies 0.42 in front of the hips. Of two standing legs, the
        // one that bears the weight is nearly straight; the other has its knee forward and its
        // foot further out.
        var (knee, ankle) =
            person.IsSeated ? (new Vector3(-0.42f, 0.03f, side * 0.13f), new Vector3(-0.4f, -0.6f, side * 0.12f))
            : side == person.StandsOn ? (new(-0.005f, -0.42f, side * 0.085f), new(0.02f, -0.82f, side * 0.09f))
            : (new(-0.08f, -0.42f, side * 0.13f), new(-0.01f, -0.82f, side * 0.15f));
        Ring top = new(hip, 0.085f * wide, 0.105f * wide);
        Ring bent = new(knee, 0.064f, 0.07f);
        Ring hem = new(ankle, 0.055f, 0.06f);
        // The first ring gets the start of the picture and the first colour, so leg rings are
        // listed from the hem up and the trousers are darkest at the ankle.
        Cloth trousers = new(PeoplePicture.Leg, person.Trousers * 0.7f, person.Trousers);
        Cloth leather = new(PeoplePicture.Plain, person.Trousers * 0.65f, person.Trousers * 0.5f);
        // A bent leg is seen from the front and from above, so that shin and thigh are one sheet.
        if (person.IsSeated)
            Bend(Lower, LegColumns, trousers, [hem, bent, top], from: new Vector3(-0.7f, 0.7f, 0f));
        else if (IsClose)
            Bend(Lower, LegColumns, trousers, [hem, bent, new((hip + knee) / 2f, 0.08f * wide, 0.09f * wide), top]);
        else
            Bend(Lower, LegColumns, trousers, [hem, top]);

        // A shoe runs from toes to heel, mostly along x, and is therefore bent as seen from above.
        // Wide is then measured across the foot and Deep upwards.
        Ring toes = new(ankle + new Vector3(-0.17f, -0.06f, side * 0.02f), 0.04f, 0.03f);
        Ring heel = new(ankle + new Vector3(0.05f, -0.04f, 0f), 0.045f, 0.07f);
        if (IsClose)
            Bend(Lower, LegColumns, leather, [toes, heel], from: Vector3.UnitY);
    }

    private void DrawTorso()
    {
        // Only a width above 1 gives a belly: 1.2 makes 0.08, which moves the waist that far
        // forward and adds as much to its half depth.
        float belly = MathF.Max(0f, wide - 1f) * 0.4f,
            slim = person.Face == PeoplePicture.Woman ? 0.9f : 1f;
        Ring hem = new(new(-belly * 0.6f, person.IsSeated ? 0.03f : -0.09f, 0f), 0.17f * wide, 0.132f * wide);
        Ring waist = new(new(-belly, 0.14f, 0f), 0.15f * wide * slim, 0.112f * wide + belly);
        Ring chest = new(new(-0.005f, 0.36f, 0f), 0.182f * wide, 0.13f * wide);
        Ring arms = new(new(0f, 0.45f, 0f), 0.186f * wide, 0.115f);
        Ring shoulders = new(new(0.005f, 0.51f, 0f), 0.165f * wide, 0.09f);
        Ring nape = new(new(0.008f, 0.55f, 0f), 0.095f, 0.078f);
        Ring collar = new(new(0.008f, 0.59f, 0f), 0.06f, 0.06f);
        // Hem, arms and collar are kept in each form, so the outline holds while the rings between
        // them drop out.
        Bend(
            Upper,
            BodyColumns,
            new Cloth(PeoplePicture.Top(person.Top), person.TopColor * 0.9f, person.TopColor),
            form switch
            {
                Form.Close => [hem, waist, chest, arms, shoulders, nape, collar],
                Form.Usual => [hem, arms, shoulders, collar],
                _ => [hem, arms, collar],
            }
        );
    }

    private void DrawArm(Person.Arm arm, int side)
    {
        // Poses are given for the side of +z; multiplying z by side mirrors them for the other
        // arm.
        Vector3 mirrored = new(1f, 1f, side),
            elbow = arm.Elbow * mirrored,
            wrist = arm.Wrist * mirrored;
        // The direction of the forearm, along which palm and fingertips are set beyond the wrist.
        // Elbow and wrist must lie apart, or there is no direction to normalise.
        Vector3 shoulder = new(0.01f, 0.48f, side * 0.19f * wide),
            onwards = Vector3.Normalize(wrist - elbow);
        bool waves = arm.IsUp;
        Ring root = new(new(0.01f, 0.525f, side * 0.1f), 0.05f, 0.05f);
        Ring round = new(shoulder, 0.068f, 0.07f);
        // Marks start at the wrist, while shoulder and elbow keep the plain alpha. A long sleeve's
        // cuff has to carry the same mark as the hand that comes out of it.
        Ring thin = new(wrist, 0.03f, 0.03f, waves);
        Ring palm = new(wrist + onwards * 0.08f, 0.042f, 0.024f, waves);
        Ring tips = new(wrist + onwards * 0.165f, 0.03f, 0.014f, waves);
        Cloth sleeve = new(PeoplePicture.Sleeve, person.TopColor * 0.95f, person.TopColor * 0.8f);
        Cloth skin = new(PeoplePicture.Arm, person.Skin * 0.85f, person.Skin);
        // A sleeve is wider than what comes out of it.
        if (person.HasLongSleeves)
        {
            Ring bent = new(elbow, 0.055f, 0.055f);
            Ring cuff = new(wrist, 0.042f, 0.042f, waves);
            Bend(Upper, ArmColumns, sleeve, IsClose ? [root, round, bent, cuff] : [round, bent, cuff]);
            Bend(Upper, ArmColumns, skin, IsClose ? [thin, palm, tips] : [thin, tips]);
        }
        else
        {
            // Skin starts half-way to the elbow, inside a sleeve that ends at 0.62 of the way, so
            // no gap opens at the hem. In the plain form the skin starts at the elbow, so the
            // sleeve must reach that far.
            Ring hem = new(Vector3.Lerp(shoulder, elbow, form == Form.Plain ? 1f : 0.62f), 0.062f, 0.062f);
            Ring within = new(Vector3.Lerp(shoulder, elbow, 0.5f), 0.045f, 0.045f);
            Ring bent = new(elbow, 0.042f, 0.042f);
            Ring below = new(Vector3.Lerp(elbow, wrist, 0.3f), 0.043f, 0.043f);
            Bend(Upper, ArmColumns, sleeve, IsClose ? [root, round, hem] : [round, hem]);
            Bend(
                Upper,
                ArmColumns,
                skin,
                form switch
                {
                    Form.Close => [within, bent, below, thin, palm, tips],
                    Form.Usual => [within, bent, tips],
                    _ => [bent, tips],
                }
            );
        }
    }

    private void DrawThings()
    {
        Color black = Color.Hex(0x1C1E22),
            paper = Color.Hex(0xE8E2D4);
        if (person.TakesPicture)
            Face(PeoplePicture.Plain, new(-0.36f, 0.585f, 0f), 0.085f, new(-0.36f, 0.675f, 0f), 0.085f, black, black);
        if (person.Scarf is { } scarf)
            for (int i = 0; i < 4; i++)
            {
                Color color = i % 2 == 0 ? scarf.Accent : scarf.Ground;
                // Pieces 0.18 apart with half widths of 0.09 join edge to edge: their middles lie
                // at -0.27, -0.09, 0.09 and 0.27.
                Vector3 low = new(-0.13f, 0.99f, i * 0.18f - 0.27f);
                Face(PeoplePicture.Plain, low, 0.09f, low + Vector3.UnitY * 0.17f, 0.09f, color, color, waves: true);
            }
        if (!person.Drinks)
            return;
        // The right arm is drawn with side 1, so its wrist serves here without mirroring.
        Vector3 cup = person.Right.Wrist + new Vector3(-0.09f, 0.02f, 0f);
        Bend(
            Upper,
            4,
            new Cloth(PeoplePicture.Plain, paper * 0.9f, paper),
            [new(cup, 0.03f, 0.03f), new(cup + Vector3.UnitY * 0.12f, 0.042f, 0.042f)]
        );
    }

    // The figure is broad, or whole rows of people would slip through between the pixels.
    private void DrawFromAfar()
    {
        // Standing soles at -0.9 cancel the height of the hips and land on foot. The whole figure
        // goes through Upper, so here the legs lean too.
        Vector3 soles = person.IsSeated ? new(-0.4f, -0.6f, 0f) : new(-0.06f, -0.9f, 0f),
            chin = new(-0.07f, 0.58f, 0f),
            crown = new(-0.07f, 0.89f, 0f);
        Face(PeoplePicture.Plain, soles, 0.2f, chin, 0.3f, person.Trousers * 0.35f, person.TopColor);
        Face(
            PeoplePicture.Plain,
            chin,
            0.1f,
            crown,
            0.14f,
            person.Skin,
            person.Wears == Person.Headwear.None ? person.Hair : person.Hat
        );
    }

    /// <summary>
    /// Adds one flat quad across z, with its corners in the order of Bent's sheets: the low row
    /// first, and +z before -z. Inside DrawHead a local function of the same name hides this
    /// method.
    /// </summary>
    private void Face(
        Rect picture,
        Vector3 low,
        float halfLow,
        Vector3 high,
        float halfHigh,
        Color below,
        Color above,
        bool waves = false
    )
    {
        Vector2 right = Vector2.UnitX * picture.Width;
        Color first = Shade(below, waves),
            last = Shade(above, waves);
        mesh.Add(
            2,
            [
                new(Upper(low + Vector3.UnitZ * halfLow), picture.Min, first),
                new(Upper(low - Vector3.UnitZ * halfLow), picture.Min + right, first),
                new(Upper(high + Vector3.UnitZ * halfHigh), picture.Max - right, last),
                new(Upper(high - Vector3.UnitZ * halfHigh), picture.Max, last),
            ]
        );
    }

    /// <summary>Bends a sheet round a body or a limb with these rings, as far as it can be seen.</summary>
    /// <param name="put">Takes points of the body to their place in the level.</param>
    /// <param name="from">Where it is seen from, unless that is straight ahead.</param>
    private void Bend(
        Func<Vector3, Vector3> put,
        int columns,
        Cloth cloth,
        ReadOnlySpan<Ring> rings,
        Vector3? from = null
    )
    {
        // 0.6 is the cosine of about 53 degrees: a limb closer than that to the x axis counts as
        // pointing ahead. This is judged in the body's own axes, before lean and turn. The first
        // and last ring need different middles.
        bool isAhead = from is null && MathF.Abs(Vector3.Normalize(rings[^1].Middle - rings[0].Middle).X) > 0.6f;
        // Limbs that point at the viewer, or are bent that way, are seen from all sides.
        bool isWhole = isAhead || from is not null;
        // A full turn needs more corners: two columns would both lie at the back, and three would
        // fold the sheet flat.
        if (isWhole)
            columns = Math.Max(columns, form == Form.Plain ? 4 : 5);
        // For a limb along x, the usual view along x would shrink to nothing once projected across
        // the limb, so up takes its place.
        mesh.Add(
            columns,
            Bent(
                put,
                columns,
                cloth,
                rings,
                isWhole || isRound ? 180f : Unrolled,
                isAhead ? Vector3.UnitY : from ?? -Vector3.UnitX
            )
        );
    }

    /// <summary>
    /// Lays a grid over the rings, one row to a ring, and leaves adding it to the mesh to the
    /// caller. It needs at least two rings with some distance between them, because colour and
    /// picture are shared out by the length covered so far.
    /// </summary>
    private PeopleMesh.Corner[] Bent(
        Func<Vector3, Vector3> put,
        int columns,
        Cloth cloth,
        ReadOnlySpan<Ring> rings,
        float span,
        Vector3 from
    )
    {
        float length = 0f,
            covered = 0f;
        for (int i = 1; i < rings.Length; i++)
            length += Vector3.Distance(rings[i].Middle, rings[i - 1].Middle);
        var corners = new PeopleMesh.Corner[rings.Length * columns];
        for (int row = 0; row < rings.Length; row++)
        {
            var ring = rings[row];
            if (row > 0)
                covered += Vector3.Distance(ring.Middle, rings[row - 1].Middle);
            // A ring faces from its neighbour before to its neighbour after, so a joint is cut at
            // a slant between both parts. At the ends the ring itself stands in for the missing
            // neighbour.
            Vector3 along = Vector3.Normalize(
                rings[Math.Min(row + 1, rings.Length - 1)].Middle - rings[Math.Max(row - 1, 0)].Middle
            );
            // Fore is the view pressed flat across the limb and marks angle 0; aside is at right
            // angles to it and to the limb. The view must therefore not run along the limb.
            Vector3 fore = Vectors.Normalise(Vectors.ProjectOnPlane(from, along)),
                aside = Vector3.Cross(along, fore);
            Color color = Shade(Color.Lerp(cloth.First, cloth.Last, covered / length), ring.Waves);
            for (int column = 0; column < columns; column++)
            {
                float angle = AngleOf(column, columns, span);
                var (sin, cos) = MathF.SinCos(angle * Numbers.DegreesToRadians);
                // An angle of -100 gives 0, 0 gives 0.5 and 100 gives 1. Beyond that the share is
                // clamped, so the picture's edge is drawn out over the back.
                Vector2 share = new(Numbers.Clamp01(angle / Unrolled * 0.5f + 0.5f), covered / length);
                corners[row * columns + column] = new(
                    put(ring.Middle + fore * (cos * ring.Deep) - aside * (sin * ring.Wide)),
                    cloth.Picture.Min + cloth.Picture.Size * share,
                    color
                );
            }
        }
        return corners;
    }

    /// <summary>
    /// Spreads columns evenly from -span to span: 5 columns over 100 give -100, -50, 0, 50 and 100.
    /// Even counts have none at 0.
    /// </summary>
    private static float AngleOf(int column, int columns, float span) => (column / (columns - 1f) * 2f - 1f) * span;

    /// <summary>
    /// The alpha holds the moment, so an alpha set on the given colour doesn't survive.
    /// </summary>
    private Color Shade(Color color, bool waves = false) => color.WithAlpha(person.Moment + (waves ? Waves : 0f));

    /// <summary>
    /// The hips are added before turning and scaling and foot after both, so a person grows and
    /// turns about the spot they stand on.
    /// </summary>
    private Vector3 Lower(Vector3 point) => foot + turn.Rotate(hips + point) * person.Size;

    /// <summary>
    /// Leans about the hips, the origin of the body's measures. Legs go through Lower alone and
    /// stay put when the body leans.
    /// </summary>
    private Vector3 Upper(Vector3 point) => Lower(person.Lean.Rotate(point));

    /// <summary>A cross-section of a body or a limb, with half its width and depth.</summary>
    private readonly record struct Ring(Vector3 Middle, float Wide, float Deep, bool Waves = false);

    /// <param name="First">The colour at the first ring.</param>
    private readonly record struct Cloth(Rect Picture, Color First, Color Last);
}
