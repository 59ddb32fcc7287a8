using System;
using System.Numerics;
using Jitter2.Dynamics;

namespace EngineLayer;

/// <summary>
/// A shape that can be hit. It belongs to the nearest body above it and moves with that; without one it is a fixed part
/// of the world. On the layer "NoClip" it is in no world at all and only answers <see cref="Raycast"/>.
/// </summary>
public abstract class Collider : Component
{
    internal const float ShortestSide = 0.01f;

    [Stored]
    private bool isTrigger;

    [Stored]
    private float friction = 0.6f;

    [Stored]
    private float bounce;

    private Action? whenMoved;
    private LocalPose chain; // all that lies between the body's object and this one, as it was last seen
    private int chainVersion; // of the placements in between
    private bool isListed; // among the colliders that may have moved

    /// <summary>The body it belongs to, while both take part in the world.</summary>
    public PhysicsBody? Body { get; private set; }

    /// <summary>Lets everything through and reports it with OnTriggerBegin and OnTriggerEnd.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value)
                return;
            isTrigger = value;
            Rebuild();
        }
    }

    /// <summary>
    /// 0 is ice, 1 sticks; two touching colliders use their geometric mean, so that on ice everything slides.
    /// </summary>
    public float Friction
    {
        get => friction;
        set => SetSurface(MathF.Max(0f, value), bounce);
    }

    /// <summary>0 doesn't bounce, 1 loses nothing; two touching colliders use their mean.</summary>
    public float Bounce
    {
        get => bounce;
        set => SetSurface(friction, Numbers.Clamp01(value));
    }

    /// <summary>The upright box around the shape, in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            if (!IsInWorld)
                Scale = Placement.WorldScale;
            var frame = Matrix4x4.CreateFromQuaternion(Placement.Rotation);
            frame.Translation = Placement.Position;
            return ShapeBounds.Transformed(frame);
        }
    }

    /// <summary>Casts a ray at this collider alone, wherever it is and on whatever layer.</summary>
    public bool Raycast(Ray ray, float length, out RayHit hit)
    {
        if (!IsInWorld)
            Scale = Placement.WorldScale;
        Vector3 position = Placement.Position;
        Quaternion rotation = Placement.Rotation,
            back = Quaternion.Conjugate(rotation);
        bool isHit = RaycastShape(
            back.Rotate(ray.Origin - position),
            back.Rotate(ray.Direction),
            length,
            out var found
        );
        hit = isHit ? new RayHit(ray, found.Distance, rotation.Rotate(found.Normal), this, found) : default;
        return isHit;
    }

    /// <summary>
    /// The library's body that holds the collider: that of its own body, or a fixed one. Null for triggers and outside
    /// the world.
    /// </summary>
    internal RigidBody? Rigid { get; private set; }

    /// <summary>The library's shape; null for triggers, and for meshes that are part of the fixed world.</summary>
    internal ColliderShape? Shape { get; private set; }

    internal TriggerZone? Zone { get; private set; }

    /// <summary>The number under which contacts name this collider.</summary>
    private protected virtual ulong ShapeId => Shape!.ShapeId;

    /// <summary>The layer that it is on in the world.</summary>
    internal int Layer { get; private set; }

    /// <summary>The scale that the present shape is made for.</summary>
    internal Vector3 Scale { get; private set; } = Vector3.One;

    /// <summary>
    /// What the last ray through the world found here; the query reads it when this collider turns out the nearest.
    /// </summary>
    internal SurfaceHit LastHit { get; set; }

    internal bool IsInWorld => Rigid is not null || Zone is not null;

    /// <summary>Whether the collider has a shape. Without one it waits outside the world.</summary>
    private protected virtual bool HasShape => true;

    /// <summary>The box around the shape, in the shape's space.</summary>
    private protected abstract Bounds ShapeBounds { get; }

    /// <summary>
    /// Casts a ray in the shape's space, which has the object's place and rotation; the scale is part of the shape.
    /// Back sides, and shapes the ray starts in, are not hit.
    /// </summary>
    internal abstract bool RaycastShape(Vector3 origin, Vector3 direction, float length, out SurfaceHit hit);

    internal abstract ColliderShape MakeShape();

    private protected override void WhenActivated() => Enter();

    private protected override void WhenDeactivated() => Leave();

    internal override void WhenLayerChanged() => Rebuild();

    protected internal override void OnParentChanged() => Rebuild();

    /// <summary>
    /// Takes the collider out of the world and puts it back as it is now, after a change of size, layer, parent or
    /// body.
    /// </summary>
    internal void Rebuild()
    {
        Leave();
        if (!ActiveAndEnabled)
            return;
        for (Placement? place = Placement; place is not null; place = place.ParentPlacement)
            if (place.Owner.IsMarked || !place.Owner.ActiveInTree)
                return; // about to leave the world together with an object above
        Enter();
    }

    /// <summary>Moves the collider to the object's new place.</summary>
    internal void Follow()
    {
        isListed = false;
        if (!IsInWorld)
            return;
        Vector3 position = Placement.Position; // reading it also makes the placement report its next change
        if (Placement.WorldScale != Scale)
            Rebuild();
        else if (Zone is not null)
            Zone.Place(position, Placement.Rotation);
        else if (Body is null)
            PlaceFixed(Rigid!, position, Placement.Rotation);
        else
        {
            var now = ReadChain(Body);
            if (now == chain)
                return;
            chain = now;
            Body.PlaceShape(this);
        }
    }

    /// <summary>Whether anything between the body's object and this one has been placed since the last time.</summary>
    internal bool HasMovedOnBody()
    {
        int version = 0;
        Placement end = Body!.SceneObject.OwnPlacement;
        for (
            Placement? place = SceneObject.OwnPlacement;
            place is not null && !ReferenceEquals(place, end);
            place = place.ParentPlacement
        )
            version += place.LocalVersion;
        if (version == chainVersion)
            return false;
        chainVersion = version;
        return true;
    }

    /// <summary>Where the collider's object is, in the space of the body's object without its scale.</summary>
    internal (Vector3 Position, Quaternion Rotation) PoseOn(PhysicsBody body)
    {
        Placement own = Placement,
            other = body.Placement;
        if (ReferenceEquals(own, other))
            return (Vector3.Zero, Quaternion.Identity);
        var back = Quaternion.Conjugate(other.Rotation);
        return (back.Rotate(own.Position - other.Position), Quaternion.Normalize(back * own.Rotation));
    }

    private protected virtual void EnterFixed(RigidBody rigid)
    {
        Shape = MakeShape();
        rigid.AddShape(Shape, MassInertiaUpdateMode.Preserve);
    }

    private protected virtual void PlaceFixed(RigidBody rigid, Vector3 position, Quaternion rotation) =>
        PhysicsWorld.Teleport(rigid, position, rotation);

    private protected virtual void LeaveFixed() { }

    private void Enter()
    {
        Layer = SceneObject.Layer;
        Scale = Placement.WorldScale;
        if (Layer == LayerTable.NoClip || !HasShape)
            return;
        Body = FindBody();
        if (isTrigger)
        {
            Zone = new TriggerZone(this, MakeShape());
            Body?.TakeZone(this);
            PhysicsWorld.Triggers.Add(Zone);
        }
        else if (Body is not null)
        {
            chain = ReadChain(Body);
            Shape = MakeShape();
            Rigid = Body.TakeShape(this);
            HasMovedOnBody();
            PhysicsWorld.AddOnBody(this);
        }
        else
        {
            Rigid = PhysicsWorld.MakeFixedBody(Placement.Position, Placement.Rotation);
            EnterFixed(Rigid);
        }
        if (Rigid is not null)
            PhysicsWorld.Register(ShapeId, this);
        if (Rigid is null || Body is null)
            Placement.Moved += whenMoved ??= ListAsMoved;
    }

    private void Leave()
    {
        SceneObject.OwnPlacement.Moved -= whenMoved;
        if (Rigid is not null)
            PhysicsWorld.Unregister(ShapeId);
        if (Rigid is not null && Body is not null)
            PhysicsWorld.RemoveOnBody(this);
        if (Zone is not null)
            PhysicsWorld.Triggers.Remove(Zone);
        if (Body is not null)
            Body.Release(this);
        else if (Rigid is not null)
        {
            LeaveFixed();
            PhysicsWorld.RemoveBody(Rigid);
        }
        Rigid = null;
        Shape = null;
        Zone = null;
        Body = null;
    }

    private PhysicsBody? FindBody()
    {
        for (Placement? place = Placement; place is not null; place = place.ParentPlacement)
            foreach (var component in place.Owner.Components)
                if (component is PhysicsBody { IsInWorld: true } body)
                    return body;
        return null;
    }

    private LocalPose ReadChain(PhysicsBody body)
    {
        var pose = new LocalPose(Vector3.Zero, Quaternion.Identity);
        Placement end = body.SceneObject.OwnPlacement;
        for (Placement place = Placement; !ReferenceEquals(place, end); place = place.ParentPlacement!)
            pose = new LocalPose(
                place.LocalPosition + place.LocalRotation.Rotate(pose.Position * place.LocalScale),
                place.LocalRotation * pose.Rotation
            );
        return pose;
    }

    private void ListAsMoved()
    {
        if (isListed)
            return;
        isListed = true;
        PhysicsWorld.ListAsMoved(this);
    }

    private void SetSurface(float newFriction, float newBounce)
    {
        (friction, bounce) = (newFriction, newBounce);
        if (Rigid is null)
            return;
        foreach (var arbiter in Rigid.Contacts)
            CollisionRules.SetSurface(arbiter);
    }

    private readonly record struct LocalPose(Vector3 Position, Quaternion Rotation);
}
