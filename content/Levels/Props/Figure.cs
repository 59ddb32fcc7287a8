/*
 * Builds one person from strips of corners and adds them to the given mesh. Draw chooses by form:
 * Flat and Far become a few upright sheets, while nearer forms get legs, arms, torso, head and
 * hair bent round rings. Points are given relative to the hips, with -x ahead, y up and +z on the
 * side of person.Right. Lower, Upper and Skull carry them into the world, each building on the one
 * before. Bend works out the corners of round parts row by row, and Shade puts the person's moment
 * into their alpha.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Draws a person, who looks along -x.</summary>
/// <param name="foot">Where he stands, or the seat under him.</param>
/// <param name="isRound">Whether one also sees him from behind.</param>
internal sealed class Figure(FigureMesh mesh, Person person, Figure.Form form, Vector3 foot, Quaternion turn, bool isRound = false)
{
    /// <summary>What one sees from four metres, and what from ten. Weak machines show the others: near by, in the back rows, and from afar.</summary>
    public enum Form { Close, Usual, Plain, Flat, Far }

    private const float Waves = 0.5f; // added to the alpha of hands that wave
    /// <summary>
    /// Bend maps angles from -100 to 100 degrees onto the full width of a picture. Corners further
    /// round repeat its edge.
    /// </summary>
    private const float Unrolled = 100f; // degrees to each side that the pictures of a body show

    private static readonly Vector3 neck = new(0.01f, 0.57f, 0f);

    /// <summary>
    /// Height of the hips above foot before scaling. For somebody standing, 0.9 cancels the -0.9 at
    /// which DrawFlat puts the ground.
    /// </summary>
    private readonly Vector3 hips = Vector3.UnitY * (person.IsSeated ? 0.1f : 0.9f);
    private readonly float wide = person.Width;

    private bool IsClose => form == Form.Close;
    private Color HeadColor => person.Wears == Person.Headwear.None ? person.Hair : person.Hat;
    /// <summary>
    /// Corners across a sheet, so there is one strip fewer. A round body needs 9 for its full turn,
    /// in steps of 45 degrees, where the first and last column meet.
    /// </summary>
    private int Columns => isRound ? 9 : form switch { Form.Close => 5, Form.Usual => 4, _ => 3 };
    private int LimbColumns => isRound ? 7 : form switch { Form.Close => 4, Form.Usual => 3, _ => 2 };
    private int LegColumns => isRound ? 7 : form == Form.Plain ? 2 : 3;

    public void Draw()
    {
        // Relies on the order of the enum: Flat and Far must stay last.
        if (form >= Form.Flat)
        {
            DrawFlat();
            return;
        }
        for (int side = -1; side <= 1; side += 2)
        {
            DrawLeg(side);
            DrawArm(side > 0 ? person.Right : person.Left, side);
        }
        DrawTorso();
        DrawHead();
        DrawHair();
        if (IsClose) DrawThings();
    }

    private void DrawFlat()
    {
        Color cloth = person.Trousers, top = person.Top;
        // Relative to the hips. Seated, the sheet of the legs stands at the shins, 0.4 ahead, and
        // reaches 0.5 below the seat point, since the hips are 0.1 above it.
        float ground = person.IsSeated ? -0.6f : -0.9f, ahead = person.IsSeated ? -0.4f : -0.06f;
        if (form == Form.Far)
        {
            // Broad, or whole rows would slip through between the pixels.
            Face(FigurePicture.Plain, new(ahead, ground, 0f), 0.2f, new(-0.06f, 0.54f, 0f), 0.3f, cloth * 0.35f, top);
            // Starts at 0.54, where the body's sheet ends, so that no gap opens at the neck.
            Face(FigurePicture.Plain, new(-0.06f, 0.54f, 0f), 0.1f, new(-0.06f, 0.88f, 0f), 0.14f, person.Skin, HeadColor);
            return;
        }
        // Reaches up to 0 while the top starts at -0.08. When standing, the top lies 0.01 further
        // ahead and covers the overlap.
        Face(FigurePicture.Legs, new(ahead, ground, 0f), 0.14f, new(ahead, 0f, 0f), 0.17f, cloth * 0.6f, cloth);
        Face(FigurePicture.Top(person.Cloth), new(-0.07f, -0.08f, 0f), 0.17f * wide, new(-0.07f, 0.58f, 0f), 0.23f * wide, top * 0.75f, top);
        Rect head = FigurePicture.Face(person.Face);
        // The face sheet shows just the lower 62% of the picture; the hair sheet takes over above
        // it at 0.78.
        float eyes = head.Height * 0.62f;
        Face(head with { Height = eyes }, new(-0.07f, 0.58f, 0f), 0.06f, new(-0.07f, 0.78f, 0f), 0.1f, person.Skin * 0.9f, person.Skin);
        Face(FigurePicture.Hair, new(-0.07f, 0.78f, 0f), 0.11f, new(-0.07f, 0.89f, 0f), 0.07f, HeadColor, HeadColor);
        // Just raised arms get a sheet, at a fixed place and not at the arm's own elbow and wrist.
        for (int side = -1; side <= 1; side += 2)
            if ((side > 0 ? person.Right : person.Left).IsUp)
                Face(FigurePicture.Arm, new(-0.06f, 0.44f, side * 0.26f), 0.065f, new(-0.06f, 1.08f, side * 0.27f), 0.035f, top * 0.9f, person.Skin);

        void Face(Rect picture, Vector3 low, float halfLow, Vector3 high, float halfHigh, Color below, Color above)
        {
            Vector2 across = Vector2.UnitX * picture.Width, up = Vector2.UnitY * picture.Height;
            // Two rows of two corners, low before high and +z before -z. Bend gives an upright
            // tube the same order, and Board keeps to it too, so that sheets face the same way.
            mesh.Sheet(2,
            [
                new(Upper(low + Vector3.UnitZ * halfLow), picture.Min, Shade(below)), new(Upper(low - Vector3.UnitZ * halfLow), picture.Min + across, Shade(below)),
                new(Upper(high + Vector3.UnitZ * halfHigh), picture.Min + up, Shade(above)), new(Upper(high - Vector3.UnitZ * halfHigh), picture.Max, Shade(above)),
            ]);
        }
    }

    private void DrawLeg(int side)
    {
        Vector3 hip = new(0f, person.IsSeated ? 0f : -0.03f, side * 0.08f * wide);
        // Standing, the leg on the side of person.Stands is nearly straight, and the other has its
        // knee 0.08 ahead and its foot further out. A standing ankle ends up 0.08 above the
        // ground, which leaves room for the shoe.
        var (knee, ankle) = person.IsSeated ? (new Vector3(-0.42f, 0.03f, side * 0.13f), new Vector3(-0.4f, -0.6f, side * 0.12f))
            : side == person.Stands ? (new(-0.005f, -0.42f, side * 0.085f), new(0.02f, -0.82f, side * 0.09f))
            : (new(-0.08f, -0.42f, side * 0.13f), new(-0.01f, -0.82f, side * 0.15f));
        // Rings are handed over from the hem upwards, because the first colour, the darker one,
        // and the lower edge of the picture belong to the first ring.
        Ring top = new(hip, 0.085f * wide, 0.105f * wide), bent = new(knee, 0.064f, 0.07f), hem = new(ankle, 0.055f, 0.06f);
        Color cloth = person.Trousers;
        // A bent leg is seen from before and above, so that shin and thigh are one sheet.
        if (person.IsSeated) TubeFrom(new Vector3(-0.7f, 0.7f, 0f), Lower, LegColumns, FigurePicture.Leg, cloth * 0.5f, cloth * 0.95f, hem, bent, top);
        else if (IsClose) Tube(Lower, LegColumns, FigurePicture.Leg, cloth * 0.6f, cloth, hem, bent, new((hip + knee) / 2f, 0.08f * wide, 0.09f * wide), top);
        else Tube(Lower, LegColumns, FigurePicture.Leg, cloth * 0.6f, cloth, hem, top);
        if (!IsClose) return;
        Color leather = cloth * 0.5f;
        // A shoe runs along x, so the view from above must be named. Without it Bend would take
        // the shoe for something pointing at the viewer and close it all round.
        TubeFrom(Vector3.UnitY, Lower, LegColumns, FigurePicture.Plain, leather * 1.3f, leather, new(ankle + new Vector3(-0.17f, -0.06f, side * 0.02f), 0.04f, 0.03f),
            new(ankle + new Vector3(0.05f, -0.04f, 0f), 0.045f, 0.07f));
    }

    private void DrawTorso()
    {
        // Width beyond 1 becomes belly: 1.2 gives 0.08. The waist moves ahead by that much and
        // also grows deeper by it, so its back stays where it was and its front comes out by 0.16.
        float belly = MathF.Max(0f, wide - 1f) * 0.4f, slim = person.Face == 1 ? 0.9f : 1f;
        Ring hem = new(new(-belly * 0.6f, person.IsSeated ? 0.03f : -0.09f, 0f), 0.17f * wide, 0.132f * wide), waist = new(new(-belly, 0.14f, 0f), 0.15f * wide * slim, 0.112f * wide + belly),
            chest = new(new(-0.005f, 0.36f, 0f), 0.182f * wide, 0.13f * wide), arms = new(new(0f, 0.45f, 0f), 0.186f * wide, 0.115f),
            shoulders = new(new(0.005f, 0.51f, 0f), 0.165f * wide, 0.09f), collar = new(new(0.008f, 0.59f, 0f), 0.06f, 0.06f);
        // Each choice begins at the hem and ends at the collar, so the picture of the cloth spans
        // the same stretch of body at each distance.
        ReadOnlySpan<Ring> rings = form switch
        {
            Form.Close => [hem, waist, chest, arms, shoulders, new(new(0.008f, 0.55f, 0f), 0.095f, 0.078f), collar],
            Form.Usual => [hem, arms, shoulders, collar],
            _ => [hem, arms, collar],
        };
        Tube(Upper, Columns, FigurePicture.Top(person.Cloth), person.Top * 0.85f, person.Top, rings);
    }

    private void DrawArm(Person.Arm arm, int side)
    {
        // Elbow and wrist are given for the +z side; multiplying z by side mirrors them for the
        // other arm.
        Vector3 mirrored = new(1f, 1f, side), shoulder = new(0.01f, 0.48f, side * 0.19f * wide), elbow = arm.Elbow * mirrored, wrist = arm.Wrist * mirrored;
        // The hand continues the line of the forearm. Elbow and wrist must differ, or this has no
        // direction and the corners become NaN.
        Vector3 onwards = Vector3.Normalize(wrist - elbow);
        bool waves = arm.IsUp;
        Ring root = new(new(0.01f, 0.525f, side * 0.1f), 0.05f, 0.05f), round = new(shoulder, 0.068f, 0.07f);
        Ring palm = new(wrist + onwards * 0.08f, 0.042f, 0.024f, waves), tips = new(wrist + onwards * 0.165f, 0.03f, 0.014f, waves);
        Color cloth = person.Top * 0.95f, skin = person.Skin;
        // A sleeve is wider than what comes out of it.
        Vector3 seam = person.HasLongSleeves ? wrist : Vector3.Lerp(shoulder, elbow, 0.62f);
        // A long sleeve ends at the wrist and must wave along with it, or the hand would part from
        // the cloth. A short one ends above the elbow and stays still.
        Ring end = new(seam, person.HasLongSleeves ? 0.042f : 0.062f, person.HasLongSleeves ? 0.042f : 0.062f, waves && person.HasLongSleeves);
        Ring inSleeve = new(elbow, 0.055f, 0.055f), bare = new(elbow, 0.042f, 0.042f), thin = new(wrist, 0.03f, 0.03f, waves);
        Tube(Upper, LimbColumns, FigurePicture.Sleeve, cloth, cloth * 0.85f, (IsClose, person.HasLongSleeves) switch
        {
            (true, true) => [root, round, inSleeve, end],
            (true, false) => [root, round, end],
            (false, true) => [round, inSleeve, end],
            _ => [round, end],
        });
        // Under a short sleeve the skin starts at 0.5 of the upper arm, while the sleeve reaches
        // 0.62 and is wider, so no gap shows between them.
        Tube(Upper, LimbColumns, FigurePicture.Arm, skin * 0.85f, skin, (IsClose, person.HasLongSleeves) switch
        {
            (true, true) => [thin, palm, tips],
            (true, false) => [new(Vector3.Lerp(shoulder, elbow, 0.5f), 0.045f, 0.045f), bare, new(Vector3.Lerp(elbow, wrist, 0.3f), 0.043f, 0.043f), thin, palm, tips],
            (false, true) => [thin, tips],
            _ => [new(Vector3.Lerp(shoulder, elbow, 0.5f), 0.045f, 0.045f), bare, tips],
        });
    }

    private void DrawHead()
    {
        Color skin = person.Skin;
        if (IsClose) Tube(Skull, LimbColumns, FigurePicture.Plain, skin * 0.6f, skin * 0.7f, new(new(0.005f, -0.02f, 0f), 0.06f, 0.06f), new(new(0.005f, 0.08f, 0f), 0.052f, 0.055f));
        Ring chin = new(new(-0.04f, 0.035f, 0f), 0.03f, 0.05f), jaw = new(new(-0.026f, 0.05f, 0f), 0.052f, 0.073f), mouth = new(new(-0.015f, 0.095f, 0f), 0.071f, 0.088f),
            nose = new(new(-0.006f, 0.14f, 0f), 0.079f, 0.096f), eyes = new(new(-0.003f, 0.175f, 0f), 0.081f, 0.097f), brow = new(new(0f, 0.224f, 0f), 0.07f, 0.084f);
        // Hair or a hat covers the rest.
        if (!IsClose)
        {
            Tube(Skull, Columns, FaceFrom(jaw, brow), skin, skin, jaw, eyes, brow);
            return;
        }
        // Odd, so that one column runs down the middle of the face for Push to move: index 3 of 7,
        // or 6 of 13, lies at angle 0.
        int columns = isRound ? 13 : 7;
        // Calls Bend directly because the corners still change before they go into the mesh. The
        // rows follow the order of these rings, and Push counts on it: 3 is the nose, 4 the eyes.
        var corners = Bend(default, Skull, columns, FaceFrom(chin, brow), skin, skin, chin, jaw, mouth, nose, eyes, brow);
        Push(3, -0.026f); // the tip of the nose
        Push(4, -0.004f);
        mesh.Sheet(columns, corners);

        Rect FaceFrom(Ring low, Ring high)
        {
            const float Chin = 0.035f, Crown = 0.278f;
            Rect whole = FigurePicture.Face(person.Face);
            // Shares of the picture's height, which spans chin to crown. From jaw to brow, 0.05 to
            // 0.224, that is about 0.06 to 0.78, so the features keep their height whichever rings
            // are used.
            float from = (low.Middle.Y - Chin) / (Crown - Chin), to = (high.Middle.Y - Chin) / (Crown - Chin);
            return whole with { Y = whole.Y + whole.Height * from, Height = whole.Height * (to - from) };
        }

        void Push(int row, float ahead)
        {
            ref var corner = ref corners[row * columns + columns / 2];
            // The difference of two skull points drops their common position and leaves the offset
            // turned and scaled like the head. A negative value goes ahead.
            corner = corner with { Place = corner.Place + (Skull(new Vector3(ahead, 0f, 0f)) - Skull(Vector3.Zero)) };
        }
    }

    /// <summary>Hair, or what is worn on it: a shell round the skull, which is open before the face.</summary>
    private void DrawHair()
    {
        const float Behind = 125f;
        bool isCovered = person.Wears != Person.Headwear.None;
        // Short hair under a hat is left out; long hair is drawn, since it hangs below the hat.
        // The lower edge is high at the brow and falls towards the ears and the back, which keeps
        // the face open.
        if (person.HasLongHair || !isCovered) Shell(person.Hair, FigurePicture.Hair, 1f, angle => MathF.Abs(angle) switch
        {
            < 20f => 0.222f,
            < 60f => 0.205f,
            < 95f => person.HasLongHair ? 0.03f : 0.13f,
            _ => person.HasLongHair ? -0.06f : 0.08f,
        });
        if (!isCovered) return;
        // Larger than the hair, so that it encloses it, with a level edge at 0.2.
        Shell(person.Hat, FigurePicture.Plain, 1.07f, _ => 0.2f);
        if (form == Form.Plain) return;
        // The peak of a cap, or a brim all round.
        bool isCap = person.Wears == Person.Headwear.Cap;
        int columns = isCap ? 4 : IsClose ? 9 : 6;
        float span = isCap ? 48f : isRound ? 180f : 130f, reach = isCap ? 0.085f : 0.095f;
        var corners = new FigureMesh.Corner[columns * 3];
        for (int i = 0; i < corners.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            // A peak narrows towards its ends. Its four columns lie at -48, -16, 16 and 48
            // degrees, and there it reaches out about 0.019, 0.077, 0.077 and 0.019. A brim has
            // the same reach all round.
            float angle = (column / (columns - 1f) * 2f - 1f) * span, across = isCap ? MathF.Cos(angle * Numbers.DegreesToRadians * 1.6f) : 1f;
            // Its lower side is in the shade.
            corners[i] = new(Skull(Around(angle, row == 1 ? 0.195f - (isCap ? 0.012f : 0f) : row == 0 ? 0.2f : 0.212f, row == 1 ? reach * across : 0f)),
                FigurePicture.Plain.Center, Shade(person.Hat * (row == 0 ? 0.35f : 0.9f)));
        }
        // Three rows: the underside at the head, the outer rim, and the upper side back at the
        // head.
        mesh.Sheet(columns, corners);

        void Shell(Color color, Rect picture, float size, Func<float, float> lowest)
        {
            int across = isRound ? 11 : form switch { Form.Close => 7, Form.Usual => 4, _ => 3 },
                rows = IsClose ? 4 : 3;
            float span = isRound ? 180f : Behind;
            if (!IsClose) size += 0.05f; // few corners cut deeper into the skull
            var shell = new FigureMesh.Corner[across * rows];
            for (int i = 0; i < shell.Length; i++)
            {
                var (row, column) = Math.DivRem(i, across);
                float up = row / (rows - 1f), angle = (column / (across - 1f) * 2f - 1f) * span;
                // The root moves rows towards the crown, where the shell curves most: four rows
                // lie at 0, 0.58, 0.82 and 1 of the height.
                float y = Numbers.Lerp(lowest(angle), 0.308f * size - (size - 1f) * 0.1f, MathF.Sqrt(up));
                shell[i] = new(Skull(Around(angle, y, (size - 1f) * 0.09f)), picture.Min + picture.Size * new Vector2(column / (across - 1f), up),
                    Shade(color * (0.75f + 0.25f * up)));
            }
            mesh.Sheet(across, shell);
        }

        // On the hair, which is widest at the ears.
        static Vector3 Around(float degrees, float y, float outwards)
        {
            var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            // Below 0.17 high is 0 and the shell hangs straight down. Above 0.312 it is clamped to
            // 1, and 1.02 keeps the root positive, at about 0.14.
            float high = Numbers.Clamp01((y - 0.17f) / 0.142f), round = MathF.Sqrt(1.02f - high * high);
            return new Vector3(0.012f - cos * (0.117f * round + outwards), y, -sin * (0.096f * round + outwards));
        }
    }

    private void DrawThings()
    {
        if (person.IsTakingPicture) Board(new(-0.36f, 0.63f, 0f), 0.085f, 0.045f, Color.Hex(0x1C1E22));
        if (!person.IsDrinking) return;
        // Needs no mirroring, since the right arm is the one with side 1.
        Vector3 hand = person.Right.Wrist + new Vector3(-0.09f, 0.02f, 0f);
        Tube(Upper, 4, FigurePicture.Plain, Color.Hex(0xD8D2C6), Color.Hex(0xF0EADC), new(hand, 0.03f, 0.03f), new(hand + Vector3.UnitY * 0.12f, 0.042f, 0.042f));
    }

    private void Board(Vector3 middle, float halfWidth, float halfHeight, Color color)
    {
        FigureMesh.Corner At(float right, float up) =>
            new(Upper(middle + new Vector3(0f, up * halfHeight, -right * halfWidth)), FigurePicture.Plain.Center, Shade(color));
        mesh.Sheet(2, [At(-1f, -1f), At(1f, -1f), At(-1f, 1f), At(1f, 1f)]);
    }

    /// <summary>
    /// A zero seenFrom stands for the usual view from the front, and lets Bend decide whether the
    /// part points at the viewer.
    /// </summary>
    private void Tube(Func<Vector3, Vector3> put, int columns, Rect picture, Color first, Color last, params ReadOnlySpan<Ring> rings) =>
        TubeFrom(default, put, columns, picture, first, last, rings);

    private void TubeFrom(Vector3 seenFrom, Func<Vector3, Vector3> put, int columns, Rect picture, Color first, Color last, params ReadOnlySpan<Ring> rings)
    {
        var corners = Bend(seenFrom, put, columns, picture, first, last, rings);
        // Bend may raise the number of columns, so it is taken from the result and not from the
        // parameter.
        mesh.Sheet(corners.Length / rings.Length, corners);
    }

    /// <summary>The side of something round that one sees, through these rings.</summary>
    /// <param name="put">Takes points to their place in the world.</param>
    private FigureMesh.Corner[] Bend(Vector3 seenFrom, Func<Vector3, Vector3> put, int columns, Rect picture, Color first, Color last, params ReadOnlySpan<Ring> rings)
    {
        // What points at the viewer is seen from all sides.
        bool isAhead = seenFrom == default && MathF.Abs(Vector3.Normalize(rings[^1].Middle - rings[0].Middle).X) > 0.6f;
        if (isAhead) columns = Math.Max(columns, 5);
        // A part that points ahead is closed all round, with at least five columns in steps of 90
        // degrees or less.
        float span = isRound || isAhead ? 180f : Unrolled, length = 0f, covered = 0f;
        Vector3 facing = isAhead ? Vector3.UnitY : seenFrom == default ? -Vector3.UnitX : seenFrom;
        // Rings must not all share one middle, or length stays 0 and the shares below become NaN.
        for (int i = 1; i < rings.Length; i++) length += Vector3.Distance(rings[i].Middle, rings[i - 1].Middle);
        var corners = new FigureMesh.Corner[rings.Length * columns];
        for (int row = 0; row < rings.Length; row++)
        {
            var ring = rings[row];
            if (row > 0) covered += Vector3.Distance(ring.Middle, rings[row - 1].Middle);
            // A ring in between is set across the line joining its neighbours, which halves the
            // bend at a knee or elbow; the end rings use their one neighbour.
            Vector3 along = Vector3.Normalize(rings[Math.Min(row + 1, rings.Length - 1)].Middle - rings[Math.Max(row - 1, 0)].Middle);
            // The part of facing that is square to the tube. Facing must not run along the tube,
            // or nothing is left of it; hence the other views for shoes, seated legs and parts
            // pointing ahead.
            Vector3 fore = Vectors.Normalise(Vectors.ProjectOnPlane(facing, along)), aside = Vector3.Cross(along, fore);
            float share = covered / length;
            for (int column = 0; column < columns; column++)
            {
                // Needs at least two columns, or this divides by zero. Angle 0 is the side that
                // faces the viewer.
                float angle = (column / (columns - 1f) * 2f - 1f) * span;
                var (sin, cos) = MathF.SinCos(angle * Numbers.DegreesToRadians);
                Vector2 uv = picture.Min + picture.Size * new Vector2(Numbers.Clamp01(angle / Unrolled * 0.5f + 0.5f), share);
                corners[row * columns + column] = new(put(ring.Middle + fore * (cos * ring.Deep) - aside * (sin * ring.Wide)), uv,
                    Shade(Color.Lerp(first, last, share), ring.Waves));
            }
        }
        return corners;
    }

    /// <summary>
    /// Replaces whatever alpha the colour had, so darkening a colour by a factor beforehand does
    /// not disturb the moment.
    /// </summary>
    private Color Shade(Color color, bool waves = false) => color.WithAlpha(person.Moment + (waves ? Waves : 0f));

    /// <summary>
    /// Size scales about foot and not about the hips, so a small person still stands on the ground.
    /// </summary>
    private Vector3 Lower(Vector3 point) => foot + turn.Rotate(hips + point) * person.Size;

    /// <summary>
    /// Leans about the hips, which are the origin here. Legs and shoes of the nearer forms use
    /// Lower and stay put while the rest tilts.
    /// </summary>
    private Vector3 Upper(Vector3 point) => Lower(person.Lean.Rotate(point));

    // Children have larger heads.
    private Vector3 Skull(Vector3 point) => Upper(neck + person.Look.Rotate(point) * (person.Size < 0.85f ? 1.22f : 1.06f));

    /// <summary>Where a body is so wide and so deep.</summary>
    private readonly record struct Ring(Vector3 Middle, float Wide, float Deep, bool Waves = false);
}
