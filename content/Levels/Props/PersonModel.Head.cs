/*
 * Builds a person's head as sheets of corners for the shared mesh: neck, face, hair, and a hat
 * with its brim. A sheet is a grid stored row by row; its points pass through Skull, which turns
 * and enlarges them about the neck and hands them on to the body's own transform. DrawHead wraps a
 * strip of the face picture round a stack of rings, while DrawHair lays Shell and DrawBrim on the
 * rounded surface that OnHair gives. Draw calls DrawHead and DrawHair for the forms nearer than
 * Far.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

// The head, and what is worn on it.
internal sealed partial class PersonModel
{
    /// <summary>
    /// Height above the neck at which a hat ends and its brim starts. Over the face the hair ends
    /// slightly higher.
    /// </summary>
    private const float Hairline = 0.2f;

    private void DrawHead()
    {
        Ring throat = new(new(0.005f, -0.02f, 0f), 0.06f, 0.06f);
        Ring nape = new(new(0.005f, 0.08f, 0f), 0.052f, 0.055f);
        Ring chin = new(new(-0.04f, 0.035f, 0f), 0.03f, 0.05f);
        Ring jaw = new(new(-0.026f, 0.05f, 0f), 0.052f, 0.073f);
        Ring mouth = new(new(-0.015f, 0.095f, 0f), 0.071f, 0.088f);
        Ring nose = new(new(-0.006f, 0.14f, 0f), 0.079f, 0.096f);
        Ring eyes = new(new(-0.003f, 0.175f, 0f), 0.081f, 0.097f);
        Ring brow = new(new(0f, 0.224f, 0f), 0.07f, 0.084f); // hair covers the rest
        // In the other forms the neck is left out and three rings carry the face, so the nose
        // stays flat.
        if (!IsClose)
        {
            Bend(Skull, BodyColumns, Face(jaw, brow), [jaw, eyes, brow]);
            return;
        }
        Bend(Skull, ArmColumns, new Cloth(PeoplePicture.Plain, person.Skin * 0.6f, person.Skin * 0.7f), [throat, nape]);
        // Odd counts put a column at angle 0, down the middle of the face, which the nose below
        // relies on.
        int columns = isRound ? 13 : 7;
        // Bent is called directly, not through Bend, as a corner has to be moved before the sheet
        // goes into the mesh.
        var corners = Bent(
            Skull,
            columns,
            Face(chin, brow),
            [chin, jaw, mouth, nose, eyes, brow],
            isRound ? 180f : Unrolled,
            -Vector3.UnitX
        );
        // Row 3 is the nose ring and columns / 2 the middle column: with 7 columns that is corner
        // 24. A ring added or removed below the nose shifts this row.
        ref var tip = ref corners[3 * columns + columns / 2];
        // The difference of two Skull results is the offset turned and scaled with the head, but
        // free of its position.
        tip = tip with { Place = tip.Place + Skull(new Vector3(-0.026f, 0f, 0f)) - Skull(Vector3.Zero) };
        mesh.Add(columns, corners);

        // The part of the picture that lies between two heights.
        Cloth Face(Ring low, Ring high)
        {
            const float Chin = 0.035f,
                Crown = 0.278f;
            Rect whole = PeoplePicture.Face(person.Face);
            // The chin at 0.035 gives 0 and the brow at 0.224 gives 0.189 / 0.243, about 0.78.
            // Features thus stay near their height whichever rings are chosen.
            float from = (low.Middle.Y - Chin) / (Crown - Chin),
                to = (high.Middle.Y - Chin) / (Crown - Chin);
            return new Cloth(
                whole with
                {
                    Y = whole.Y + whole.Height * from,
                    Height = whole.Height * (to - from),
                },
                person.Skin,
                person.Skin
            );
        }
    }

    private void DrawHair()
    {
        // Short hair is left out under a hat. Long hair is drawn with it, as it hangs below the
        // hat's edge.
        bool isCovered = person.Wears != Person.Headwear.None;
        if (person.HasLongHair || !isCovered)
            Shell(person.Hair, PeoplePicture.Hair, 0f, angle => MathF.Abs(angle) switch
                {
                    < 20f => Hairline + 0.022f,
                    < 60f => Hairline + 0.005f,
                    < 95f => person.HasLongHair ? 0.03f : 0.13f,
                    _ => person.HasLongHair ? -0.06f : 0.08f,
                });
        if (!isCovered)
            return;
        Shell(person.Hat, PeoplePicture.Plain, 0.006f, static _ => Hairline);
        if (form != Form.Plain)
            DrawBrim();
    }

    /// <summary>A cap round the skull, open at the face.</summary>
    /// <param name="above">How far over the hair it lies.</param>
    /// <param name="lowest">Its edge, by the angle from the face.</param>
    private void Shell(Color color, Rect picture, float above, Func<float, float> lowest)
    {
        const float Behind = 125f,
            Top = 0.308f;
        int columns = isRound
                ? 11
                : form switch
                {
                    Form.Close => 7,
                    Form.Usual => 4,
                    _ => 3,
                },
            rows = IsClose ? 4 : 3;
        if (!IsClose)
            above += 0.005f; // few corners cut deeper into the skull
        var corners = new PeopleMesh.Corner[columns * rows];
        for (int i = 0; i < corners.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            float up = row / (rows - 1f),
                angle = AngleOf(column, columns, isRound ? 180f : Behind);
            // The square root crowds the rows towards the crown, where the skull curves most: four
            // rows lie at 0, 0.58, 0.82 and 1 of the way up.
            corners[i] = new(
                Skull(OnHair(angle, Numbers.Lerp(lowest(angle), Top + above * 2.5f, MathF.Sqrt(up)), above)),
                picture.Min + picture.Size * new Vector2(column / (columns - 1f), up),
                Shade(color * (0.75f + 0.25f * up))
            );
        }
        mesh.Add(columns, corners);
    }

    // The peak of a cap, or the brim all round a hat. It is also seen from below, where it is in the shade.
    private void DrawBrim()
    {
        bool isCap = person.Wears == Person.Headwear.Cap;
        int columns =
            isCap ? 4
            : IsClose ? 9
            : 6;
        float span =
            isCap ? 48f
            : isRound ? 180f
            : 130f;
        // Three rows fold one sheet round the rim: the shaded inner edge below, the rim itself,
        // and the inner edge above.
        var corners = new PeopleMesh.Corner[columns * 3];
        for (int column = 0; column < columns; column++)
        {
            // A cap's peak narrows towards its ends: at 48 degrees the cosine is that of 76.8,
            // which leaves about 19 of the 85 mm.
            float angle = AngleOf(column, columns, span),
                reach = isCap ? 0.085f * MathF.Cos(angle * 1.6f * Numbers.DegreesToRadians) : 0.095f;
            Put(0, Hairline, 0f, 0.35f);
            Put(1, Hairline - (isCap ? 0.017f : 0.005f), reach, 0.8f);
            Put(2, Hairline + 0.012f, 0f, 0.8f);

            void Put(int row, float y, float outwards, float light) =>
                corners[row * columns + column] = new(
                    Skull(OnHair(angle, y, outwards)),
                    PeoplePicture.Plain.Center,
                    Shade(person.Hat * light)
                );
        }
        mesh.Add(columns, corners);
    }

    // The hair is widest at the ears.
    private static Vector3 OnHair(float degrees, float y, float outwards)
    {
        var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
        // Up to 0.17 the head keeps its full width, then rounds off until 0.312. The 1.02 leaves
        // about 0.14 of the width at the top, so the sheet doesn't shrink to a point. As outwards
        // is added after the rounding, a hat's distance isn't reduced near the crown.
        float high = Numbers.Clamp01((y - 0.17f) / 0.142f),
            round = MathF.Sqrt(1.02f - high * high);
        return new Vector3(0.012f - cos * (0.117f * round + outwards), y, -sin * (0.096f * round + outwards));
    }

    // Children have larger heads.
    private Vector3 Skull(Vector3 point) =>
        Upper(neck + person.Look.Rotate(point) * (person.Size < 0.85f ? 1.22f : 1.06f));
}
