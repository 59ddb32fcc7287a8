/*
 * Tests how a patch of Mud answers rays, is pressed into shape by wheels, and carries bodies.
 * MakeMud builds a flat patch with known curves, drag and sink, so that the expected heights can
 * be worked out from those numbers. Tests then press it either directly through DeformAtPoint, or
 * through Feel, which casts a ray with an impact and leaves its result in the shared hit field.
 * The rest of the checks concern cost and robustness: allocations, needless mesh updates, thin
 * triangles and a missing curve.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MudTests : PhysicsTest
{
    private const float Reach = 1f;

    // Strong enough for a whole press in one step.
    private static readonly ImpactData wheel = ImpactData.Circle(100f, 0.5f, 0.5f, Vector3.UnitZ, 25f, 0f);

    /// <summary>
    /// Feel passes this by ref, so it describes the latest ray and should be read only after a call
    /// that returned true.
    /// </summary>
    private SurfaceHit hit;

    /// <summary>A level patch, 6 m square, with a vertex every 0.3 m.</summary>
    private static Mud MakeMud(byte red = 255, bool hasCurves = true, bool isFine = false)
    {
        var mesh = MakeGrid(20, (_, _) => 0f);
        mesh.Positions = Array.ConvertAll(mesh.Positions, point => point * 0.3f);
        mesh.Colors = Array.ConvertAll(mesh.Positions, _ => new Color32(red, 0, 0));
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var patch = new SceneObject("Patch", active: false) { Layer = LayerTable.T4m };
        var holder = patch.AddComponent<MeshHolder>();
        holder.Mesh = mesh;
        patch.AddComponent<MeshCollider>();
        var mud = patch.AddComponent<Mud>();
        if (isFine)
        {
            // The collider gets its own coarse copy, while the holder shows the finely divided
            // mesh. The copy is made before FineMud takes the mesh.
            patch.GetComponent<MeshCollider>()!.Mesh = mesh.Clone();
            mesh.Uvs = new Vector2[mesh.VertexCount];
            mud.Fine = new FineMud(mesh);
            holder.Mesh = mud.Fine.Mesh;
        }
        (mud.drag, mud.colliderSink) = (0.5f, 0.7f);
        // Pushes down at full strength up to 0.9, then climbs to a heap of 0.25 at 1. The press in
        // these tests reaches 0.6 of that: -0.6 under the wheel and 0.15 beside it.
        mud.verticalDisplacementCurve = new AnimationCurveObject(
            KeyCurve.Straight((0f, -1f), (0.9f, -1f), (1f, 0.25f), (2f, 0.25f))
        );
        if (hasCurves)
            mud.horizontalDisplacementCurve = new AnimationCurveObject(KeyCurve.Straight((0f, 0f)));
        // The patch stays inactive until its fields are filled, and the frame that follows lets it
        // start before a test touches it.
        patch.SetActive(true);
        EngineLoop.Frame(Clock.StepLength);
        return mud;
    }

    [Fact]
    public void EveryPointOfAMudPatchBehavesAsMud()
    {
        MakeMud();
        // Covers 0 to 0.95 on both axes in steps of 0.05, finer than the 0.3 m squares, so rays
        // meet corners, edges and the inside of triangles.
        for (int i = 0; i < 400; i++)
        {
            Assert.True(Feel(i % 20 * 0.05f, i / 20 * 0.05f, ImpactData.None));
            Assert.Equal(2f, hit.hitData.drag, 0.001f);
            Assert.Equal(0f, hit.hitData.viscosity, 0.001f);
            Assert.Equal(0.7f, hit.rayCastHit.Distance, 0.001f);
        }
    }

    [Theory]
    [InlineData(255, 0f, 0f, -0.6f)]
    [InlineData(255, 0.6f, 0.3f, 0.15f)] // heaped up beside the wheel
    [InlineData(255, 0f, -0.3f, 0f)] // behind it
    [InlineData(128, 0f, 0f, -0.3f)]
    [InlineData(13, 0f, 0f, -0.03f)]
    [InlineData(12, 0f, 0f, 0f)]
    public void APressShapesTheMudAndASecondOneAddsNothing(byte red, float x, float z, float height)
    {
        var mud = MakeMud(red);
        // The red channel scales the depth: 128 / 255 * 0.6 is about 0.3, and 13 still gives 0.03.
        // At 12 the mud must not move, although the same sum would give 0.028. The second round
        // expects the same height as the first.
        for (int press = 0; press < 2; press++)
        {
            mud.DeformAtPoint(
                Vector3.Zero,
                Vector3.UnitY,
                wheel,
                Clock.StepLength,
                uploadMeshData: true,
                recalculateNormals: true
            );
            Vector3 vertex = mud.GetComponent<MeshHolder>()!
                .Mesh!.Positions.MinBy(point => Vector2.Distance(point.XZ(), new Vector2(x, z)));
            Assert.Equal(height, vertex.Y, 0.006f);
        }
    }

    // The drag would stop being a number, and with it the speed of the truck.
    [Fact]
    public void ADegenerateMudTriangleGivesFiniteResults()
    {
        var mud = MakeMud();
        Mesh mesh = mud.GetComponent<MeshHolder>()!.Mesh!;
        // The middle point is about a millionth off the line between the others, so the area is
        // almost zero and a division by it can overflow or lose its meaning.
        Vector3[] line = [Vector3.Zero, new(0.125f, 0f, 1f / (1 << 20)), new(0.25f, 0f, 0f)];
        // Dividing by 3 and multiplying again rounds down to the first corner of the triangle:
        // index 7 becomes 6.
        int first = Array.FindIndex(mesh.Triangles, corner => mesh.Positions[corner] == Vector3.Zero) / 3 * 3;
        for (int i = 0; i < 3; i++)
            mesh.Positions[mesh.Triangles[first + i]] = line[i];
        mud.GetClosestTriIndex((line[0] + line[1] + line[2]) / 3f, out Vector3 weights, out Vector3 place);
        // NaN or infinity in one component carries through the length and the sum, so a single
        // check covers both vectors.
        Assert.True(float.IsFinite(weights.Length() + place.Length()), $"{weights} at {place}");
    }

    [Theory]
    [InlineData(0.1f, 0.7f)]
    [InlineData(-2.999f, 0f)] // on the border
    public void AWheelDigsDownToTheBottomAndNoFurther(float x, float depth)
    {
        MakeMud();
        // Five presses are more than the bottom allows: the ground must stop at 0.7, the value of
        // colliderSink, and on the border it must stay at 0.
        for (int i = 0; i < 5; i++)
            Feel(x, 0.1f, wheel, height: 0.1f);
        Assert.True(PhysicsWorld.Raycast(new Ray(new Vector3(x, 1f, 0.1f), -Vector3.UnitY), 5f, out var ground));
        Assert.Equal(-depth, ground.Point.Y, 0.01f);
    }

    [Theory]
    [InlineData(LayerTable.Axle, -0.2f)] // or it would hang on mud that its wheels have dug away
    [InlineData(LayerTable.DestructableIgnoreAxle, 0.5f)]
    [InlineData(LayerTable.Destructable, 0.5f)]
    public void TrucksSinkToTheBottomAndLooseThingsLieOnTop(int layer, float height)
    {
        MakeMud();
        var ball = MakeBody<SphereCollider>(new Vector3(0f, 1f, 0f), sphere => sphere.Radius = 0.5f, layer: layer);
        // A ball of radius 0.5 rests with its centre at 0.5 on top of the mud, and at 0.5 - 0.7 =
        // -0.2 on the bottom.
        Steps(100);
        Assert.Equal(height, ball.Placement.Position.Y, 0.03f);
    }

    // Mud that is pressed along the leaning walls of a pit stands up in teeth.
    [Fact]
    public void AWheelPressesStraightDownHoweverDeepItHasDug()
    {
        Mesh mesh = MakeMud().GetComponent<MeshHolder>()!.Mesh!;
        Vector2[] before = Array.ConvertAll(mesh.Positions, point => point.XZ());
        for (int i = 0; i < 20; i++)
            Feel(0.1f, 0.1f + i * 0.02f, wheel, height: 0.1f);
        // Makes sure that the wheel really dug, as the comparison below would also pass on
        // untouched mud.
        Assert.True(mesh.Positions.Min(point => point.Y) < -0.5f);
        Assert.Equal(before, mesh.Positions.Select(point => point.XZ()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DrivingThroughMudMakesNoGarbage(bool isFine)
    {
        MakeMud(isFine: isFine);
        // A first press and two steps come before the count, so that what is allocated once on
        // first use isn't charged to the drive.
        Feel(0f, -2f, wheel);
        Steps(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 30; i++)
        {
            Feel(0f, i * 0.1f - 1.5f, wheel);
            Steps(1);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    // A truck that stands in the mud presses in every step.
    [Fact]
    public void TheMudMeshIsUpdatedOnlyWhenItChanges()
    {
        var mud = MakeMud();
        Mesh mesh = mud.GetComponent<MeshHolder>()!.Mesh!;
        Assert.True(IsShown(0f));
        Assert.False(IsShown(0f));
        Assert.True(IsShown(0.3f));

        bool IsShown(float x)
        {
            // Puts a fresh copy of the array into the mesh. If another array is there after the
            // step, the mud has uploaded its own; a repeated press at the same place must leave
            // the copy alone.
            Vector3[] before = mesh.Positions = [.. mesh.Positions];
            mud.DeformAtPoint(
                new Vector3(x, 0f, 0f),
                Vector3.UnitY,
                wheel,
                Clock.StepLength,
                uploadMeshData: true,
                recalculateNormals: true
            );
            Steps(1);
            return !ReferenceEquals(before, mesh.Positions);
        }
    }

    [Fact]
    public void AMudPatchWithoutItsCurveLogsAnError()
    {
        string logged = "";
        void Note(LogKind kind, string message, string trace) => logged += message;
        // The event is static, so the handler has to come off again even when MakeMud throws, or
        // it would go on listening during other tests.
        EngineLog.MessageLogged += Note;
        try
        {
            MakeMud(hasCurves: false);
        }
        finally
        {
            EngineLog.MessageLogged -= Note;
        }
        Assert.Contains("Horizontal displacement curve is null on Mud path Patch", logged, StringComparison.Ordinal);
    }

    private bool Feel(float x, float z, in ImpactData impact, float height = 0.5f) =>
        Surfaces.Raycast(new Vector3(x, height, z), -Vector3.UnitY, Reach, 2f, 1 << LayerTable.T4m, impact, ref hit);
}
