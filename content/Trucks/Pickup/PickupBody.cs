using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The skin of the pick-up. One surface gives the whole flank, from the sill over the shoulder to the hood; the panels are cut
/// from it, so that they are flush with one another whatever their gaps.
/// </summary>
public static class PickupBody
{
    public const float FrontDoorZ = 0.98f, BackZ = -0.62f, NoseZ = 2.66f, TailZ = -2.62f;

    private const float Gap = 0.006f, SheetThickness = 0.018f, EdgeRadius = 0.008f;
    private const float ArchLength = 0.72f, ArchHeight = 0.54f;

    // Right flank seen from the front: half width, height. It stands upright, so the first points are also lengths along it.
    private static readonly Vector2[] Section =
    [
        new(0.95f, 1.74f), new(0.995f, 1.8f), new(1.025f, 1.95f), new(1.033f, 2.06f), new(1.024f, 2.14f), new(1.052f, 2.225f),
            new(1.064f, 2.33f),
        new(1.048f, 2.415f), new(1.01f, 2.48f), new(0.955f, 2.525f), new(0.86f, 2.56f),
    ];

    private static readonly float[] SectionLengths = MeasureSection();

    /// <summary>Lengths from the sill upwards: to the foot of the windows, to the edge of the hood.</summary>
    private static readonly float WindowFoot = SectionLengths[9], HoodEdge = SectionLengths[10];

    private static readonly Vector3 WindscreenFoot = new(0.955f, 2.525f, FrontDoorZ), RoofFront = new(0.775f, 3.1f, 0.4f),
        RoofBack = new(0.775f, 3.1f, -0.43f),
        BackWindowFoot = new(0.955f, 2.525f, BackZ);

    private static float[] MeasureSection()
    {
        var lengths = new float[Section.Length];
        for (int i = 1; i < lengths.Length; i++) lengths[i] = lengths[i - 1] + Vector2.Distance(Section[i - 1], Section[i]);
        return lengths;
    }

    /// <summary>A point of the right flank, so many metres along its skin from the sill.</summary>
    private static Vector3 Flank(float z, float length)
    {
        int i = 0;
        while (i < Section.Length - 2 && SectionLengths[i + 1] <= length) i++;
        float t = (length - SectionLengths[i]) / (SectionLengths[i + 1] - SectionLengths[i]);
        Vector2 a = Section[Math.Max(i - 1, 0)], b = Section[i], c = Section[i + 1], d = Section[Math.Min(i + 2, Section.Length - 1)];
        Vector2 point = 0.5f * (2f * b + (c - a) * t + (2f * a - 5f * b + 4f * c - d) * (t * t) + (3f * b - a - 3f * c + d) * (t * t * t));

        // The nose narrows and droops, the tail narrows a little.
        float nose = Ease(1.1f, NoseZ + 0.3f, z), tail = Ease(-1.4f, TailZ, z);
        float width = point.X * (1f - 0.055f * nose - 0.025f * tail);
        float height = point.Y - 0.1f * nose * Numbers.InverseLerp(1.9f, 2.56f, point.Y);

        // Arches are pressed outwards, in a step that catches the light.
        foreach (float arch in (ReadOnlySpan<float>)[PickupLayout.AxleZ, -PickupLayout.AxleZ])
        {
            float along = (z - arch) / ArchLength, up = (point.Y - PickupLayout.SillHeight) / ArchHeight;
            float distance = (MathF.Sqrt(along * along + up * up) - 1f) * 0.65f;
            // The belt line runs out before them, or the two would make dents where they meet.
            float calm = (1f - Ease(0.1f, 0.32f, distance)) * Ease(1.8f, 1.92f, point.Y) * (1f - Ease(2.3f, 2.4f, point.Y));
            width += (1.045f - point.X) * calm + 0.075f * (1f - Ease(0.05f, 0.17f, distance)) * (1f - Ease(2.36f, 2.52f, point.Y));
        }
        return new Vector3(width, height, z);
    }

    private static float Ease(float from, float to, float value) => Numbers.Smooth(Numbers.InverseLerp(from, to, value));

    /// <summary>A stretch of the right flank with a wheel arch in it: columns spread from the arch to the three other borders.</summary>
    private static Shape ArchedFlank(ModelKit kit, float back, float front, float arch, float top)
    {
        int upright = kit.Level switch { 0 => 8, 1 => 4, _ => 2 }, level = kit.Level switch { 0 => 16, 1 => 8, _ => 4 },
            rows = kit.Level switch { 0 => 10, 1 => 6, _ => 2 };
        int columns = upright * 2 + level;
        Vector2 At(float u, float v)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * u);
            var foot = new Vector2(arch - cos * ArchLength, sin * ArchHeight);
            float column = u * columns;
            Vector2 border = column < upright ? new Vector2(back, top * column / upright)
                : column <= upright + level ? new Vector2(Numbers.LerpFree(back, front, (column - upright) / level), top)
                : new Vector2(front, top * (columns - column) / upright);
            return Vector2.Lerp(foot, border, v);
        }
        return ModelKit.Surface(columns, rows, (u, v) => At(u, v) is var at ? Flank(at.X, at.Y) : default, Finish.Paint, At);
    }

    private static Vector3[] ArchEdge(ModelKit kit, float arch) => [.. Enumerable.Range(0, kit.Count(20) + 1)
        .Select(step => MathF.SinCos(MathF.PI * step / kit.Count(20)))
            .Select(arm => Flank(arch - arm.Cos * (ArchLength - 0.01f), arm.Sin * ArchHeight))];

    /// <summary>The rubber on the edge of an arch, which stands out by so much.</summary>
    private static Shape Lip(ModelKit kit, Vector3[] edge, float reach) =>
        kit.Level == 2 ? new Shape() : kit.Swept(Outline.Box(0.055f, reach * 2f), new Route(edge), Metals.Plastic, up: Vector3.UnitX);

    /// <param name="isWide">Blown out over the tyres, with a broad bolted lip.</param>
    public static Part FrontArch(ModelKit kit, bool isWide)
    {
        var flank = ArchedFlank(kit, FrontDoorZ + Gap, NoseZ, PickupLayout.AxleZ, HoodEdge);
        if (!isWide) return Panel("FrontArch", Pressed(kit, flank).Join(Lip(kit, ArchEdge(kit, PickupLayout.AxleZ), 0.02f)).BothSides());

        Vector3[] edge = Array.ConvertAll(ArchEdge(kit, PickupLayout.AxleZ), Widen);
        var shape = Pressed(kit, flank.Warp(Widen)).Join(Lip(kit, edge, 0.065f));
        for (int bolt = 1; kit.HasTrinkets && bolt < edge.Length; bolt += 2)
            shape.Join(kit.Bolt(0.012f, Metals.Chrome).Turn(0f, 90f, 0f).Move(edge[bolt] + Vector3.UnitX * 0.063f));
        return Panel("FrontArch", shape.BothSides());

        // Not at the door, the nose and the hood, where it must stay flush.
        static Vector3 Widen(Vector3 point) => point with
        {
            X = point.X + 0.1f * Ease(FrontDoorZ, FrontDoorZ + 0.3f, point.Z) * Ease(NoseZ, NoseZ - 0.3f, point.Z) * Ease(0.88f, 1.06f, point.X),
        };
    }

    public static Part Rear(ModelKit kit)
    {
        var shape = Pressed(kit, ArchedFlank(kit, TailZ, BackZ - Gap, -PickupLayout.AxleZ, WindowFoot + 0.05f));
        shape.Join(Lip(kit, ArchEdge(kit, -PickupLayout.AxleZ), 0.02f));
        // A rail lies on the edge of the bed, and a post closes the corner beside the tray door.
        shape.Join(kit.Swept(Outline.Box(0.11f, 0.03f), Route.Through(Flank(BackZ - 0.02f, WindowFoot + 0.06f), Flank(TailZ, WindowFoot + 0.06f)),
            Metals.Plastic));
        var flank = Enumerable.Range(0, 8).Select(step => Flank(TailZ, WindowFoot * step / 7f).AsVector2() - new Vector2(0.008f, 0f));
        shape.Join(kit.Extruded(new Outline([.. flank, new(0.84f, 2.52f), new(0.84f, 1.74f)]), 0.05f, Metals.Primer).Move(0f, 0f, TailZ + 0.003f));
        // Inside the bed: a box over each wheel and a wall behind the flank.
        shape.Join(kit.Extruded(Outline.Of((-0.74f, 0f), (0.74f, 0f), (0.66f, 0.36f), (0.5f, 0.46f), (-0.5f, 0.46f), (-0.66f, 0.36f)),
            0.36f, Metals.Primer, 0.015f)
            .Turn(0f, 90f, 0f).Move(0.6f, 1.92f, -PickupLayout.AxleZ));
        shape.BothSides();
        float length = BackZ - TailZ - 0.06f;
        shape.Join(kit.Box(1.9f, 0.03f, length, Metals.Primer).Move(0f, 1.92f, (BackZ + TailZ) / 2f));
        if (kit.Level < 2)
            for (int rib = -6; rib <= 6; rib++)
                shape.Join(kit.Extruded(Outline.Of((-0.035f, 0f), (0.035f, 0f), (0.022f, 0.014f), (-0.022f, 0.014f)), length,
                    Metals.Primer).Move(rib * 0.09f, 1.934f, TailZ + 0.03f));
        shape.Join(kit.Box(1.86f, 0.56f, 0.03f, Metals.Primer).Move(0f, 2.2f, BackZ - 0.03f));
        // A hoop behind the cab, braced to the corners of the bed, carries two more lamps.
        if (kit.Level < 2)
        {
            float z = BackZ - 0.16f;
            shape.Join(kit.Tube(Route.Bent(0.16f, kit.Count(6), new Vector3(-0.84f, 1.95f, z), new Vector3(-0.84f, 2.6f, z),
                new Vector3(-0.68f, 3.06f, z), new Vector3(0.68f, 3.06f, z),
                new Vector3(0.84f, 2.6f, z), new Vector3(0.84f, 1.95f, z)), 0.034f, Metals.Frame));
            shape.Join(kit.Rod(new Vector3(-0.79f, 2.72f, z), new Vector3(0.79f, 2.72f, z), 0.026f, Metals.Frame));
            foreach (float x in (float[])[-0.72f, 0.72f])
            {
                shape.Join(kit.Rod(new Vector3(x, 2.98f, z), new Vector3(x * 1.12f, 2.42f, TailZ + 0.35f), 0.028f, Metals.Frame));
                shape.Join(kit.Rod(new Vector3(x * 1.06f, 2.7f, z), new Vector3(x * 1.12f, 2.42f, z - 0.75f), 0.024f, Metals.Frame));
            }
        }
        return Panel("Rear", shape);
    }

    public static Part Cabin(ModelKit kit)
    {
        int columns = kit.Level switch { 0 => 8, 1 => 6, _ => 2 }, rows = kit.Level switch { 0 => 15, 1 => 5, _ => 3 };
        Vector3 Left(Vector3 point) => point with { X = -point.X };

        var side = ModelKit.Surface(columns, rows, (u, v) => Flank(Numbers.LerpFree(BackZ, FrontDoorZ, u), v * WindowFoot), Finish.Paint);
        var (sideFrame, sidePane) = ModelKit.Window([BackWindowFoot, RoofBack, RoofFront, WindscreenFoot], [0.13f, 0.06f, 0.055f, 0.035f],
            0.07f, columns, Finish.Paint, Metals.Window);
        side.Join(sideFrame);
        var panes = sidePane.Clone().Join(sidePane.Mirrored());
        var shell = side.BothSides();

        var (screenFrame, screenPane) = ModelKit.Window([WindscreenFoot, RoofFront, Left(RoofFront), Left(WindscreenFoot)],
            [0.05f, 0.07f, 0.05f, 0.05f], 0.07f, columns, Finish.Paint, Metals.Window);
        var (backFrame, backPane) = ModelKit.Window([Left(BackWindowFoot), Left(RoofBack), RoofBack, BackWindowFoot],
            [0.16f, 0.09f, 0.16f, 0.1f], 0.07f, columns, Finish.Paint, Metals.Window);
        shell.Join(screenFrame, backFrame);
        panes.Join(screenPane, backPane);
        shell.Join(ModelKit.Surface(columns, columns,
            (u, v) => new Vector3(Numbers.LerpFree(-RoofFront.X, RoofFront.X, u), RoofFront.Y,
            Numbers.LerpFree(RoofBack.Z, RoofFront.Z, v)), Finish.Paint));
        // The walls that nobody paints close the shell: back, engine side, floor.
        shell.Join(ModelKit.Surface(columns, rows, (u, v) => Flank(BackZ, v * WindowFoot) * new Vector3(u * 2f - 1f, 1f, 1f),
            Finish.Paint));
        shell.Join(ModelKit.Surface(columns, rows, (u, v) => Flank(FrontDoorZ, v * WindowFoot) * new Vector3(1f - u * 2f, 1f, 1f),
            Finish.Undercoat));
        shell.Join(ModelKit.Surface(columns, columns,
            (u, v) => Flank(Numbers.LerpFree(FrontDoorZ, BackZ, v), 0f) * new Vector3(u * 2f - 1f, 1f, 1f), Finish.Undercoat));

        shell.Weld(0.0005f);
        // Soft pillars and roof; tight seams where the cab meets the other panels.
        static bool IsAboveBelt(Vector3 point) => point.Y > 2.53f;
        if (kit.Level == 0) shell.Bevel(0.03f, 50f, IsAboveBelt).Bevel(0.011f, 35f);
        shell.Thicken(0.012f, EdgeRadius, kit.IsFinest ? 2 : 1, Finish.Undercoat);
        if (kit.Level < 2)
        {
            foreach (var pane in (Shape[])[sidePane, sidePane.Mirrored(), screenPane, backPane]) shell.Join(Seal(kit, pane, columns * 4));
        }
        shell.Warp(Bulge);
        if (kit.Level < 2) AddTrim(kit, shell);
        return Glazed(Panel("Cabin", shell), panes, Bulge);
    }

    /// <summary>Bends flat glass and roof as presses do: the windscreen forward, the roof upwards, the doors a little outwards.</summary>
    private static Vector3 Bulge(Vector3 point)
    {
        float across = 1f - point.X * point.X / (0.97f * 0.97f), above = Numbers.InverseLerp(2.3f, 3.1f, point.Y);
        float front = Ease(-0.1f, 0.9f, point.Z) * Ease(2.2f, 2.52f, point.Y);
        return new Vector3(point.X * (1f + 0.035f * MathF.Sin(above * MathF.PI)),
            point.Y + 0.05f * MathF.Max(across, 0f) * Ease(2.9f, 3.1f, point.Y),
            point.Z + 0.11f * MathF.Max(across, 0f) * front);
    }

    /// <summary>The rubber between sheet and glass; the first points of a pane are its border.</summary>
    private static Shape Seal(ModelKit kit, Shape pane, int border) =>
        kit.Swept(Outline.Circle(0.013f, kit.IsFinest ? 6 : 4), new Route(pane.Points.Take(border), isClosed: true), Metals.Rubber);

    private static void AddTrim(ModelKit kit, Shape cabin)
    {
        var half = new Shape();
        // Door handle, mirror on two arms, the bar of the little front window.
        half.Join(kit.Extruded(Outline.Box(0.03f, 0.035f).Rounded(0.012f, 2), 0.15f, Metals.Chrome, 0.004f).Move(1.075f, 2.33f, -0.42f));
        half.Join(kit.Extruded(Outline.Box(0.16f, 0.24f).Rounded(0.05f, kit.Steps(0.05f)), 0.06f, Metals.Chrome, 0.012f)
            .Move(1.2f, 2.74f, 0.75f));
        half.Join(kit.Extruded(Outline.Box(0.135f, 0.215f).Rounded(0.04f, kit.Steps(0.05f)), 0.006f, Metals.Glass)
            .Move(1.2f, 2.74f, 0.747f));
        half.Join(kit.Rod(new Vector3(1.0f, 2.55f, 0.82f), new Vector3(1.19f, 2.66f, 0.79f), 0.011f, Metals.Chrome));
        half.Join(kit.Rod(new Vector3(0.97f, 2.66f, 0.72f), new Vector3(1.19f, 2.78f, 0.79f), 0.011f, Metals.Chrome));
        half.Join(kit.Rod(new Vector3(0.967f, 2.55f, 0.5f), new Vector3(0.855f, 2.98f, 0.42f), 0.013f, Metals.Black));
        cabin.Join(half.BothSides());

        // A row of lamps on the roof, each in a short barrel.
        cabin.Join(kit.Rod(new Vector3(-0.66f, 3.2f, 0.3f), new Vector3(0.66f, 3.2f, 0.3f), 0.018f, Metals.Black));
        foreach (float x in (float[])[-0.62f, 0.62f]) cabin.Join(kit.Rod(new Vector3(x, 3.1f, 0.3f), new Vector3(x, 3.2f, 0.3f), 0.018f,
            Metals.Black));
        for (int lamp = 0; lamp < 4; lamp++) cabin.Join(RoundLamp(kit, 0.1f, Metals.Black).Move(-0.45f + lamp * 0.3f, 3.31f, 0.32f));
        // Wipers rest below the screen.
        foreach (float x in (float[])[-0.48f, 0.28f])
            cabin.Join(kit.Rod(new Vector3(x, 2.6f, 1.075f), new Vector3(x + 0.38f, 2.66f, 1.03f), 0.008f, Metals.Black));
    }

    /// <summary>A barrel with a mirror in it and a bright bulb before the mirror, looking along z.</summary>
    public static Shape RoundLamp(ModelKit kit, float radius, Finish shell)
    {
        float r = radius;
        var lamp = kit.Turned(Outline.Line((0f, -r * 0.7f), (r * 0.5f, -r * 0.65f), (r * 0.9f, -r * 0.2f), (r, 0.02f),
            (r * 1.02f, r * 0.3f), (r * 0.93f, r * 0.32f), (r * 0.9f, -r * 0.1f), (0f, -r * 0.1f)), shell);
        if (kit.Level == 2) return kit.Drum(r, r * 0.3f, Metals.Lamp);
        return lamp.Join(
            kit.Turned(Outline.Of((0.001f, -r * 0.09f), (r * 0.89f, -r * 0.09f), (r * 0.89f, r * 0.26f), (r * 0.66f, r * 0.05f),
            (0.001f, -r * 0.07f)), Metals.Chrome),
            kit.Turned(Outline.Line((0f, -r * 0.06f), (r * 0.6f, r * 0.02f), (r * 0.62f, r * 0.08f), (r * 0.45f, r * 0.15f),
                (r * 0.2f, r * 0.19f), (0f, r * 0.2f)), Metals.Lamp));
    }

    /// <param name="style">Plain, with louvres, or pinned down for racing.</param>
    /// <param name="hasHole">For a supercharger or a tall scoop to come through.</param>
    public static Part Hood(ModelKit kit, int style, bool hasHole)
    {
        const float holeSide = 0.2f, holeEnd = 0.5f; // shares of the width and the length; they fall on the lines of every level
        var size = new Vector2(1.72f, 1.6f);
        int columns = kit.IsFinest ? 30 : 10, rows = kit.Level switch { 0 => 18, 1 => 8, _ => 4 };
        bool IsInHole(Face face) =>
            face.Uvs!.Aggregate(Vector2.Add) / 4f / size is var at && MathF.Abs(at.X - 0.5f) < 0.5f - holeSide && at.Y < holeEnd;
        var surface = ModelKit.Surface(columns, rows, OnHood, Finish.Paint, (u, v) => new Vector2(u, v) * size);
        var shape = Pressed(kit, surface.Take(face => !hasHole || !IsInHole(face)));
        if (hasHole && kit.Level < 2)
        {
            Vector3[] rim = [OnHood(1f - holeSide, 0.01f), OnHood(1f - holeSide, holeEnd / 2f), OnHood(1f - holeSide, holeEnd),
                OnHood(0.62f, holeEnd), OnHood(0.5f, holeEnd)];
            shape.Join(kit.Tube(Route.Bent(0.04f, kit.Count(4), rim), 0.016f, style == 2 ? Metals.Chrome : Metals.Rubber).BothSides());
        }
        for (int louvre = 0; style == 1 && kit.Level < 2 && louvre < 6; louvre++)
            shape.Join(kit.Profile(Outline.Of((-0.03f, -0.01f), (0.035f, -0.015f), (-0.03f, 0.024f)), 0.26f, Metals.Black, 0.003f)
                .Move(OnHood(0.64f, 0.58f + louvre * 0.05f)).BothSides());
        if (style == 2 && kit.HasTrinkets)
            shape.Join(kit.Drum(0.035f, 0.008f, Metals.Chrome).Join(kit.Drum(0.008f, 0.03f, Metals.Steel, 0f)).Upright().Move(OnHood(0.73f, 0.9f))
                .BothSides());
        var hood = Panel("Hood", shape);
        if (hasHole) hood.Add("BlowerHole", OnHood(0.5f, holeEnd / 2f));
        return hood;
    }

    /// <param name="u">From left to right.</param>
    /// <param name="v">From the windscreen to the nose.</param>
    private static Vector3 OnHood(float u, float v)
    {
        float across = u * 2f - 1f, z = Numbers.LerpFree(FrontDoorZ + 0.03f + 0.105f * (1f - across * across), NoseZ - 0.005f, v);
        Vector3 edge = Flank(z, HoodEdge);
        float x = across * (edge.X - Gap * 1.5f);
        // A dome over the engine, with a step at its sides that sharpens towards the nose.
        float dome = 0.085f * (1f - Ease(0.52f, 0.64f, MathF.Abs(x))) * (1f - 0.55f * v) * (1f - Ease(0.7f, 1f, v));
        float roll = 0.035f * MathF.Pow(v, 14f); // the nose turns down to meet the grill
        return new Vector3(x, edge.Y + 0.035f * (1f - across * across) + dome - roll, z);
    }

    /// <param name="style">Plated with upright bars, black with nothing but a net, or painted with level bars.</param>
    public static Part Grill(ModelKit kit, int style)
    {
        const float top = 2.445f, bottom = 1.9f;
        // Its outline follows the fenders, a finger's breadth before them.
        static Vector3 At(float x, float y) => new(x, y, NoseZ + 0.022f + 0.045f * (1f - x * x) - 0.05f * (y - bottom) / (top - bottom));
        static Vector3 Corner(int side, float height)
        {
            float length = 0f;
            while (Flank(NoseZ, length).Y < height) length += 0.01f;
            return At(side * (Flank(NoseZ, length).X + 0.006f), height);
        }
        Finish finish = style switch { 0 => Metals.Chrome, 1 => Metals.Black, _ => Finish.Paint };
        float[] heights = [bottom, 2.2f, 2.35f, top];
        var (frame, _) = ModelKit.Window([.. heights.Select(height => Corner(1, height)),
            .. Enumerable.Reverse(heights).Select(height => Corner(-1, height))],
            [0.075f, 0.065f, 0.05f, 0.05f, 0.05f, 0.065f, 0.075f, 0.065f], 0.03f, kit.Level == 2 ? 1 : 6, finish, Metals.Window);
        frame.Warp(point => At(point.X, point.Y + 0.035f * (1f - point.X * point.X) * Ease(2.2f, top, point.Y)));
        if (finish != Finish.Paint) frame.Faces.ForEach(face => face.Uvs = null);
        var shape = frame.Thicken(0.05f, 0.012f, kit.IsFinest ? 2 : 1, finish == Finish.Paint ? Finish.Undercoat : finish);

        shape.Join(kit.Box(1.84f, 0.46f, 0.01f, style == 1 ? Metals.Mesh : Metals.Primer, 0f).Move(0f, 2.19f, NoseZ - (style == 1 ? 0.035f : 0.07f)));
        int bars = style == 2 ? (kit.IsFinest ? 5 : 3) : 0, posts = style switch { 0 => kit.Count(8, 2), 1 => -1, _ => 1 };
        for (int bar = 0; bar < bars; bar++)
        {
            float y = Numbers.LerpFree(2.03f, 2.33f, bar / (bars - 1f));
            shape.Join(kit.Swept(Outline.Box(0.024f, 0.022f).Rounded(0.007f, 1),
                new Route(Enumerable.Range(0, 9).Select(i => At(-0.55f + i * 0.1375f, y) + new Vector3(0f, 0f, -0.015f))), Metals.Chrome));
        }
        for (int post = -posts; post <= posts; post++)
            shape.Join(kit.Box(0.022f, 0.44f, 0.04f, Metals.Chrome).Move(post * (style == 0 ? 0.52f / posts : 0.275f), 2.18f, NoseZ));
        if (style == 1)
            for (int lamp = -1; lamp <= 1; lamp++) shape.Join(RoundLamp(kit, 0.075f, Metals.Yellow).Move(lamp * 0.24f, 2.16f, NoseZ + 0.01f));

        var lamps = RoundLamp(kit, 0.13f, Metals.Chrome).Move(0.74f, 2.2f, NoseZ - 0.03f);
        lamps.Join(kit.Box(0.2f, 0.045f, 0.03f, Metals.AmberLamp, 0.008f).Move(0.74f, 2.02f, NoseZ - 0.01f));
        if (kit.Level < 2)
            lamps.Join(kit.Turned(Outline.Of((0.125f, -0.05f), (0.155f, -0.05f), (0.158f, 0.01f), (0.15f, 0.025f), (0.13f, 0.02f)),
                style == 1 ? Metals.Black : Metals.Chrome).Move(0.74f, 2.2f, NoseZ - 0.005f));
        return Panel("Grill", shape.Join(lamps.BothSides()));
    }

    public static Part TrayDoor(ModelKit kit)
    {
        int columns = kit.Level switch { 0 => 16, 1 => 8, _ => 4 }, rows = kit.Level switch { 0 => 12, 1 => 6, _ => 3 };
        var surface = ModelKit.Surface(columns, rows, (u, v) =>
        {
            float x = u * 2f - 1f, y = Numbers.LerpFree(1.86f, 2.5f, v);
            // A sunk field for the name.
            float field = Ease(0.86f, 0.8f, MathF.Abs(x)) * Ease(0.1f, 0.2f, v) * Ease(0.86f, 0.76f, v);
            return new Vector3(x * 0.95f, y, TailZ - 0.02f + 0.02f * field);
        }, Finish.Paint);
        var shape = Pressed(kit, surface);
        if (kit.Level < 2) shape.Join(kit.Box(0.2f, 0.05f, 0.02f, Metals.Chrome, 0.008f).Move(0f, 2.44f, TailZ - 0.025f));
        foreach (int side in (int[])[-1, 1]) shape.Join(kit.Box(0.09f, 0.34f, 0.05f, Metals.RedLamp, 0.012f)
            .Move(side * 0.985f, 2.2f, TailZ - 0.012f));
        return Panel("TrayDoor", shape);
    }

    /// <summary>A lid with windows over the bed, for those who carry more than glory.</summary>
    public static Part Canopy(ModelKit kit)
    {
        int columns = kit.Level == 2 ? 1 : 6;
        Vector3 frontFoot = new(0.93f, 2.56f, BackZ - 0.05f), backFoot = new(0.91f, 2.54f, TailZ + 0.02f),
            frontTop = new(0.8f, 3.06f, BackZ - 0.08f), backTop = new(0.78f, 3.02f, TailZ + 0.2f);
        Vector3 Left(Vector3 point) => point with { X = -point.X };
        var (sideFrame, sidePane) = ModelKit.Window([backFoot, backTop, frontTop, frontFoot], [0.14f, 0.09f, 0.14f, 0.08f], 0.06f,
            columns, Finish.Paint, Metals.Window);
        var shell = sideFrame.BothSides();
        var panes = sidePane.BothSides();
        foreach (var corners in (Vector3[][])[[frontFoot, frontTop, Left(frontTop), Left(frontFoot)],
            [Left(backFoot), Left(backTop), backTop, backFoot]])
        {
            var (frame, pane) = ModelKit.Window(corners, [0.12f, 0.08f, 0.12f, 0.08f], 0.06f, columns, Finish.Paint, Metals.Window);
            shell.Join(frame);
            panes.Join(pane);
        }
        shell.Join(ModelKit.Surface(columns, columns, (u, v) => Vector3.Lerp(backTop, frontTop, v) * new Vector3(u * 2f - 1f, 1f, 1f),
            Finish.Paint)).Weld(0.0005f);
        if (kit.Level == 0) shell.Bevel(0.035f, 50f).Bevel(0.012f, 35f);
        shell.Thicken(0.012f, EdgeRadius, kit.IsFinest ? 2 : 1, Finish.Undercoat);
        return Glazed(Panel("Canopy", shell.Warp(Crown)), panes, Crown);

        static Vector3 Crown(Vector3 point) => point with { Y = point.Y + 0.04f * Ease(2.9f, 3.05f, point.Y) * MathF.Max(1f - point.X * point.X, 0f) };
    }

    /// <summary>What dents and breaks has one material: the painted sheet is the panel itself, and all else hangs below it.</summary>
    public static Part Panel(string name, Shape shape)
    {
        Shape sheet = shape.Take(face => face.Finish.Sheet == Finish.Paint.Sheet);
        if (sheet.Faces.Count == 0) return new Part(name, shape: shape);
        var panel = new Part(name, shape: sheet);
        if (shape.Faces.Count > 0) panel.Add("Trim", shape: shape);
        return panel;
    }

    /// <summary>From the driver's seat the glass is left out, which clears the view.</summary>
    private static Part Glazed(Part panel, Shape panes, Func<Vector3, Vector3> bend)
    {
        Shape glass = panes.Thicken(0.008f, 0.002f, 1).Warp(bend);
        panel.Children.Add(new Part("Windows", shape: glass) { Layer = LayerTable.ThirdPersonOnly, IsClear = true });
        return panel;
    }

    public static Shape Pressed(ModelKit kit, Shape surface) => surface.Thicken(SheetThickness, EdgeRadius, kit.IsFinest ? 2 : 1, Finish.Undercoat);
}
