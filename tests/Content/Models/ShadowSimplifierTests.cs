/*
 * Compares the shadow of a full mesh with that of its simplified form. Both are turned the same
 * way, flattened along z and drawn as sets of grid points; each set must then cover the other
 * within a small reach. The simplified form must also stay below a share of the original size, set
 * for each shape in the table.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ShadowSimplifierTests
{
    private const float Step = 0.01f; // between the points at which shadows are compared, in metres
    private const int Reach = 3; // steps by which an outline may be off: one point of the shadow map

    private static readonly Finish Steel = new("Gear", 0);

    /// <summary>
    /// MostLeft is the largest share of the original triangle corners that may remain. A spring may
    /// keep 0.8 of them, a finely divided panel only 0.1.
    /// </summary>
    private static readonly Dictionary<string, (Func<ModelKit, Shape> Make, float MostLeft)> things = new()
    {
        ["box with broken edges"] = (kit => kit.Box(0.5f, 0.3f, 0.8f, Steel, 0.01f), 0.3f),
        ["ball"] = (kit => kit.Ball(0.4f, Steel), 0.3f),
        ["brake line"] = (
            kit =>
                kit.Tube(
                    Route.Bent(0.2f, 4, default, new Vector3(0f, 0f, 0.6f), new Vector3(0.6f, 0f, 0.6f)),
                    0.008f,
                    Steel
                ),
            0.7f
        ),
        ["spring"] = (kit => kit.Tube(Route.Coil(0.1f, 0.5f, 4, 12), 0.015f, Steel), 0.8f),
        ["panel"] = (
            _ => ModelKit.Surface(16, 16, (u, v) => new Vector3(u, v, 0.1f * u * u), Steel).Thicken(0.01f, 0.003f),
            0.1f
        ),
        ["two plates side by side"] = (
            kit => kit.Box(0.3f, 0.3f, 0.02f, Steel, 0.004f).Move(0.25f, 0f, 0f).BothSides(),
            0.5f
        ),
    };

    public static TheoryData<string> Things => [.. things.Keys];

    /// <summary>
    /// The sun also shines from other sides, from which a rod that had become a sheet would throw no shadow.
    /// </summary>
    [Theory]
    [MemberData(nameof(Things))]
    public void SimplifiedMeshesCastTheSameShadow(string name)
    {
        var (make, mostLeft) = things[name];
        Mesh mesh = Mesher.Build(make(new ModelKit(0)), name).Mesh;
        ShadowForm form = ShadowSimplifier.Simplify(mesh);
        // Corners leads back to vertices of the original mesh, so both shadows can be drawn from
        // the same positions and differ only in their triangles.
        int[] few = [.. form.Triangles.SelectMany(list => list).Select(corner => form.Corners[corner])];
        // These are corners, not triangles: 12 of them make four triangles, the fewest that can
        // enclose a space.
        Assert.InRange(few.Length, 12, mesh.Triangles.Length * mostLeft);
        foreach (
            var turn in (Quaternion[])
                [
                    Quaternion.Identity,
                    Rotations.Euler(80f, 0f, 0f),
                    Rotations.Euler(0f, 80f, 0f),
                    Rotations.Euler(35f, 40f, 0f),
                ]
        )
        {
            // Both directions are needed: the first check finds lost parts, the second finds
            // shadow where the mesh had none.
            var before = ShadowOf(mesh.Positions, mesh.Triangles, turn);
            var after = ShadowOf(mesh.Positions, few, turn);
            Assert.True(Covers(after, before), $"{name}, turned by {turn}: something throws no shadow any more.");
            Assert.True(Covers(before, after), $"{name}, turned by {turn}: there is a shadow of nothing.");
        }
    }

    // As if the sun stood on the z axis.
    private static HashSet<(int X, int Y)> ShadowOf(Vector3[] positions, int[] triangles, Quaternion turn)
    {
        var shadow = new HashSet<(int, int)>();
        for (int i = 0; i < triangles.Length; i += 3)
        {
            Vector2 a = Place(i),
                b = Place(i + 1),
                c = Place(i + 2),
                low = Vector2.Min(Vector2.Min(a, b), c),
                high = Vector2.Max(Vector2.Max(a, b), c);
            // Only whole grid points inside the bounds are visited. A triangle between x = 3.2 and
            // 3.9 starts at 4 and marks nothing, which is one reason why Covers allows some reach.
            for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
            {
                var point = new Vector2(x, y);
                float first = Side(a, b, point),
                    second = Side(b, c, point),
                    third = Side(c, a, point);
                // Either sign will do, so triangles facing away from the sun throw a shadow too.
                // Zero counts as inside, which leaves no gap along an edge shared by two
                // triangles.
                if (first >= 0f && second >= 0f && third >= 0f || first <= 0f && second <= 0f && third <= 0f)
                    shadow.Add((x, y));
            }
        }
        return shadow;

        Vector2 Place(int corner)
        {
            // Dividing by Step makes one grid step one unit: 0.3 m becomes 30.
            Vector3 turned = turn.Rotate(positions[triangles[corner]]) / Step;
            return new Vector2(turned.X, turned.Y);
        }

        // Twice the signed area of the three points, positive if the point lies left of the way
        // from one to the other: from (0, 0) to (2, 0), the point (1, 1) gives 2.
        static float Side(Vector2 from, Vector2 to, Vector2 point) =>
            (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }

    /// <summary>
    /// Asks whether each point of the other shadow has one of this shadow in the square of 7 by 7
    /// points around it, thus up to 0.03 m off along each axis. An empty other shadow is covered by
    /// anything, so one call alone proves little.
    /// </summary>
    private static bool Covers(HashSet<(int X, int Y)> shadow, HashSet<(int X, int Y)> other) =>
        other.All(point =>
        {
            for (int x = -Reach; x <= Reach; x++)
            for (int y = -Reach; y <= Reach; y++)
                if (shadow.Contains((point.X + x, point.Y + y)))
                    return true;
            return false;
        });
}
