/*
 * Checks number, angle, triangle and vector helpers against results that can be worked out by
 * hand. The scalar helpers run while the table `Results` is built, and one theory then compares
 * each stored result with its expected value; the other tests call the code they check themselves.
 * Where a triangle has no simple answer, a second calculation stands beside the helper, such as a
 * weighted sum or a search over a grid. The class keeps no state, so the tests can run in any
 * order.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class NumberTests
{
    /// <summary>
    /// A helper that throws here breaks the whole table and not just its own row. Results are
    /// compared exactly, so a new row needs a value that comes out without rounding, as smooth step
    /// does at 0.25: 3 * 0.0625 - 2 * 0.015625 = 0.15625. In the `GetClampedDelta` rows the number
    /// before the dot is the step and `true` marks an upper limit: from 12 a step of 2 reaches back
    /// to 10, but 13 is 3 away, more than the step, so nothing moves.
    /// </summary>
    public static TheoryData<string, float, float> Results =>
        new()
        {
            { "clamp with swapped limits", Maths.Clamp(5, 10, 0), 10f },
            { "lerp stops at the end", Maths.Lerp(0f, 10f, 1.5f), 10f },
            { "free lerp goes on", Maths.LerpUnclamped(0f, 10f, 1.5f), 15f },
            { "smooth step", Maths.SmoothStep(0f, 1f, 0.25f), 0.15625f },
            { "falling range", Maths.InverseLerp(10f, 0f, 2.5f), 0.75f },
            { "falling range, beyond", Maths.InverseLerp(10f, 0f, 11f), 0f },
            { "remapped and clamped", Maths.SuperLerp(0f, 100f, 10f, 20f, 25f), 100f },
            { "remapped from a falling range", Maths.SuperLerp(0f, 100f, 20f, 10f, 25f), 0f },
            { "remainder below 0", Maths.Mod(-1, 3), 2f },
            { "whole remainder below 0", Maths.PosMod(-1, 3), 2f },
            { "halves go to the even multiple", Maths.RoundToInterval(2.5f, 1f), 2f },
            { "halves below 0 too", Maths.RoundToInterval(-2.5f, 1f), -2f },
            { "nearest multiple", Maths.RoundToInterval(7f, 5f), 5f },
            { "next multiple", Maths.CeilToInterval(7f, 5f), 10f },
            { "larger magnitude keeps its sign", Maths.MaxMagnitude(-3f, 2f), -3f },
            { "equal magnitudes give the second", Maths.MaxMagnitude(2f, -2f), -2f },
            { "wrapped index", (-6).Loop(5), 4f },
            { "step ends on the limit", 2f.GetClampedDelta(9f, 10f, true), 1f },
            { "back onto a limit just passed", 2f.GetClampedDelta(12f, 10f, true), -2f },
            { "no jump back from further off", 2f.GetClampedDelta(13f, 10f, true), 0f },
            { "limit from above", (-2f).GetClampedDelta(11f, 10f, false), -1f },
        };

    /// <summary>
    /// A NaN result fails as well, since NaN equals nothing, not even itself.
    /// </summary>
    [Theory, MemberData(nameof(Results))]
    public void MathsHelpersGiveTheExpectedResults(string what, float result, float expected) =>
        Assert.True(result == expected, $"{what}: {result}");

    /// <summary>
    /// The end is exclusive: for ten entries the last window is 5 to 10. The window is centred on
    /// the value and pushed back inside the list at either end. A view of 4 around 5 takes two
    /// entries on both sides plus the value itself, so it also gives 3 to 8.
    /// </summary>
    [Theory]
    [InlineData(10, 5, 0, 0, 5)]
    [InlineData(10, 5, 5, 3, 8)]
    [InlineData(10, 5, 9, 5, 10)]
    [InlineData(10, 4, 5, 3, 8)]
    public void StartEndGivesTheVisiblePartOfAList(int length, int view, int value, int expectedStart, int expectedEnd)
    {
        Maths.StartEnd(length, view, value, out int start, out int end);
        Assert.Equal((expectedStart, expectedEnd), (start, end));
    }

    [Fact]
    public void ABoundedNumberWrapsAroundOrStopsAtItsLimit()
    {
        // Both limits, 0 and 3, can be reached, and the number starts at 3. The calls in the tuple
        // run from left to right and change the number: it stays at 3, wraps to 0, then wraps back
        // to 3.
        var number = new lint(0, 3, 3);
        Assert.Equal((3, 0, 3), (number.NextClamp(), number.Next(), number.Previous()));
        // 7 is cut to the limit 3. `After` and `Before` only look: had `After` moved the number to
        // 0, `Before` would give 3 and not 2.
        number.Value = 7;
        Assert.Equal((3, 3, 0, 2), (number.Value, number.LastValue, number.After(), number.Before()));
        Assert.Equal((0, 2), ((int)new lint(2, 5), new lint(2, 5).Next())); // it starts outside its limits
    }

    [Fact]
    public void AnOverrideStandsInForTheValue()
    {
        Overridable<int> number = 5;
        number.Override(9);
        Assert.Equal(9, (int)number);
        // Equality goes by the value in force, so a 5 overridden with 9 equals a plain 9.
        Assert.True(number == new Overridable<int>(9) && number.Equals(9) && !number.Equals(null));
        number.Reset();
        Assert.Equal("5", number.ToString());
    }

    [Fact]
    public void AnglesFollowTheLeftHandedWorld()
    {
        // The cross product of X and Z is -Y, against the given axis Y, hence the minus sign. The
        // normal takes its corners in the order Z, X, which gives +Y.
        Assert.Equal(-90f, Maths.AngleSigned(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 3);
        Assert.Equal(Vector3.UnitY, Maths.CalculateNormal(Vector3.Zero, Vector3.UnitZ, Vector3.UnitX));
    }

    // Covers the angles from a dive to a whole backflip.
    [Fact]
    public void PitchGoesOnPastTheVertical()
    {
        // An angle taken from the nose's height alone would fold back at the vertical and give 80
        // for 100. The steps of 20 pass from 80 to 100 without landing on the vertical itself, and
        // stop short of 180, where the sign would be ambiguous.
        for (int noseUp = -160; noseUp <= 160; noseUp += 20)
        {
            // A negative pitch raises the nose. The turn of 70 degrees must not affect the result.
            Quaternion truck = Rotations.Euler(0f, 70f, 0f) * Rotations.Euler(-noseUp, 0f, 0f);
            Assert.Equal(
                noseUp,
                Maths.PlaneAngle(truck.Rotate(Vector3.UnitZ), truck.Rotate(Vector3.UnitY), -Vector3.UnitY),
                1
            );
        }
    }

    [Fact]
    public void BarycentricWeightsAddUpToThePoint()
    {
        Vector3 a = new(2, 1, 0),
            b = new(-6, 4, 0),
            c = new(-3, -2, 0),
            point = new(-2, 0, 0);
        // The weights belong to b, c and a, in that order. The sum alone does not settle them, as
        // all corners lie in the plane z = 0, so X is also checked: 7 / 39 = 0.1795.
        Vector3 weights = Maths.CalculateBarycentricCoordinate(a, b, c, point);
        Assert.True(Vectors.Same(point, b * weights.X + c * weights.Y + a * weights.Z));
        Assert.Equal(0.1795f, weights.X, 4);
    }

    // Compares with a search over the whole triangle, from points all around it.
    [Fact]
    public void ClosestPointOnATriangleMatchesAFullSearch()
    {
        var random = new SeededRandom(3);
        for (int i = 0; i < 200; i++)
        {
            Vector3 a = random.InsideSphere(),
                b = random.InsideSphere(),
                c = random.InsideSphere(),
                source = random.InsideSphere() * 3f;
            float found = Vector3.Distance(source, Maths.ClosesPointOnTriangle(a, b, c, source));
            float nearest = float.MaxValue;
            for (int u = 0; u <= 40; u++)
            for (int v = 0; v <= 40 - u; v++)
                nearest = MathF.Min(nearest, Vector3.Distance(source, a + (b - a) * (u / 40f) + (c - a) * (v / 40f)));
            // The grid only samples the triangle, so the helper may come a little nearer than the
            // grid does, but not stay further away beyond rounding. A result much nearer would lie
            // outside the triangle.
            Assert.InRange(found, nearest - 0.06f, nearest + 0.0001f);
        }
    }

    [Fact]
    public void PlanarIntersectionsAreDetected()
    {
        Vector2 a = new(0, 0),
            b = new(4, 0),
            c = new(0, 4);
        // Both corner orders are tried, because the result must not depend on the winding.
        foreach (var (first, second) in new[] { (b, c), (c, b) })
        {
            Assert.True(Maths.IsPointInTriangle2D(a, first, second, new Vector2(1, 1)));
            Assert.True(Maths.IsPointInTriangle2D(a, first, second, new Vector2(2, 2))); // the far edge belongs to it
            Assert.False(Maths.IsPointInTriangle2D(a, first, second, new Vector2(2, 0))); // the near ones don't
            Assert.False(Maths.IsPointInTriangle2D(a, first, second, new Vector2(3, 3)));
        }
        // The third argument is the point. It projects to 0.6 of the way from (2, 4) to (4, 8).
        Assert.Equal(new Vector2(3.2f, 6.4f), Maths.GetClosestPointOnLine(new(2, 4), new(4, 8), new(4, 6)));
        Assert.True(Maths.LineSegementsIntersect(a, new(4, 4), b, c));
        // Segments on one line count as not intersecting, even though these share the stretch from
        // 1 to 4.
        Assert.False(Maths.LineSegementsIntersect(a, b, new(1, 0), new(5, 0)));

        // The first line lies wholly inside and crosses no edge. The last one passes the corner
        // (0, 10) at a height of 10.5, so it misses although its bounding box overlaps the field.
        var field = new Rect(0, 0, 10, 10);
        Assert.True(Maths.LineRectangleOverlap(new(1, 1), new(2, 2), field));
        Assert.True(Maths.LineRectangleOverlap(new(-5, 5), new(15, 6), field));
        Assert.False(Maths.LineRectangleOverlap(new(-5, 5), new(5, 16), field));
        Assert.Equal(new Rect(1, 2, 2, 4), Maths.GetUVRectForTriangle([0, 1, 2], [new(1, 2), new(3, 4), new(2, 6)], 0));
    }

    [Fact]
    public void AMeshPointIsFoundByItsUvCoordinate()
    {
        Vector3[] vertices = [new(0, 0, 0), new(10, 0, 0), new(0, 0, 10), new(10, 0, 10)];
        Vector2[] uvs = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)];
        // The coordinates add up to more than 1, so the point lies in the second triangle, and the
        // search must go past the first.
        Assert.True(
            Vectors.Same(
                new Vector3(7.5f, 0, 7.5f),
                Maths.GetVertexPositionFromUV(vertices, uvs, [0, 1, 2, 1, 3, 2], new(0.75f, 0.75f))
            )
        );
        // A coordinate outside the triangles gives the zero vector instead of an exception.
        Assert.Equal(Vector3.Zero, Maths.GetVertexPositionFromUV(vertices, uvs, [0, 1, 2], new(2f, 2f)));
    }

    [Fact]
    public void VectorHelpersModifyAndMapComponents()
    {
        var v = new Vector3(1, 2, 3);
        Assert.Equal((new Vector3(1, 4, 3), new Vector2(1, 3)), (v.Modify(1, 4f), v.XZ()));
        Assert.Throws<ArgumentOutOfRangeException>(() => v.Modify(3, 0f));
        // Without its height the vector is too short to be normalized, so the result is zero.
        Assert.Equal(Vector3.Zero, new Vector3(0.000001f, 9f, 0f).FlattenAndNormalize());
        Assert.Equal(new Vector3(0, 0, 2), new Vector3(float.NaN, float.PositiveInfinity, 2f).ZeroNanInfinity());
        Assert.Equal(
            (new Vector3(1, 5, 2), new Vector4(0, 0, 1, 2)),
            (new Vector2(1, 2).MapXZ(5f), new Vector2(1, 2).MapZW())
        );
    }
}
