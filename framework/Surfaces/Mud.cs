using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Ground that wheels sink into, and that keeps their ruts. Its mesh lies in world coordinates, the red of a vertex is
/// the amount of mud there, and its mesh collider numbers the vertices as the visible mesh does.
/// </summary>
public partial class Mud : Surface
{
    /// <summary>A vertex with less red is firm ground.</summary>
    public const int MIN_MUD_VALUE = 13;

    public const int CURVE_RESOLUTION = 30;

    private const float BucketSize = 0.3f,
        DragInFullMud = 4f;

    /// <summary>How far a vertex can move along each axis, in metres.</summary>
    public float depth = 0.6f;

    public float height = 0.2f;

    /// <summary>Metres in full mud: how far wheels can dig themselves in, and how far they sink at once.</summary>
    public float colliderSink = 1f,
        raycastSink = 0.2f;

    /// <summary>
    /// How far the mud moves, over the distance from the wheel: 0 to 1 is under it, 1 to 2 around it. Vertical means
    /// along the ground's normal.
    /// </summary>
    public AnimationCurveObject? verticalDisplacementCurve,
        horizontalDisplacementCurve;

    private readonly List<ushort> found = new(512);
    private float[] verticalDisplacementArray = [],
        horizontalDisplacementArray = [];
    private float mudMaxHeight,
        mudMinHeight;
    private Vector3[] points = [],
        normals = [],
        colliderPoints = [],
        colliderOrigin = [];
    private Color32[] colors32 = [];
    private ushort[] triangles = [];
    private int[] colliderTriangles = [];
    private MeshTriangleLookup mudTriangleLookup = null!;
    private MeshEdgeLookup colliderEdgeLookup = null!;
    private Mesh mesh = null!,
        colliderMesh = null!;
    private bool hasUpdated;

    /// <summary>Where its visible mesh comes from, if that is finer than the collider.</summary>
    public FineMud? Fine { get; set; }

    public override bool IsSoft => true;

    protected override void AwakeOverride()
    {
        if (!verticalDisplacementCurve.Exists())
            throw new InvalidOperationException("Vertical displacement curve is null on Mud patch " + Name);
        if (!horizontalDisplacementCurve.Exists())
            throw new InvalidOperationException("Horizontal displacement curve is null on Mud path " + Name);
        verticalDisplacementArray = Sample(verticalDisplacementCurve);
        horizontalDisplacementArray = Sample(horizontalDisplacementCurve);
        mudMinHeight = verticalDisplacementArray.Min() * depth;
        mudMaxHeight = verticalDisplacementArray.Max() * height;

        mesh = GetComponent<MeshHolder>()!.Mesh!; // destroyed with its holder
        mesh.IsDynamic = true;
        (points, normals) = (mesh.Positions, mesh.Normals);
        colors32 = mesh.Colors.Length == points.Length ? mesh.Colors : new Color32[points.Length];
        triangles = Array.ConvertAll(mesh.Triangles, index => checked((ushort)index));
        mudTriangleLookup = new MeshTriangleLookup(mesh.Bounds, points, triangles, BucketSize);
        MakeCollider();
        BeginAtRest();
        ApplyMeshDeformation();

        static float[] Sample(AnimationCurveObject curve) =>
            [
                .. Enumerable
                    .Range(0, CURVE_RESOLUTION)
                    .Select(k => curve.Curve.Evaluate((float)k / CURVE_RESOLUTION * 2f)),
            ];
    }

    // The mesh is sent to the graphics card once, however many wheels have pressed it.
    protected override void OnLateFrame()
    {
        if (!hasUpdated)
            return;
        ApplyMeshDeformation();
        hasUpdated = false;
    }

    protected override void OnDestroyOverride() => Destroy(colliderMesh);

    /// <summary>
    /// Shows all presses so far. The collider needs no update: its rays read the points where they are now.
    /// </summary>
    public void ApplyMeshDeformation()
    {
        RenewNormals();
        Fine?.Show();
        mesh.Colors = colors32;
        mesh.Positions = points;
        mesh.Normals = normals;
    }

    protected override bool OnGetSurfaceHit(
        ref RayHit rayHit,
        ref SurfaceHit surfaceHit,
        Vector3 origin,
        Vector3 direction,
        float reach,
        in ImpactData impact
    )
    {
        Vector3 point = rayHit.Distance > reach ? origin + direction * reach : rayHit.Point;
        int triangle = GetClosestTriIndex(point, out Vector3 weights, out Vector3 onMud);
        if (triangle < 0)
            return base.OnGetSurfaceHit(ref rayHit, ref surfaceHit, origin, direction, reach, impact);

        float distance = Vector3.Distance(origin, rayHit.Point);
        if (reach <= distance)
            return false;
        rayHit = rayHit with { Distance = distance + raycastSink * GetMaxMudDepth(triangle, weights), Point = onMud };
        GetSurfaceHitInfo(triangle, weights, ref surfaceHit.hitData);
        if (impact == ImpactData.None)
            return true;

        // Pressed straight down: by now the collider is a pit whose walls lean every way, and would push the rim of the
        // rut about.
        DeformAtPoint(point, Vector3.UnitY, impact, Clock.Delta, uploadMeshData: true, recalculateNormals: true);
        DeformCollider(rayHit.TriangleIndex, impact);
        return true;
    }

    /// <summary>The visible triangle above or below a point, or -1.</summary>
    /// <param name="weights">The weights of its three corners.</param>
    public int GetClosestTriIndex(Vector3 point, out Vector3 weights, out Vector3 hitPosition)
    {
        foreach (int triangle in TrianglesIn(new Bounds(point, filedApart)))
        {
            var (a, b, c) = Corners(triangle);
            if (!IsOver(a.XZ(), b.XZ(), c.XZ(), point.XZ()))
                continue;
            Vector3 bca = Maths.CalculateBarycentricCoordinate(a, b, c, point);
            if (!float.IsFinite(bca.Z))
                continue; // wheels have pressed it into a line, on which nothing can stand
            weights = new Vector3(bca.Z, bca.X, bca.Y);
            hitPosition = GetTriangleHitPos([a, b, c], weights);
            return triangle;
        }
        weights = hitPosition = Vector3.Zero;
        return -1;
    }

    /// <summary>The triangle in the point's bucket whose centre is nearest; -1 when there is none.</summary>
    public int GetApproximateClosestTri(Vector3 point)
    {
        int closest = -1;
        float least = float.MaxValue;
        foreach (int triangle in mudTriangleLookup.GetTriIndexes(point))
        {
            var (a, b, c) = Corners(triangle);
            float squared = Vector3.DistanceSquared((a + b + c) / 3f, point);
            if (squared < least)
                (closest, least) = (triangle, squared);
        }
        return closest;
    }

    /// <summary>The amount of mud at a point of a triangle, 0 to 1.</summary>
    public float GetMaxMudDepth(int triangle, Vector3 weights)
    {
        var mud = new Vector3(
            colors32[triangles[triangle * 3]].r,
            colors32[triangles[triangle * 3 + 1]].r,
            colors32[triangles[triangle * 3 + 2]].r
        );
        return Numbers.Clamp01(Vector3.Dot(mud, weights) / 255f); // on the wall of a rut the weights can lie outside the triangle
    }

    public void GetSurfaceHitInfo(int triangle, Vector3 weights, ref HitData hitData)
    {
        float mud = GetMaxMudDepth(triangle, weights);
        hitData = new HitData(grip, mud * DragInFullMud * drag, 0.5f - mud * 0.5f);
    }

    public static Vector3 GetTriangleHitPos(ReadOnlySpan<Vector3> buffer, Vector3 weights) =>
        buffer[0] * weights.X + buffer[1] * weights.Y + buffer[2] * weights.Z;

    private void MakeCollider()
    {
        var meshCollider = (MeshCollider)SurfaceCollider;
        Mesh solid = meshCollider.Mesh!;
        colliderOrigin = [.. solid.Positions];
        colliderPoints = [.. solid.Positions];
        colliderTriangles = solid.Triangles;
        colliderEdgeLookup = new MeshEdgeLookup(colliderTriangles);
        // Only rays follow the mud down. Trucks get its bottom from the start, or an axle would hang on mud that its
        // wheels have dug away.
        colliderMesh = new Mesh(solid.Name)
        {
            Positions = [.. colliderOrigin.Select((point, vertex) => point.SetY(BottomAt(vertex)))],
            Triangles = colliderTriangles,
            Bounds = solid.Bounds,
        };
        meshCollider.Deforming = true;
        meshCollider.Mesh = colliderMesh;
        colliderMesh.Positions = colliderPoints;

        // Loose things lie on top.
        var surface = new SceneObject("Mud surface") { Layer = LayerTable.MudSurface };
        surface.Placement.SetParent(Placement, keepWorldPlacement: false);
        surface.AddComponent<MeshCollider>().Mesh = solid;
    }

    // The border, where the firm ground joins on, keeps its height.
    private float BottomAt(int vertex) =>
        colliderOrigin[vertex].Y
        - (colliderEdgeLookup.Contains(vertex) ? 0f : colors32[vertex].r / 255f * colliderSink);

    /// <summary>The list is reused by the next call.</summary>
    private List<ushort> TrianglesIn(Bounds area)
    {
        int xStart = 0,
            xEnd = 0,
            zStart = 0,
            zEnd = 0;
        mudTriangleLookup.GetRanges(area, ref xStart, ref xEnd, ref zStart, ref zEnd);
        found.Clear();
        for (int x = xStart; x <= xEnd; x++)
        for (int z = zStart; z <= zEnd; z++)
            found.AddRange(CollectionsMarshal.AsSpan(mudTriangleLookup.GetTriIndexes(x, z)));
        return found;
    }

    // Edges count as inside: a wheel may well run along one.
    private static bool IsOver(Vector2 a, Vector2 b, Vector2 c, Vector2 point)
    {
        float ab = Maths.Area(a, b, point),
            bc = Maths.Area(b, c, point),
            ca = Maths.Area(c, a, point);
        return ab + bc + ca != 0f && (ab <= 0f && bc <= 0f && ca <= 0f || ab >= 0f && bc >= 0f && ca >= 0f);
    }

    private (Vector3, Vector3, Vector3) Corners(int triangle) =>
        (points[triangles[triangle * 3]], points[triangles[triangle * 3 + 1]], points[triangles[triangle * 3 + 2]]);
}
