using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;

namespace EngineLayer;

/// <summary>
/// A rigid body. It moves its object, and all colliders below that have no nearer body belong to it. Placing the object
/// by code puts the body there at once. A disabled body leaves its colliders behind as fixed parts of the world.
/// </summary>
public sealed partial class PhysicsBody : Component
{
    [Stored]
    private float mass = 1f;

    [Stored]
    private Vector3 inertia;

    [Stored]
    private Vector3 centre;

    [Stored]
    private bool hasOwnInertia,
        hasOwnCentre; // otherwise they follow from the colliders

    [Stored]
    private float drag;

    [Stored]
    private float angularDrag = 0.05f;

    [Stored]
    private bool hasGravity = true;

    [Stored]
    private bool isKinematic;

    [Stored]
    private bool isContinuous;

    [Stored]
    private bool maySleep = true;

    [Stored]
    private FrozenAxes frozen;

    private RigidBody? rigid; // made with the first activation, parked while inactive
    private Vector3 velocity,
        spin; // for the next activation

    internal readonly List<Contact> Touching = [];

    /// <summary>All links that hold it, from either side.</summary>
    internal readonly List<BodyLink> Links = [];

    /// <summary>Draws the body between its last two steps instead of at the last: smooth, and one step late.</summary>
    [field: Stored]
    public bool Interpolate { get; set; }

    /// <summary>
    /// How fast the body may be pushed out of what it overlaps, in m/s. Without a limit, the deeper it sits, the faster
    /// it goes.
    /// </summary>
    [field: Stored]
    public float MaxPushOutSpeed { get; set; } = float.MaxValue;

    /// <summary>The share of speed lost in a second, roughly; 50 and more stops the body within a step.</summary>
    public float Drag
    {
        get => drag;
        set
        {
            drag = value;
            ApplySettings();
        }
    }

    public float AngularDrag
    {
        get => angularDrag;
        set
        {
            angularDrag = value;
            ApplySettings();
        }
    }

    public bool HasGravity
    {
        get => hasGravity;
        set
        {
            hasGravity = value;
            ApplySettings();
            WakeUp();
        }
    }

    /// <summary>Moves only by its velocity and by code, and pushes others without being pushed.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value)
                return;
            isKinematic = value;
            if (IsInWorld)
                rigid!.MotionType = MotionType;
        }
    }

    /// <summary>
    /// Continuous detection: for small bodies that are fast enough to pass through a wall within a step.
    /// </summary>
    public bool IsContinuous
    {
        get => isContinuous;
        set
        {
            isContinuous = value;
            ApplySettings();
        }
    }

    public FrozenAxes Frozen
    {
        get => frozen;
        set
        {
            frozen = value;
            ApplySettings();
            WakeUp();
        }
    }

    /// <summary>Trucks never sleep: their wheels are rays, which wake nobody.</summary>
    public bool MaySleep
    {
        get => maySleep;
        set
        {
            maySleep = value;
            ApplySettings();
            if (!value)
                WakeUp();
        }
    }

    public bool IsAsleep => IsInWorld && !rigid!.IsActive;

    /// <summary>The velocity of the centre of mass, in m/s. Setting it acts at once.</summary>
    public Vector3 Velocity
    {
        get => IsInWorld ? rigid!.Velocity.ToVector() : velocity;
        set
        {
            Check(value);
            if (!IsInWorld)
                velocity = value;
            else
                rigid!.Velocity = value.ToJitter();
        }
    }

    /// <summary>The angular velocity about the axes of the world, in radians a second.</summary>
    public Vector3 AngularVelocity
    {
        get => IsInWorld ? rigid!.AngularVelocity.ToVector() : spin;
        set
        {
            Check(value);
            if (!IsInWorld)
                spin = value;
            else
                rigid!.AngularVelocity = value.ToJitter();
        }
    }

    /// <summary>
    /// The contacts of the last step, which stay as they are until the next one, even if the other side is destroyed
    /// meanwhile. The list and its entries are reused.
    /// </summary>
    public IReadOnlyList<Contact> TouchingNow => Touching;

    internal bool IsInWorld { get; private set; }

    internal RigidBody? Rigid => rigid;

    /// <summary>
    /// The velocity at the beginning of the last step. Within it, continuous detection slows bodies down before they
    /// touch.
    /// </summary>
    internal Vector3 VelocityBefore { get; private set; }

    /// <summary>The library's body, with all that has been asked for applied.</summary>
    internal RigidBody Current
    {
        get
        {
            PhysicsWorld.ApplyMoves();
            RefreshMass();
            return rigid!;
        }
    }

    private MotionType MotionType => isKinematic ? MotionType.Kinematic : MotionType.Dynamic;

    /// <summary>How fast the body moves at a point of the world.</summary>
    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - WorldCentreOfMass);

    public void WakeUp()
    {
        if (IsInWorld && !rigid!.IsActive)
            rigid.SetActivationState(true);
    }

    public void Sleep()
    {
        if (IsInWorld)
            rigid!.SetActivationState(false);
    }

    /// <summary>Whether the body is linked with another, directly or through a third one.</summary>
    internal bool IsLinkedWith(PhysicsBody other)
    {
        if (Links.Count == 0 || other.Links.Count == 0)
            return false;
        foreach (var link in Links)
        {
            if (!link.IsOn || link.OtherSide(this) is not { } side)
                continue;
            if (ReferenceEquals(side, other))
                return true;
            foreach (var next in side.Links)
                if (next.IsOn && ReferenceEquals(next.OtherSide(side), other))
                    return true;
        }
        return false;
    }

    internal void PrepareStep()
    {
        RefreshMass();
        VelocityBefore = Velocity;
    }

    internal void ForgetContacts()
    {
        if (rigid is null)
            return;
        PhysicsWorld.WakeNeighbours(rigid);
        WakeUp();
    }

    private protected override void WhenActivated()
    {
        if (rigid is null)
        {
            rigid = PhysicsWorld.World.CreateRigidBody();
            rigid.Tag = this;
            rigid.BeginCollide += CollisionRules.SetSurface;
        }
        IsInWorld = true;
        rigid.MotionType = MotionType;
        ApplySettings();
        StartPose();
        TakeOver();
        RefreshMass();
        Velocity = velocity;
        AngularVelocity = spin;
        velocity = Vector3.Zero;
        spin = Vector3.Zero;
        foreach (var link in Links)
            link.Refresh();
    }

    private protected override void WhenDeactivated()
    {
        IsInWorld = false;
        SceneObject.OwnPlacement.Moved -= whenMoved;
        PhysicsWorld.Remove(this);
        foreach (var link in Links)
            link.Refresh();
        for (int i = colliders.Count - 1; i >= 0; i--)
            colliders[i].Rebuild();
        Touching.Clear();
        ClearForces();
        if (!PhysicsWorld.IsRunning)
            return;
        rigid!.MotionType = MotionType.Static;
        PhysicsWorld.WakeNeighbours(rigid);
        foreach (var body in GetComponentsInChildren<PhysicsBody>())
            body.RefreshOrder();
    }

    private protected override void WhenRemoved()
    {
        foreach (var link in Links)
            link.Drop();
        if (rigid is not null)
            PhysicsWorld.RemoveBody(rigid);
        rigid = null;
    }

    protected internal override void OnParentChanged() => RefreshOrder();

    private void ApplySettings()
    {
        if (rigid is null || !IsInWorld)
            return;
        rigid.Damping = (Numbers.Clamp01(drag * Clock.StepLength), Numbers.Clamp01(angularDrag * Clock.StepLength));
        rigid.AffectedByGravity = hasGravity;
        rigid.EnableCcd = isContinuous;
        rigid.AllowedMotion = (MotionAxes)((int)MotionAxes.All & ~(int)frozen); // the same bits
        rigid.DeactivationTime = maySleep ? TimeSpan.FromSeconds(1) : TimeSpan.MaxValue;
    }
}
