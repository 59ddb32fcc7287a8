using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// A rigid body. It moves its object, and all colliders below that have no nearer body belong to it. Placing the object by code
/// puts the body there at once. A disabled body leaves its colliders behind as fixed parts of the world.
/// </summary>
public sealed partial class PhysicsBody : Component
{
    private const float LightestMass = 0.01f;

    [Stored] private float mass = 1f;
    [Stored] private Vector3 inertia;
    [Stored] private Vector3 centre;
    [Stored] private bool hasOwnInertia, hasOwnCentre; // else they follow from the colliders
    [Stored] private float drag;
    [Stored] private float angularDrag = 0.05f;
    [Stored] private bool hasGravity = true;
    [Stored] private bool isKinematic;
    [Stored] private bool isContinuous;
    [Stored] private bool maySleep = true;
    [Stored] private FrozenAxes frozen;

    private readonly List<Collider> colliders = [];
    private RigidBody? rigid;       // made with the first activation, parked while inactive
    private Vector3 velocity, spin; // for the next activation
    private bool isMassStale;

    /// <summary>Draws the body between its last two steps instead of at the last: smooth, and one step late.</summary>
    [field: Stored] public bool Interpolate { get; set; }

    /// <summary>A limit for the speed with which overlapping bodies part, in m/s. Kept for those who ask; the solver has its own.</summary>
    [field: Stored] public float MaxPushOutSpeed { get; set; } = 10f;

    /// <summary>Kilograms, at least 0.01.</summary>
    public float Mass
    {
        get => mass;
        set
        {
            mass = MathF.Max(value, LightestMass);
            isMassStale = true;
        }
    }

    /// <summary>About the body's axes through the centre of mass, in kg m². From the colliders, unless it is set.</summary>
    public Vector3 Inertia
    {
        get
        {
            RefreshMass();
            return inertia;
        }
        set
        {
            inertia = Vector3.Max(value, new Vector3(1e-6f));
            hasOwnInertia = isMassStale = true;
        }
    }

    /// <summary>Within the object, without its scale. From the colliders, unless it is set.</summary>
    public Vector3 CentreOfMass
    {
        get
        {
            RefreshMass();
            return centre;
        }
        set
        {
            RefreshMass();
            hasOwnCentre = isMassStale = true;
            MoveCentre(value);
        }
    }

    /// <summary>The centre of mass in the world.</summary>
    public Vector3 WorldCentreOfMass => IsInWorld ? Current.Position.ToVector() : Placement.Position + Placement.Direction(CentreOfMass);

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
            if (isKinematic == value) return;
            isKinematic = value;
            if (IsInWorld) rigid!.MotionType = MotionType;
        }
    }

    /// <summary>Continuous detection: for small bodies that are fast enough to pass through a wall within a step.</summary>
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
            if (!value) WakeUp();
        }
    }

    public bool IsAsleep => IsInWorld && !rigid!.IsActive;

    /// <summary>Of the centre of mass, in m/s. Setting it acts at once.</summary>
    public Vector3 Velocity
    {
        get => IsInWorld ? rigid!.Velocity.ToVector() : velocity;
        set
        {
            if (!IsInWorld) velocity = value;
            else rigid!.Velocity = value.ToJitter();
        }
    }

    /// <summary>Radians a second about the axes of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => IsInWorld ? rigid!.AngularVelocity.ToVector() : spin;
        set
        {
            if (!IsInWorld) spin = value;
            else rigid!.AngularVelocity = value.ToJitter();
        }
    }

    /// <summary>How fast the body moves at a point of the world.</summary>
    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - WorldCentreOfMass);

    /// <summary>What it has touched in the last step; stays as it is until the next one. The list and its entries are reused.</summary>
    public IReadOnlyList<Contact> TouchingNow => Touching;

    public void WakeUp()
    {
        if (IsInWorld && !rigid!.IsActive) rigid.SetActivationState(true);
    }

    public void Sleep()
    {
        if (IsInWorld) rigid!.SetActivationState(false);
    }

    internal readonly List<Contact> Touching = [];

    internal bool IsInWorld { get; private set; }

    internal RigidBody? Rigid => rigid;

    /// <summary>All links that hold it, from either side.</summary>
    internal readonly List<BodyLink> Links = [];

    /// <summary>Directly, or through a third body.</summary>
    internal bool IsLinkedWith(PhysicsBody other)
    {
        if (Links.Count == 0 || other.Links.Count == 0) return false;
        foreach (var link in Links)
        {
            if (!link.IsOn || link.OtherSide(this) is not { } side) continue;
            if (ReferenceEquals(side, other)) return true;
            foreach (var next in side.Links)
                if (next.IsOn && ReferenceEquals(next.OtherSide(side), other)) return true;
        }
        return false;
    }

    /// <summary>At the beginning of the last step. Within it, continuous detection slows bodies down before they touch.</summary>
    internal Vector3 VelocityBefore { get; private set; }

    internal void PrepareStep()
    {
        RefreshMass();
        VelocityBefore = Velocity;
    }

    internal void ForgetContacts()
    {
        if (rigid is null) return;
        PhysicsWorld.WakeNeighbours(rigid);
        WakeUp();
    }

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
        foreach (var link in Links) link.Refresh();
    }

    private protected override void WhenDeactivated()
    {
        IsInWorld = false;
        SceneObject.OwnPlacement.Moved -= whenMoved;
        PhysicsWorld.Remove(this);
        foreach (var link in Links) link.Refresh();
        for (int i = colliders.Count - 1; i >= 0; i--) colliders[i].Rebuild();
        Touching.Clear();
        ClearForces();
        if (!PhysicsWorld.IsRunning) return;
        rigid!.MotionType = MotionType.Static;
        PhysicsWorld.WakeNeighbours(rigid);
        foreach (var body in GetComponentsInChildren<PhysicsBody>()) body.RefreshOrder();
    }

    private protected override void WhenRemoved()
    {
        foreach (var link in Links) link.Drop();
        if (rigid is not null) PhysicsWorld.RemoveBody(rigid);
        rigid = null;
    }

    protected internal override void OnParentChanged() => RefreshOrder();

    // Colliders that woke before this body have entered the world on their own.
    private void TakeOver()
    {
        foreach (var collider in GetComponentsInChildren<Collider>()) collider.Rebuild();
        foreach (var body in GetComponentsInChildren<PhysicsBody>()) body.RefreshOrder();
    }

    internal RigidBody TakeShape(Collider collider)
    {
        colliders.Add(collider);
        SetShapePose(collider);
        rigid!.AddShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        isMassStale = true;
        WakeUp();
        return rigid;
    }

    internal void TakeZone(Collider collider) => colliders.Add(collider);

    internal void Release(Collider collider)
    {
        colliders.Remove(collider);
        if (collider.Shape is null || !PhysicsWorld.IsRunning) return;
        PhysicsWorld.WakeNeighbours(rigid!);
        rigid!.RemoveShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        isMassStale = true;
    }

    /// <summary>A collider has moved within the body.</summary>
    internal void PlaceShape(Collider collider)
    {
        SetShapePose(collider);
        PhysicsWorld.World.DynamicTree.Update(collider.Shape!);
        WakeUp();
    }

    /// <summary>Works out what has changed with colliders and settings.</summary>
    internal void RefreshMass()
    {
        if (!isMassStale || !IsInWorld) return;
        isMassStale = false;

        // Of all shapes together, in the space of the object.
        float volume = 0f;
        Vector3 sum = Vector3.Zero;
        foreach (var collider in colliders)
            if (collider.Shape is { } shape)
            {
                volume += shape.Mass.Volume;
                sum += PointOfShape(collider, shape.Mass.Centre) * shape.Mass.Volume;
            }
        Vector3 newCentre = hasOwnCentre ? centre : volume > 0f ? sum / volume : Vector3.Zero;
        MoveCentre(newCentre);

        if (hasOwnInertia)
        {
            rigid!.SetMassInertia(JSymmetricMatrix.CreateScale(inertia.X, inertia.Y, inertia.Z), mass, false);
            return;
        }
        var total = volume > 0f ? JSymmetricMatrix.Zero : JSymmetricMatrix.Identity;
        foreach (var collider in colliders)
            if (collider.Shape is { } shape)
            {
                JVector offset = (PointOfShape(collider, shape.Mass.Centre) - centre).ToJitter();
                float square = offset.LengthSquared();
                var turn = JMatrix.CreateFromQuaternion(collider.PoseOn(this).Rotation.ToJitter());
                total += JSymmetricMatrix.Transform(shape.Mass.Inertia, turn)
                    + (JSymmetricMatrix.CreateScale(square, square, square) - JSymmetricMatrix.Outer(offset)) * shape.Mass.Volume;
            }
        total *= volume > 0f ? mass / volume : mass;
        inertia = new Vector3(total.M11, total.M22, total.M33);
        rigid!.SetMassInertia(total, mass, false);
    }

    private Vector3 PointOfShape(Collider collider, Vector3 point)
    {
        var (position, rotation) = collider.PoseOn(this);
        return position + rotation.Rotate(point);
    }

    // The library's body sits at the centre of mass; all shapes and links are placed from there.
    private void MoveCentre(Vector3 newCentre)
    {
        if (newCentre == centre) return;
        centre = newCentre;
        if (!IsInWorld) return;
        PlaceRigid();
        foreach (var collider in colliders)
            if (collider.Shape is not null) PlaceShape(collider);
        foreach (var link in Links) link.PlaceAnchors();
    }

    private void SetShapePose(Collider collider)
    {
        var (position, rotation) = collider.PoseOn(this);
        collider.Shape!.SetPose(position - centre, rotation);
    }

    private void ApplySettings()
    {
        if (rigid is null || !IsInWorld) return;
        rigid.Damping = (Numbers.Clamp01(drag * Clock.StepLength), Numbers.Clamp01(angularDrag * Clock.StepLength));
        rigid.AffectedByGravity = hasGravity;
        rigid.EnableCcd = isContinuous;
        rigid.AllowedMotion = (MotionAxes)((int)MotionAxes.All & ~(int)frozen); // the same bits
        rigid.DeactivationTime = maySleep ? TimeSpan.FromSeconds(1) : TimeSpan.MaxValue;
    }
}
