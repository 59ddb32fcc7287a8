using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A pond or river whose surface lies at its object's origin. It ripples while something is inside its trigger and for
/// a while after; still water costs nothing.
/// </summary>
public partial class Water : Component, TriggerForwarder.IListener
{
    public const float WATER_LOD_DISTANCE = 0.7f;

    private const float StillBelow = 0.3f; // share of the picture's height
    private const float LongestRay = 10f,
        ShoreFade = 0.25f; // metres
    private const int RaysInAFrame = 2000;

    private static Material? sharedInactiveMaterial;

    public float updateInterval = 1f / 30f;

    /// <summary>The mesh that is shown from afar.</summary>
    public Mesh? inactiveMesh;

    public float damping = 0.95f;

    /// <summary>In metres. Both are narrowed to the depths that are measured when the water starts.</summary>
    public float maxDepth = 0.5f,
        minDepth = 0.2f;

    /// <summary>Trucks copy these emitters.</summary>
    public ParticleEmitter splash = null!,
        spray = null!;
    public SoundData audioLowSpeed = null!,
        audioHighSpeed = null!;

    private readonly List<Collider> inside = []; // each collider once for every box of the water that it is in
    private MeshRenderer waterRenderer = null!;
    private Routine? simulationRoutine,
        activeCoroutine;

    public ParticleEmitter Splash => splash;
    public ParticleEmitter Spray => spray;
    public SoundData AudioLowSpeed => audioLowSpeed;
    public SoundData AudioHighSpeed => audioHighSpeed;
    public Mesh? InactiveMesh => inactiveMesh;
    public static float LodDistance => WATER_LOD_DISTANCE;

    /// <summary>The middle of the surface.</summary>
    public Vector3 position { get; private set; }

    public Collider Collider { get; private set; } = null!;

    /// <summary>Whether waves are running.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Seconds from when the last object has left until the water lies still.</summary>
    public float GetDeactiveTime() => damping * 5f;

    /// <summary>How far a point is above the surface, up to the water's depth.</summary>
    public float GetDepthAtPosition(Vector3 position) => Numbers.Clamp(position.Y - Placement.Position.Y, 0f, maxDepth);

    protected override void OnCreated()
    {
        waterRenderer = GetComponent<MeshRenderer>()!;
        position = waterRenderer.Bounds.Center;
        Collider = GetComponentInChildren<Collider>()
            ?? throw new InvalidOperationException(Name + " Water is missing a Collider.");
        if (Collider.SceneObject != SceneObject)
            Collider.SceneObject.AddComponent<TriggerForwarder>().listener = this;
    }

    protected override void OnStarted()
    {
        SceneObject.Layer = LayerTable.Water;
        foreach (var box in GetComponentsInChildren<BoxCollider>())
            (box.Center, box.Size) = (box.Center.SetY(-maxDepth / 2f), box.Size.SetY(maxDepth));
        StartRoutine(MeasureDepth());
        AddStillForm();
        PrepareWaves();
    }

    protected override void OnDestroyed() => ReleaseWaves();

    protected override void OnTriggerBegin(Collider other) => OnTriggerEnter(other);

    protected override void OnTriggerEnd(Collider other) => OnTriggerExit(other);

    public void OnTriggerEnter(Collider other)
    {
        StopRoutine(activeCoroutine);
        inside.Add(other);
        IsActive = true;
        simulationRoutine ??= StartRoutine(Simulate());
    }

    public void OnTriggerExit(Collider other)
    {
        if (inside.Remove(other) && inside.Count == 0)
            activeCoroutine = StartRoutine(Deactivate());
    }

    private IEnumerator Simulate()
    {
        var interval = Wait.Seconds(updateInterval);
        while (ActiveAndEnabled)
        {
            ForgetDestroyed();
            fade = inside.Count > 0 ? 1f : Numbers.Clamp01(fade - Clock.Delta * 2f / GetDeactiveTime());
            StepWaves();
            yield return interval;
        }
    }

    // Destroyed colliders don't report that they leave.
    private void ForgetDestroyed()
    {
        if (inside.RemoveAll(static thing => !thing.Exists()) > 0 && inside.Count == 0)
            activeCoroutine = StartRoutine(Deactivate());
    }

    private IEnumerator Deactivate()
    {
        yield return Wait.Seconds(GetDeactiveTime());
        IsActive = false;
        StopRoutine(simulationRoutine);
        simulationRoutine = null;
        ClearWaves();
    }

    private void AddStillForm()
    {
        Material near = waterRenderer.SharedMaterial!;
        if (!sharedInactiveMaterial.Exists())
        {
            sharedInactiveMaterial = near.Clone();
            sharedInactiveMaterial.Keywords.Set("STATIC", true);
        }
        sharedInactiveMaterial.Values.CopyFrom(near.Values); // the material outlives its scene, and the next one may have water of other colours
        var still = new SceneObject(Name + "_InActive") { Layer = LayerTable.Water };
        still.Placement.SetParent(Placement, keepWorldPlacement: false);
        still.AddComponent<MeshHolder>().SharedMesh = inactiveMesh;
        var stillRenderer = still.AddComponent<MeshRenderer>();
        stillRenderer.SharedMaterial = sharedInactiveMaterial;
        stillRenderer.CastsShadows = waterRenderer.CastsShadows;
        var forms = SceneObject.AddComponent<LevelGroup>();
        forms.KeepsFinest = true;
        forms.Set(
            [StillBelow, 0f],
            [
                [waterRenderer],
                [stillRenderer],
            ]
        );
    }

    /// <summary>
    /// Writes the depth of the water into the mesh: alpha fades out at the shore, and red is the depth.
    /// </summary>
    private IEnumerator MeasureDepth()
    {
        Mesh mesh = GetComponent<MeshHolder>()!.Mesh!;
        var depths = new float[mesh.VertexCount]; // 0 where the ground is above the water
        for (int i = 0; i < depths.Length; i++)
        {
            var down = new Ray(Placement.Point(mesh.Positions[i]), -Vector3.UnitY);
            if (PhysicsWorld.Raycast(down, LongestRay, out var ground, 1 << LayerTable.T4m))
                depths[i] = ground.Distance;
            if (i % RaysInAFrame == RaysInAFrame - 1)
                yield return null;
        }
        float meanEdge = mesh
            .Triangles.Chunk(3)
            .Average(corners => Vector3.Distance(mesh.Positions[corners[0]], mesh.Positions[corners[1]]));
        maxDepth = MathF.Min(maxDepth, 2f * MathF.Min(depths.Max(), meanEdge));
        minDepth = MathF.Max(minDepth, depths.Min());

        var colors = mesh.Colors.Length == depths.Length ? mesh.Colors : new Color32[depths.Length];
        for (int i = 0; i < depths.Length; i++)
        {
            colors[i].a = (byte)(Numbers.Clamp01(depths[i] / ShoreFade) * 255f);
            colors[i].r = Math.Min(colors[i].r, (byte)(Numbers.InverseLerp(minDepth, maxDepth, depths[i]) * 255f));
        }
        mesh.Colors = colors;
    }
}
