using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

/// <summary>
/// One mesh of a body panel that dents, scratches and breaks. Its mesh lies in the truck's own space, like the hits.
/// The same hits always leave the same damage, which is how it comes back when the truck is loaded.
/// </summary>
/// <remarks>
/// Vertex colours tell the shader: red is mud, green scratches and from <see cref="BareMetal"/> on a tear, blue how
/// much the place wobbles.
/// </remarks>
public partial class DamageTarget : Component, PieceJointChecker.IListener
{
    private const float ReachByRadius = 1.5f;
    private const float SheetDepth = 0.1f; // metres by which the back of a sheet counts as nearer, so that it gives way first
    private const float FlexPerForce = 3f,
        ScratchPerForce = 3.5f;
    private const byte BareMetal = 204; // the deepest scratch
    private const float DentLikeAScratch = 0.05f; // metres of dent that are as visible as bare metal

    protected readonly RendererValues propertyBlock = new();
    protected DamageSkeleton skeleton = null!;
    protected QuickLookUp lookup = null!;
    protected Color32[] colors = [];
    protected bool animating,
        swapColours;

    private readonly List<DamageTarget> childTargets = [];
    private DamageTargetSetting settings = null!;
    private VertexBufferInfo[] vertexBuffers = [];
    private NodeBufferInfo[] nodeBuffers = [];
    private ushort[] originalTrianglesShort = [];
    private Vector3[] originalVertices = [],
        vertices = [];
    private float[] maxDeformDistances = [];
    private bool[] inside = [];
    private MeshRenderer meshRenderer = null!;
    private Mesh mesh = null!;
    private PhysicsBody? rbody;
    private float maxDamage;
    private double sumOfDamage;
    private int verticesLength,
        minPieceBreak,
        destroyCount;
    private bool isDisplayTruck,
        damageTargetDestroyed;
    private PanelBreak? replayedBreak; // only set while a hit is played again whose break is known

    public DamageReplayData Replayer { get; private set; } = null!;

    /// <summary>The part that the mesh belongs to.</summary>
    public Entity Owner { get; private set; } = null!;

    public int ChildCount => childTargets.Count;

    /// <summary>
    /// Whether the last hit or splash of mud has reached it. One that has not would do nothing when it is played again
    /// either.
    /// </summary>
    public bool IsTouched { get; protected set; }

    /// <summary>
    /// What the last hit has broken off, if anything. What came off with a parent panel counts as that one's.
    /// </summary>
    public PanelBreak? LastBreak { get; private set; }

    /// <summary>
    /// How much the last hit or splash has changed its look: metres of dent or levels of mud, over all vertices.
    /// </summary>
    public float LastChange { get; protected set; }

    /// <summary>
    /// The number of the mesh among the panels of its part. It is the same whenever the part is built.
    /// </summary>
    public int Number { get; set; }

    /// <summary>How far its vertices have been pushed, on average.</summary>
    public float TotalWear
    {
        get
        {
            if (verticesLength > 0)
                return (float)(sumOfDamage / verticesLength);
            EngineLog.Error("VerticesLength is not valid.");
            return 0f;
        }
    }

    /// <summary>The share that the last hit has broken off.</summary>
    public float TotalBreakage => (float)destroyCount / verticesLength;

    public bool IsDamaged() => Replayer.Collisions.Count > 0;

    public virtual void Setup(
        DamageTargetParams parameters,
        DamageTargetSetting settings,
        PhysicsBody? body,
        DamageReplayData replayer,
        Entity owner,
        bool isDisplayTruck,
        DamageTargetController.IListener? breakListener
    )
    {
        DamageTargetCache cache = parameters.DamageCache
            ?? throw new InvalidOperationException(
                $"The damage parameters of the panel \"{Name}\" on \"{Placement.Root.Name}\" have no precalculated cache."
            );
        meshRenderer = GetComponent<MeshRenderer>()!;
        mesh = GetComponent<MeshHolder>()!.Mesh!;
        Owner = owner;
        Replayer = replayer;
        rbody = body;
        panelBreakListener = breakListener;
        this.isDisplayTruck = isDisplayTruck;

        SetCachedData(cache, parameters.DeformIndex);
        ApplyDamageSettings(settings);
        ApplyDamageParams(parameters);
        mesh.Colors = colors;
        PreparePieces();
    }

    /// <param name="deformIndex">The upgrade stage of the chassis, which decides how deep dents can go.</param>
    public void SetCachedData(DamageTargetCache cache, int deformIndex)
    {
        verticesLength = cache.VerticesLength;
        skeleton = cache.Skeleton;
        lookup = cache.Lookup;
        inside = cache.Inside;
        maxDeformDistances = cache.DeformCache[deformIndex];
        colors = cache.Colors;
        originalTrianglesShort = cache.TrianglesShort;
        originalVertices = cache.Vertices;
        vertices = [.. originalVertices];
        vertexBuffers = new VertexBufferInfo[verticesLength];
        nodeBuffers = Array.ConvertAll(skeleton.Nodes, node => new NodeBufferInfo
        {
            radius = node.Count == 0 ? 0f : node.Distances.Max(),
        });
        SetShownData(cache);
    }

    public void ApplyDamageSettings(DamageTargetSetting settings) => this.settings = settings.Duplicate();

    public void ApplyDamageParams(DamageTargetParams parameters)
    {
        hingePieces = parameters.HingePieces && !(settings.usePieces && meshRenderer.SharedMaterial!.IsTransparent); // glass hangs on no hinge
        maxDamage = parameters.MaxDamage;
        minPieceBreak = parameters.MinPieceBreak;
        perSideBreak = parameters.PerSidePanelFall;
    }

    public void AddChild(DamageTarget target) => childTargets.Add(target);

    /// <param name="deformRadiusModifier">2 makes a dent half as deep and half as wide.</param>
    /// <param name="direction">The direction in which the sheet is pushed.</param>
    public virtual void Collide(
        Vector3 point,
        float deformRadiusModifier,
        Vector3 direction,
        float power,
        bool isReplay
    ) =>
        DeformMesh(
            point,
            direction,
            MathF.Abs(power) * settings.collideMultiplier,
            deformRadiusModifier,
            direction,
            isReplay
        );

    /// <summary>Plays a hit from the record.</summary>
    /// <param name="known">
    /// What the hit broke then, and so must break now, though some of the hits before it may have been forgotten.
    /// </param>
    public void Replay(ReplayCollision hit, PanelBreak? known)
    {
        replayedBreak = known;
        Collide(hit.Position, hit.DeformRadiusModifier, hit.RelativeVelocity, hit.Power, isReplay: true);
        replayedBreak = null;
    }

    public void DeformMesh(
        Vector3 position,
        Vector3 direction,
        float power,
        float deformRadiusModifier,
        Vector3 velocity,
        bool isReplay
    )
    {
        IsTouched = false;
        LastBreak = null;
        LastChange = 0f;
        if (fallen)
            return;
        if (isFadingColors)
            FinishColorFade();
        destroyCount = 0;
        foreach (ref NodeBufferInfo state in nodeBuffers.AsSpan())
            state.damagedThisCollision = false;

        var hit = new Hit(position, direction, MathF.Min(settings.maxSingleForce, power), deformRadiusModifier);
        int nodesOverLimit = 0;
        float sideSign = 0f;
        bool isLastNodeHit = false;
        foreach (ushort index in lookup.SearchPoints(position))
        {
            ref NodeBufferInfo state = ref nodeBuffers[index];
            if (state.destroyed)
                continue;

            DamageSkeleton.DamageNode node = skeleton[index];
            float distance = Vector3.Distance(node.Position, position);
            float damage = hit.Force * Numbers.InverseLerp(settings.damageRadius, 0f, distance);
            state.damage += damage;
            state.damagedThisCollision = damage > 0f;
            if (damage > 0f)
                (sideSign, IsTouched) = (Numbers.Sign(node.Position.X), true);
            if (state.damage > maxDamage)
                nodesOverLimit++;
            isLastNodeHit = Strike(node, hit, nearest: distance - state.radius) || damage > 0f;
        }

        if (isLastNodeHit && power >= settings.fallAwayMinForce)
            fallAwayCount++;
        if (normalsDirty && !isReplay)
            UpdateNormals(); // a replay needs them once, at its end

        bool isBroken = replayedBreak is null
            ? settings.usePieces && nodesOverLimit >= minPieceBreak
            : replayedBreak != PanelBreak.None;
        bool isOff = replayedBreak is null
            ? settings.isFallAway && fallAwayCount >= settings.fallAwayHits
            : isBroken && replayedBreak.Nodes.Count == 0;
        if (isOff)
            FallAway(velocity, isReplay);
        else if (isBroken)
        {
            IsTouched = true;
            ProcessDamagePiece(isReplay, sideSign, isParentedPiece: false);
        }
    }

    public static float LinearFalloff(float distance, float inRadius) => Numbers.Clamp01(1f - distance * inRadius);

    /// <summary>Makes the panel as new, and as strong: it takes the next hits like a new one.</summary>
    /// <param name="animate">Whether dents spring back and scratches fade. Pieces are back at once either way.</param>
    /// <param name="animTime">Has no effect: the settings say how fast.</param>
    public virtual void RepairDamage(bool animate, float animTime)
    {
        RemovePieces();
        ResetAllMissing();
        foreach (ref NodeBufferInfo node in nodeBuffers.AsSpan())
            node = new NodeBufferInfo { radius = node.radius };
        originalVertices.CopyTo(vertices, 0);
        originalNormals.CopyTo(normals, 0);
        Array.Clear(faceTurns);
        Array.Fill(vertexBuffers, new VertexBufferInfo { animateVerticeAdded = true });
        sumOfDamage = 0.0;
        destroyCount = fallAwayCount = 0;
        normalsDirty = false;
        animating = isFadingColors = true;
        if (animate)
            return;
        FinishColorFade();
        ApplyVisualsImmediately();
    }

    protected override void OnFrame()
    {
        if (settings.useFlex && updateFlex.Tick)
            UpdateFlex();
        UpdateAnimation();
    }

    protected sealed override void OnDestroyed() => End();

    /// <summary>Called once, when the target is destroyed or taken from its controller.</summary>
    protected virtual void OnDestroy()
    {
        DestroyPieces();
        if (fallen && this != null)
            Destroy(SceneObject);
        panelBreakListener = null;
    }

    /// <summary>
    /// Ends the target at once. The end of the frame would not do, as a panel that has never been active is not told of
    /// it.
    /// </summary>
    internal void End()
    {
        if (damageTargetDestroyed)
            return;
        damageTargetDestroyed = true;
        OnDestroy();
        Destroy(this);
    }

    /// <summary>Marks and pushes the vertices of one node.</summary>
    /// <param name="nearest">None of them is nearer to the hit than this.</param>
    /// <returns>Whether any is within reach of the dent.</returns>
    private bool Strike(DamageSkeleton.DamageNode node, in Hit hit, float nearest)
    {
        float flexReach = settings.useFlex ? ReachByRadius * settings.flexRadius : -1f;
        float scratchReach = settings.useDecal ? ReachByRadius * settings.decalRadius : -1f;
        float dentReach = ReachByRadius * settings.deformRadius;
        if (nearest - SheetDepth > Maths.Max(flexReach, scratchReach, dentReach))
            return false;

        float flexFalloff = 1f / (settings.flexRadius * settings.flexRadius),
            scratchFalloff = 1f / (settings.decalRadius * settings.decalRadius);
        float dentFalloff = hit.RadiusModifier / (settings.deformRadius * settings.deformRadius);
        bool isInReach = false;
        for (int i = 0; i < node.Count; i++)
        {
            int vertex = node.Values[i];
            float distance = Vector3.Distance(node.ProjectedPositions[i], hit.Position);
            if (inside[vertex] && distance >= SheetDepth)
                distance -= SheetDepth;

            Color32 color = colors[vertex];
            if (distance <= flexReach)
                color = color with
                {
                    b = Raise(color.b, LinearFalloff(distance, flexFalloff) * hit.Force * FlexPerForce),
                };
            if (distance <= scratchReach)
                color = color with
                {
                    g = Scratched(color.g, LinearFalloff(distance, scratchFalloff) * hit.Force * ScratchPerForce),
                };
            LastChange += (color.g - colors[vertex].g) / 255f * DentLikeAScratch;
            colors[vertex] = color;
            if (distance > dentReach)
                continue;

            isInReach = true;
            float amount = hit.Force / hit.RadiusModifier * LinearFalloff(distance, dentFalloff);
            if (amount != 0f)
                Push(vertex, hit.Direction * amount, amount);
        }

        animating = swapColours = IsTouched = true;
        return isInReach;
    }

    private void Push(int vertex, Vector3 step, float amount)
    {
        step.Y = MathF.Min(step.Y, settings.verticalDeformRestriction);
        Vector3 offset = vertices[vertex] + step - originalVertices[vertex];
        float length = offset.Length(),
            limit = maxDeformDistances[vertex];
        Vector3 pushed = originalVertices[vertex] + (length > limit ? offset * (limit / length) : offset);
        LastChange += Vector3.Distance(vertices[vertex], pushed);
        vertices[vertex] = pushed;

        ref VertexBufferInfo state = ref vertexBuffers[vertex];
        state.totalDamage += amount;
        state.animateVerticeAdded = state.wantsNewNormal = normalsDirty = true;
        sumOfDamage += amount;
    }

    /// <param name="share">The increase, as a share of the whole range of the channel.</param>
    protected static byte Raise(byte channel, float share) => (byte)Numbers.Clamp(channel + share * 255f, 0f, 255f);

    private static byte Scratched(byte green, float share) =>
        Math.Max(green, Math.Min(Raise(green, share * BareMetal / 255f), BareMetal));

    private readonly record struct Hit(Vector3 Position, Vector3 Direction, float Force, float RadiusModifier);

    private struct VertexBufferInfo
    {
        public float totalDamage;
        public bool destroyed; // it has gone with a piece
        public bool torn; // it is on the edge of what is left
        public bool animateVerticeAdded; // what is shown has not arrived yet
        public bool wantsNewNormal;
    }

    private struct NodeBufferInfo
    {
        public float damage;
        public float radius; // to the farthest of its vertices
        public bool destroyed,
            damagedThisCollision;
    }
}
