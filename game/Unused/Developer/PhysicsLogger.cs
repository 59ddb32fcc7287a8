/*
 * Logs contacts as they begin, and on each step compares the body's velocity with that of the step
 * before.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>For developers: logs what a body hits, and when it is jolted.</summary>
public class PhysicsLogger : Component
{
    /// <summary>
    /// The larger limit wins: at speed 2 a change must exceed 0.5, at speed 20 it must exceed 2.
    /// </summary>
    private const float LeastChange = 0.5f,
        LeastShare = 0.1f;

    public bool LogCollisions = true,
        LogVelocity = true;
    private Vector3 lastVelocity;
    private PhysicsBody? body;

    protected override void OnContactBegin(Contact contact)
    {
        if (LogCollisions)
            EngineLog.Log(
                $"{Name} collided with {contact.Other.Name}\n Contacts = {contact.Points.Count} Impulse = {contact.Impulse}"
            );
    }

    protected override void OnStep()
    {
        body ??= GetComponent<PhysicsBody>()!;
        Vector3 velocity = body.Velocity,
            change = velocity - lastVelocity;
        if (LogVelocity && change.Length() > MathF.Max(LeastChange, lastVelocity.Length() * LeastShare))
            EngineLog.Warning($"{Name} Velocity change: {change}\nVelocity: {velocity}");
        // Stored even while LogVelocity is off, so switching it on doesn't report a change against
        // an old velocity.
        lastVelocity = velocity;
    }
}
