using System;
using System.Numerics;

namespace EngineLayer;

// Where the body is, and where its object is shown. The two differ between steps, for interpolated bodies.
public sealed partial class PhysicsBody
{
    private const float SecondsToRest = 0.5f;
    private const float Hair = 0.0005f, // metres
        HairInTurns = 0.000125f; // about as far, at the ends of a truck

    private Action? whenMoved;
    private Vector3 position, // of the object after the last step
        lastPosition; // of the object after the step before
    private Quaternion rotation,
        lastRotation;
    private Vector3 partBegan; // where its centre of mass was before this part of a step
    private Vector3 restPosition; // where it stands, or last began to
    private Quaternion restRotation;
    private double stirredAt; // when this body, or one that is shown with it, last moved from there

    // The pose in which the object was last shown: as it was asked for, and as the placement has read since.
    private Vector3 askedPosition,
        shownPosition;
    private Quaternion askedRotation,
        shownRotation;

    private bool isListed; // among the bodies that code may have moved
    private bool isDragged; // a body above has moved the object

    /// <summary>How deep the object is in the tree, as a parent must be placed before its children.</summary>
    internal int Depth { get; private set; }

    /// <summary>The next body above, which takes this one's object along.</summary>
    internal PhysicsBody? Above { get; private set; }

    /// <summary>Whether the body is shown between steps, either itself or with a body above.</summary>
    internal bool IsBlended { get; private set; }

    // Without a speed of its own, a kinematic body goes where the body above takes its object.
    private bool RidesAlong =>
        isKinematic && Above is not null && Velocity == Vector3.Zero && AngularVelocity == Vector3.Zero;

    // The topmost body counts for all that are shown with it.
    private PhysicsBody Whole => Above is { IsBlended: true } ? Above.Whole : this;

    private bool IsAtRest => Clock.StepTime - Whole.stirredAt > SecondsToRest;

    internal void RefreshOrder()
    {
        if (!IsInWorld)
            return;
        Depth = 0;
        Above = null;
        for (var place = Placement.ParentPlacement; place is not null; place = place.ParentPlacement)
        {
            Depth++;
            if (Above is not null)
                continue;
            foreach (var component in place.Owner.Components)
                if (component is PhysicsBody { IsInWorld: true } body)
                    Above = body;
        }
        PhysicsWorld.Place(this);
    }

    /// <summary>Takes over a place that code has given the object.</summary>
    internal void Follow()
    {
        isListed = false;
        if (!IsInWorld)
            return;
        Vector3 newPosition = Placement.Position;
        Quaternion newRotation = Placement.Rotation;
        if (newPosition == shownPosition && newRotation == shownRotation)
            return;
        // Between steps the object is a little behind: what hasn't been touched keeps its true value.
        if (newPosition != shownPosition)
            position = newPosition;
        if (newRotation != shownRotation)
            rotation = newRotation;
        lastPosition = position;
        lastRotation = rotation;
        RememberShown(position, rotation);
        PlaceRigid();
    }

    internal void BeforePart()
    {
        if (MaxPushOutSpeed < float.MaxValue)
            partBegan = rigid!.Position.ToVector();
    }

    /// <summary>Limits how far the body was pushed, which is all of its movement beyond its own speed.</summary>
    internal void LimitPushOut(float seconds)
    {
        if (MaxPushOutSpeed == float.MaxValue || !rigid!.IsActive)
            return;
        Vector3 pushed = rigid.Position.ToVector() - partBegan - Velocity * seconds;
        float distance = pushed.Length(),
            most = MaxPushOutSpeed * seconds;
        if (distance > most)
            rigid.Data.Position -= (pushed * (1f - most / distance)).ToJitter();
    }

    /// <summary>Takes the new pose after a step, and moves the object there.</summary>
    internal void TakeStep()
    {
        lastPosition = position;
        lastRotation = rotation;
        if (RidesAlong)
        {
            if (isDragged)
                Follow();
            isDragged = false;
            return;
        }
        if (rigid!.IsActive)
        {
            rotation = rigid.Orientation.ToQuaternion();
            position = rigid.Position.ToVector() - rotation.Rotate(centre);
        }
        if (IsBlended)
            NoteRest();
        Show(position, rotation);
    }

    internal void ShowTrue()
    {
        if (IsBlended && !RidesAlong)
            Show(position, rotation);
    }

    internal void ShowBlended(float share)
    {
        IsBlended = Interpolate || Above is { IsBlended: true };
        if (!IsBlended || RidesAlong)
            return;
        Vector3 newPosition = lastPosition == position ? position : Vector3.Lerp(lastPosition, position, share);
        Quaternion newRotation = lastRotation == rotation ? rotation : Quaternion.Lerp(lastRotation, rotation, share);
        // A piece that has just been hung on a truck, or torn off it, seems to be at rest until the next step.
        if (IsAtRest && IsNearRest(newPosition, newRotation, 2f))
            Show(restPosition, restRotation);
        else
            Show(newPosition, newRotation);
    }

    /// <summary>The place of a point of the object after the last step, whatever is shown between steps.</summary>
    internal Vector3 TruePoint(Vector3 local) => position + rotation.Rotate(local * Placement.WorldScale);

    internal Vector3 TrueInversePoint(Vector3 world) =>
        Quaternion.Conjugate(rotation).Rotate(world - position) / Placement.WorldScale;

    // A truck never sleeps: it sways on its springs for seconds after it has been parked, and then creeps for ever.
    // Nobody sees that, but everything that hangs on it would move too. So once all its bodies have stayed within a
    // hair's breadth for half a second, they are shown at rest, until one of them has gone as far again.
    private void NoteRest()
    {
        if (IsNearRest(position, rotation, IsAtRest ? 2f : 1f))
            return;
        restPosition = position;
        restRotation = rotation;
        Whole.stirredAt = Clock.StepTime;
    }

    private bool IsNearRest(Vector3 place, Quaternion turn, float hairs) =>
        Vector3.Distance(place, restPosition) <= hairs * Hair && (turn - restRotation).Length() <= hairs * HairInTurns;

    private void StartPose()
    {
        position = Placement.Position;
        rotation = Quaternion.Normalize(Placement.Rotation);
        lastPosition = position;
        lastRotation = rotation;
        RememberShown(position, rotation);
        PlaceRigid();
        Placement.Moved += whenMoved ??= ListAsMoved;
        RefreshOrder();
    }

    private void Show(Vector3 newPosition, Quaternion newRotation)
    {
        if (!isDragged && newPosition == askedPosition && newRotation == askedRotation)
            return;
        int changes = Placement.Changes;
        PhysicsWorld.Placing = this;
        Placement.SetPose(newPosition, newRotation);
        PhysicsWorld.Placing = null;
        Placement.Changes = changes; // its colliders lie on it as before
        isDragged = false;
        RememberShown(newPosition, newRotation);
    }

    // Reading the placement also makes it report its next change.
    private void RememberShown(Vector3 newPosition, Quaternion newRotation)
    {
        askedPosition = newPosition;
        askedRotation = newRotation;
        shownPosition = Placement.Position;
        shownRotation = Placement.Rotation;
    }

    private void PlaceRigid()
    {
        Whole.stirredAt = Clock.StepTime;
        PhysicsWorld.Teleport(rigid!, position + rotation.Rotate(centre), rotation);
    }

    private void ListAsMoved()
    {
        if (PhysicsWorld.Placing is not null)
        {
            isDragged = !ReferenceEquals(PhysicsWorld.Placing, this);
            return;
        }
        if (isListed)
            return;
        isListed = true;
        PhysicsWorld.ListAsMoved(this);
    }
}
