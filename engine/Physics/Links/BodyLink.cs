using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// Ties the body of its object to another one, or to the world. Linked bodies don't touch each other, nor do those
/// linked to the same third one. A link that tears calls OnJointTorn on its object and is destroyed.
/// </summary>
public abstract class BodyLink : Component
{
    // The library's own values are made for bodies of 1 kg: trucks would sag by metres.
    private protected const float Bias = 0.5f,
        LimitBias = 0.2f;

    [Stored]
    private PhysicsBody? connectedBody;

    [Stored]
    private Vector3 anchor,
        connectedAnchor;

    [Stored]
    private bool hasConnectedAnchor; // otherwise it follows from where the bodies are when they are linked

    private readonly List<Constraint> parts = [];
    private JVector pull,
        twist; // impulses of the present step
    private bool isPlaceStale,
        isConnectedAnchorKnown;

    /// <summary>The other body; null ties this one to the world.</summary>
    public PhysicsBody? ConnectedBody
    {
        get => connectedBody;
        set
        {
            if (connectedBody == value)
                return;
            Leave();
            connectedBody = value;
            isConnectedAnchorKnown = hasConnectedAnchor;
            if (ActiveAndEnabled)
                Join();
        }
    }

    /// <summary>Where the link holds this body, in its object's space.</summary>
    public Vector3 Anchor
    {
        get => anchor;
        set
        {
            anchor = value;
            isPlaceStale = true;
            isConnectedAnchorKnown = hasConnectedAnchor;
        }
    }

    /// <summary>
    /// Where the link holds the other body, in that object's space; at the same place in the world unless it is set.
    /// </summary>
    public Vector3 ConnectedAnchor
    {
        get => connectedAnchor;
        set
        {
            connectedAnchor = value;
            hasConnectedAnchor = isConnectedAnchorKnown = isPlaceStale = true;
        }
    }

    /// <summary>The link tears when it must hold more newtons than this.</summary>
    [field: Stored]
    public float BreakForce { get; set; } = float.PositiveInfinity;

    /// <summary>The link tears when it must hold more torque than this, in newton metres.</summary>
    [field: Stored]
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    internal PhysicsBody? Body { get; private set; }

    /// <summary>Whether both sides take part in the world.</summary>
    internal bool IsOn { get; private set; }

    internal PhysicsBody? OtherSide(PhysicsBody side) => ReferenceEquals(side, Body) ? connectedBody : Body;

    private protected RigidBody Own => Body!.Rigid!;
    private protected RigidBody Other => connectedBody is { } body ? body.Rigid! : PhysicsWorld.World.NullBody;
    private protected Vector3 OwnPoint => Body!.TruePoint(anchor);
    private protected Vector3 OtherPoint =>
        connectedBody is { } body ? body.TruePoint(connectedAnchor) : connectedAnchor;

    /// <summary>Makes the library's constraints; the way the bodies lie now counts as straight.</summary>
    private protected abstract void Make();

    /// <summary>Moves the constraints to the current anchors.</summary>
    private protected abstract void Place();

    /// <summary>What the link has done in a part of the step, as impulses.</summary>
    private protected abstract (JVector Pull, JVector Twist) Impulses { get; }

    private protected override void WhenActivated() => Join();

    private protected override void WhenDeactivated() => Refresh();

    private protected override void WhenRemoved() => Leave();

    /// <summary>Switches the link on or off, after a change on one of its sides.</summary>
    internal void Refresh()
    {
        bool on = ActiveAndEnabled && Body is { IsInWorld: true } && (connectedBody is null || connectedBody.IsInWorld);
        if (on == IsOn)
            return;
        IsOn = on;
        if (on)
            PhysicsWorld.Links.Add(this);
        else
            PhysicsWorld.Links.Remove(this);
        // Switched off and not removed, the constraints remember which way is straight.
        foreach (var part in parts)
            part.IsEnabled = on;
        WakeSides();
    }

    /// <summary>Applies what has been asked for since the last step.</summary>
    internal void PrepareStep()
    {
        (pull, twist) = (JVector.Zero, JVector.Zero);
        if (parts.Count > 0 && !isPlaceStale)
            return;
        if (!hasConnectedAnchor && !isConnectedAnchorKnown)
            connectedAnchor = connectedBody is { } body ? body.TrueInversePoint(OwnPoint) : OwnPoint;
        isConnectedAnchorKnown = true;
        if (parts.Count == 0)
        {
            Make();
            WakeSides();
        }
        Place();
        isPlaceStale = false;
    }

    /// <summary>Called before each part of a step, as <see cref="AfterPart"/> is after it.</summary>
    internal virtual void BeforePart(float seconds) { }

    internal void AfterPart()
    {
        var (newPull, newTwist) = Impulses;
        (pull, twist) = (pull + newPull, twist + newTwist);
    }

    /// <summary>Called after a step. Returns the force that tore the link, or 0.</summary>
    internal virtual float FinishStep()
    {
        float force = pull.Length() / Clock.StepLength,
            torque = twist.Length() / Clock.StepLength;
        return force > BreakForce || torque > BreakTorque ? MathF.Max(force, float.Epsilon) : 0f;
    }

    /// <summary>
    /// Called when a body's centre of mass has moved, and with it everything that is measured from there.
    /// </summary>
    internal void PlaceAnchors() => isPlaceStale = true;

    /// <summary>Removes the constraints, which are made again if the link is still on.</summary>
    internal void Drop()
    {
        foreach (var part in parts)
            if (part.IsValid && PhysicsWorld.IsRunning)
                PhysicsWorld.World.Remove(part);
        parts.Clear();
    }

    private protected T Add<T>(RigidBody first, RigidBody second)
        where T : Constraint, new()
    {
        var part = PhysicsWorld.World.CreateConstraint<T>(first, second);
        parts.Add(part);
        return part;
    }

    private void Join()
    {
        Body = GetComponent<PhysicsBody>()
            ?? throw new InvalidOperationException($"The link on \"{Name}\" needs a physics body on the same object.");
        if (!Body.Links.Contains(this))
            Body.Links.Add(this);
        if (connectedBody is not null && !connectedBody.Links.Contains(this))
            connectedBody.Links.Add(this);
        Refresh();
    }

    private void Leave()
    {
        if (IsOn)
            PhysicsWorld.Links.Remove(this);
        IsOn = false;
        Drop();
        if (Body is null)
            return;
        WakeSides();
        Body.Links.Remove(this);
        connectedBody?.Links.Remove(this);
    }

    // Their contacts may be wrong from now on, one way or the other.
    private void WakeSides()
    {
        if (!PhysicsWorld.IsRunning)
            return;
        Body?.ForgetContacts();
        connectedBody?.ForgetContacts();
    }
}
