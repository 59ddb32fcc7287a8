using EngineLayer;
using FOZ.Damage;

namespace FOZ;

/// <summary>
/// How one mesh of a panel dents and breaks. That mesh has a single material, since its pieces can have no more.
/// </summary>
public class DamageTargetParams : Component
{
    [Stored]
    internal float maxDeformDistance = 0.3f;

    [Stored]
    internal int minPieceBreak = 1;

    [Stored]
    internal float initalFlex = 0.2f;

    [Stored]
    internal bool ignoreChassisDistanceOverride,
        perSidePanelFall,
        hingePieces = true;

    [Stored]
    internal float maxDamage = 0.5f;

    [Stored]
    internal DamageTargetCache? damageCache;

    [Stored]
    internal int truckId;

    [Stored]
    internal Mesh? skeletonMesh;

    /// <summary>The farthest that a vertex may move, in metres.</summary>
    public float MaxDeformDistance => maxDeformDistance;

    /// <summary>How many nodes of the skeleton must give way in one hit for a piece to break off.</summary>
    public int MinPieceBreak => minPieceBreak;

    public float InitialFlex => initalFlex;

    /// <summary>Whether dents may reach the chassis itself, without the usual gap.</summary>
    public bool IgnoreChassisDistanceOverride => ignoreChassisDistanceOverride;

    /// <summary>Whether the whole left or right half comes off at once.</summary>
    public bool PerSidePanelFall => perSidePanelFall;

    /// <summary>Whether pieces hang on for a while before they fly.</summary>
    public bool HingePieces => hingePieces;

    /// <summary>The damage that a node of the skeleton takes before it gives way.</summary>
    public float MaxDamage => maxDamage;

    public int TruckId => truckId;
    public Mesh? SkeletonMesh => skeletonMesh;

    /// <summary>The upgrade stage of the chassis, which decides which limits of the cache hold.</summary>
    [field: Stored]
    public int DeformIndex { get; set; }

    /// <summary>The precalculated cache, decoded when it is first asked for.</summary>
    public DamageTargetCache? DamageCache
    {
        get
        {
            damageCache?.Load();
            return damageCache;
        }
    }
}
