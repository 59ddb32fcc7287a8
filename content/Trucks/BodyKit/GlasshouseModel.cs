/*
 * Turns a Glasshouse into two shapes: Shell for the sheet with its seals, and Panes for the glass.
 * The constructor does the whole job. It lists outlines from foot to roof as rings, then Build
 * asks Side and End for columns and Wall crosses those with the rings. Point places each crossing
 * in space and fits it to the body, and Wall also adds the glass to Panes as it goes. The rings
 * and glassRows must be complete before Build runs, because Wall and the roof read them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Shapes a <see cref="Glasshouse"/> as a stack of rounded boxes, from its foot to the flat of its roof. Each wall is a
/// grid, and its windows are cells of that grid.
/// </summary>
internal sealed class GlasshouseModel
{
    /// <summary>
    /// In metres: the size of the narrow cells along a window's edges, and the least distance kept
    /// between two neighbouring cuts in a side wall.
    /// </summary>
    private const float WindowRounding = 0.06f,
        Pillar = 0.015f;

    private readonly ModelKit kit;
    private readonly BodyPlan body;
    private readonly Glasshouse house;
    /// <summary>
    /// From the foot upwards. The last ring is the inner edge of the roof's rounding, where the
    /// roof's own grid takes over.
    /// </summary>
    private readonly List<Ring> rings = [];
    /// <summary>
    /// Indices into the rings at which the glass begins and ends; the cells from Low up to, but not
    /// including, High are glazed.
    /// </summary>
    private readonly (int Low, int High) glassRows;

    /// <summary>The outline at one height.</summary>
    /// <param name="Rise">0 at the foot, 1 on the roof.</param>
    private readonly record struct Ring(float Back, float Front, float HalfWidth, float Rise)
    {
        public Ring Towards(Ring other, float t) =>
            new(
                Numbers.Lerp(Back, other.Back, t),
                Numbers.Lerp(Front, other.Front, t),
                Numbers.Lerp(HalfWidth, other.HalfWidth, t),
                Numbers.Lerp(Rise, other.Rise, t)
            );
    }

    /// <summary>A line up a wall, as seen from above; it may begin a cell of glass.</summary>
    private readonly record struct Column(Func<Ring, Vector2> At, bool IsGlass = false);

    public GlasshouseModel(ModelKit kit, BodyPlan body, Glasshouse house)
    {
        this.kit = kit;
        this.body = body;
        this.house = house;
        Ring foot = new(house.Back, house.Front, FootHalfWidth, 0f),
            top = new(house.RoofBack, house.RoofFront, house.RoofHalfWidth, 1f);
        // The house's height is measured from the ground of the body's space, so the flank's
        // height midway along the house is taken off to get the wall alone.
        float height = house.Height - body.Top[(house.Back + house.Front) / 2f],
            near = WindowRounding / height;
        // The wall stops short of the roof by the rounding: with a wall of 0.6 m and a rounding of
        // 0.09 m, the eaves lie 85% of the way up.
        Ring eaves = foot.Towards(top, 1f - house.Rounding / height);
        var (low, high) = house.Glazing;
        float[] shares = kit.Level switch
        {
            0 => [0f, low, low + near, (low + high) / 2f, high - near, high, 1f],
            1 => [0f, low, low + near, high - near, high, 1f],
            _ => [0f, low, high, 1f],
        };
        // The glass starts at the second share and ends at the one before the last, whatever the
        // level: seven shares give rows 1 to 5, four give 1 to 2. New shares must keep "low" and
        // "high" in those places.
        glassRows = (1, shares.Length - 2);
        rings.AddRange(shares.Select(share => foot.Towards(eaves, share)));

        // An end whose corner radius is next to nothing is hardly drawn in here, so that two
        // houses can meet there without a groove between their roofs.
        Ring flat = new(
            top.Back + MathF.Min(house.Rounding, house.BackCorner),
            top.Front - MathF.Min(house.Rounding, house.FrontCorner),
            top.HalfWidth - house.Rounding,
            1f
        );
        // A quadratic curve from the eaves to the flat, with the sharp upper edge as its control
        // point. The step at 0 is skipped because it would repeat the eaves, which the last share
        // has already added.
        rings.AddRange(
            Sheets
                .Steps(0f, 1f, kit.Count(4))
                .Skip(1)
                .Select(t => eaves.Towards(top, t).Towards(top.Towards(flat, t), t))
        );
        Build();
    }

    /// <summary>Painted sheet with the seals of its windows.</summary>
    public Shape Shell { get; } = new();
    public Shape Panes { get; } = new();

    private float FootHalfWidth => body.Edge((house.Back + house.Front) / 2f);

    private void Build()
    {
        // Side describes the right wall alone, while the two ends run across the full width.
        Column[] right = Side(),
            front = End(isFront: true),
            back = End(isFront: false);
        var seals = new Shape();
        Shape side = Wall(right, seals);
        // Panes and seals hold nothing but the right side's pieces at this moment. Mirroring them
        // after the end walls were added would double the windscreen and the back window.
        Panes.BothSides();
        seals.BothSides();
        Shell.Join(side.BothSides(), Wall(front, seals), Wall(back, seals));

        Vector3[] edge = [.. right.Select(column => Point(column.At(rings[^1]), rings[^1]))];
        // One closed round along the top ring: forward on the right, across the front, back on the
        // left, across the rear. Corner columns shared by two walls are left out once, but the
        // last rear column stays, since it repeats the first point and closes the loop.
        Vector3[] loop =
        [
            .. edge,
            .. front[1..^1].Select(column => Point(column.At(rings[^1]), rings[^1])),
            .. Enumerable.Reverse(edge).Select(point => point with { X = -point.X }),
            .. back[1..].Select(column => Point(column.At(rings[^1]), rings[^1])),
        ];
        // The roof closes towards its ridge.
        float middle = (rings[^1].Back + rings[^1].Front) / 2f;
        // Every spoke shrinks from a loop point to x = 0 at the middle of the roof. At share 1 the
        // height equals what Point gives on the top ring, so roof and walls meet.
        Shell.Join(
            Sheets.Grid(
                [
                    .. loop.Select(point =>
                        Sheets
                            .Steps(1f, 0f, kit.Count(4))
                            .Select(share => new Vector3(
                                point.X * share,
                                house.Height + CrownAt(point.X * share),
                                Numbers.LerpFree(middle, point.Z, share)
                            ))
                            .ToArray()
                    ),
                ],
                point => new Vector2(point.Z, point.X + 20f)
            )
        );
        // Roof and walls are separate grids until their matching points are welded. The seals join
        // after the sheet has got its inner side, so that they get none themselves.
        Shell.Weld(0.0002f);
        (
            kit.Level == 1 ? Shell.Lined(0.003f, Finish.Undercoat) : Shell.Thicken(0.008f, 0.004f, 1, Finish.Undercoat)
        ).Join(seals);
    }

    /// <summary>
    /// A parabola: the full crown in the middle, three quarters of it halfway out, and 0 at the
    /// roof's half width.
    /// </summary>
    private float CrownAt(float x) => house.Crown * (1f - x * x / (house.RoofHalfWidth * house.RoofHalfWidth));

    /// <summary>
    /// Turns a place on a ring's plan into a point of the body's space. At the foot the width
    /// follows the flank at that z and the height lies 12 mm below the deck, which leaves no gap.
    /// Both influences fade until the roof follows the house's own measures.
    /// </summary>
    private Vector3 Point(Vector2 plan, Ring ring)
    {
        // The weight of the windscreen's bow: 0 at 0.6 m behind the ring's front, and 1 where the
        // front corner begins.
        float across = plan.X / ring.HalfWidth,
            forward = Numbers.InverseLerp(ring.Front - 0.6f, ring.Front - house.FrontCorner, plan.Y);
        float z = plan.Y - house.Bow * across * across * forward;
        // The sine lets the side bulge by 2 cm at half height and by nothing at foot and roof.
        float x =
            plan.X * Numbers.Lerp(body.Edge(z) / FootHalfWidth, 1f, ring.Rise)
            + across * 0.02f * MathF.Sin(ring.Rise * MathF.PI);
        return new Vector3(x, Numbers.Lerp(body.Deck(x, z) - 0.012f, house.Height + CrownAt(x), ring.Rise), z);
    }

    /// <summary>The columns of a side wall from back to front, with both corners.</summary>
    private Column[] Side()
    {
        float backRadius = house.BackCorner,
            frontRadius = house.FrontCorner;
        // A quarter circle seen from above: 0 degrees lies on the side wall and 90 on the end
        // wall. The sign of "way" chooses the front (1) or the back (-1).
        IEnumerable<Column> Corner(float radius, float way, float from, float to) =>
            Sheets
                .Steps(from, to, kit.Count(radius > 0.05f ? 4 : 1))
                .Select(degrees =>
                {
                    var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
                    return new Column(ring => new Vector2(
                        ring.HalfWidth - radius * (1f - cos),
                        (way > 0f ? ring.Front : ring.Back) - way * radius * (1f - sin)
                    ));
                });
        // Stretches between cuts alternate between sheet and glass, so those with an odd index are
        // windows. One window gives four cuts and the stretches sheet, glass, sheet.
        float[] cuts =
        [
            -Glasshouse.Corner,
            .. house.SideWindows.SelectMany(window => (float[])[window.Back, window.Front]),
            Glasshouse.Corner,
        ];
        // Clamped for each ring, as the wall may lean. The pillar widths add up by index, which
        // keeps the cuts in order: a single window reaching to Corner still ends 15 mm before the
        // front corner.
        float Cut(int i, Ring ring) =>
            Numbers.Clamp(
                cuts[i],
                ring.Back + backRadius + Pillar * i,
                ring.Front - frontRadius - Pillar * (cuts.Length - 1 - i)
            );

        // The corner's last column is dropped, because the first stretch begins at the same place.
        var columns = Corner(backRadius, -1f, 90f, 0f).SkipLast(1).ToList();
        // Cells are counted on the foot ring and used for all rings, since a grid needs equally
        // many points in each column.
        foreach (int i in Enumerable.Range(0, cuts.Length - 1))
        foreach (float share in Shares(Cut(i + 1, rings[0]) - Cut(i, rings[0]), isGlass: i % 2 == 1))
            columns.Add(
                new Column(
                    ring => new Vector2(ring.HalfWidth, Numbers.Lerp(Cut(i, ring), Cut(i + 1, ring), share)),
                    IsGlass: i % 2 == 1
                )
            );
        return [.. columns, .. Corner(frontRadius, 1f, 0f, 90f)];
    }

    /// <summary>
    /// The front runs from right to left and the back from left to right, so that both carry on
    /// round the loop that the side begins.
    /// </summary>
    private Column[] End(bool isFront)
    {
        float radius = isFront ? house.FrontCorner : house.BackCorner,
            way = isFront ? -1f : 1f,
            reach = isFront ? 0.98f : 0.82f;
        bool hasGlass = isFront ? house.HasWindscreen : house.HasBackWindow;
        Column At(float across, bool isGlass = false) =>
            new(
                ring => new Vector2(way * across * (ring.HalfWidth - radius), isFront ? ring.Front : ring.Back),
                isGlass
            );
        // The 1.5 merely sets how many cells there are; the shares are then spread over the glazed
        // width. Without glass the columns stay, and their cells remain sheet.
        return
        [
            At(-1f),
            .. Shares(1.5f, isGlass: true).Select(share => At((share * 2f - 1f) * reach, hasGlass)),
            At(reach),
            At(1f),
        ];
    }

    /// <summary>
    /// Returns the places where the cells of a stretch of wall begin. Windows have narrow ones at their sides, which
    /// round their corners.
    /// </summary>
    private IEnumerable<float> Shares(float length, bool isGlass)
    {
        // The end of a stretch is not returned: the column that follows it closes the last cell.
        if (kit.Level == 2)
            return isGlass ? [0f, 0.5f] : [0f];
        int cells = Math.Max(1, (int)(length / (kit.IsFinest ? 0.22f : 0.5f)));
        // The cap keeps the two narrow cells of a short window apart: at 0.1 m long the result is
        // 0, 0.3 and 0.7.
        float near = MathF.Min(WindowRounding / length, 0.3f);
        return isGlass ? [0f, .. Sheets.Steps(near, 1f - near, cells)] : Sheets.Steps(0f, 1f, cells).SkipLast(1);
    }

    private Shape Wall(Column[] columns, Shape seals)
    {
        Vector3[][] grid = Array.ConvertAll(columns, column =>
            rings.Select(ring => Point(column.At(ring), ring)).ToArray()
        );
        var (low, high) = glassRows;
        // Starts at 1 because it looks back one column to find where a window begins. The coarsest
        // level gets neither rounded corners nor seals.
        for (int left = 1; left < columns.Length && kit.Level < 2; left++)
        {
            if (!columns[left].IsGlass || columns[left - 1].IsGlass)
                continue;
            int right = Array.FindIndex(columns, left, column => !column.IsGlass);
            // Pulls the window's four corners 30% of the way towards the next grid point
            // diagonally inside, which rounds them without extra faces.
            foreach (
                var (x, y, inX, inY) in ((int, int, int, int)[])
                    [(left, low, 1, 1), (right, low, -1, 1), (left, high, 1, -1), (right, high, -1, -1)]
            )
                grid[x][y] = Vector3.Lerp(grid[x][y], grid[x + inX][y + inY], 0.3f);
            // Runs up the left, along the top, down the right and back along the bottom, each side
            // leaving its last point to the next. It must be read after the corners have moved, or
            // the seal would miss the glass.
            Vector3[] border =
            [
                .. grid[left][low..high],
                .. grid[left..right].Select(column => column[high]),
                .. Enumerable.Reverse(grid[right][(low + 1)..(high + 1)]),
                .. Enumerable.Reverse(grid[(left + 1)..(right + 1)]).Select(column => column[low]),
            ];
            seals.Join(
                kit.Swept(
                    Outline.Circle(0.014f, kit.IsFinest ? 4 : 3),
                    new Route(border, isClosed: true),
                    Metals.Rubber with
                    {
                        IsSoft = true,
                    }
                )
            );
        }
        // Faces are taken to come row by row from the foot, with one fewer in a row than there are
        // columns: with 10 columns, face 20 is in row 2, column 2. Another face order in
        // Sheets.Grid would put the glass in the wrong cells.
        Shape wall = Sheets.Grid(grid);
        int cells = columns.Length - 1;
        for (int face = 0; face < wall.Faces.Count; face++)
            if (columns[face % cells].IsGlass && face / cells >= low && face / cells < high)
                wall.Faces[face].Finish = Metals.Window;
        Panes.Join(wall.Take(face => face.Finish == Metals.Window));
        return wall;
    }
}
