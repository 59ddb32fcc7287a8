/*
 * Holds the camera a set distance behind its target while its yaw and height trail the target's.
 * OnSelect jumps straight into place and stores the yaw and target height that the first Update
 * measures movement against. Each Update picks a heading, eases both values with Trailing, and
 * lets FollowMaths build the place and lift it off the ground.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A chase camera without memory: stiff behind its target, and at once in front of it when it drives backwards.
/// </summary>
public class CameraFollowSimple(
    string name,
    Placement target,
    float height,
    float heightDamping,
    float rotationDamping,
    float distance
) : Cameras.Behaviour(name)
{
    private readonly PhysicsBody? body = target.GetComponent<PhysicsBody>();
    private float yaw,
        wantedYaw,
        lastTargetHeight;
    private bool reverse;

    /// <inheritdoc cref="CameraFollow.Frozen"/>
    public bool Frozen { get; set; }

    public override void OnSelect()
    {
        yaw = wantedYaw = FollowMaths.YawOf(target.Forward);
        lastTargetHeight = target.Position.Y;
        Position = FollowMaths.AboveGround(
            FollowMaths.Behind(target.Position, target.Position.Y + height, yaw, distance),
            height
        );
        LookAt(target);
    }

    public override void Update(float timeDeltaTime)
    {
        if (body.Exists())
        {
            float speed = body.Placement.InverseDirection(body.Velocity).Z;
            // Between -3 and 0 neither branch runs and the last state holds, so a target slowing
            // from -4 to -2 still counts as reversing and the view does not flicker near
            // standstill.
            if (MathF.Abs(body.AngularVelocity.Y) > 2f || speed > 0f)
                reverse = false; // spinning is not reversing
            else if (speed < -3f)
                reverse = true;
        }
        float lastYaw = wantedYaw,
            targetHeight = target.Position.Y,
            goal = targetHeight + height;
        wantedYaw = WantedYaw(reverse);
        // While frozen, the yaw is the bearing from the camera to the target. Storing it as the
        // wanted yaw too lets the easing resume from that bearing afterwards.
        if (Frozen)
            yaw = wantedYaw = FollowMaths.YawOf(target.Position - Position);
        else
            yaw =
                wantedYaw
                + new Trailing(rotationDamping, timeDeltaTime).After(
                    Numbers.DeltaAngle(wantedYaw, yaw),
                    Numbers.DeltaAngle(lastYaw, wantedYaw)
                );
        // Position.Y includes any lift the ground gave in the last frame, so the height eases on
        // from there.
        float wantedHeight =
            goal + new Trailing(heightDamping, timeDeltaTime).After(Position.Y - goal, targetHeight - lastTargetHeight);
        lastTargetHeight = targetHeight;
        Position = FollowMaths.AboveGround(FollowMaths.Behind(target.Position, wantedHeight, yaw, distance), height);
        LookAt(target);
    }

    /// <summary>The yaw that the camera should turn to, in degrees.</summary>
    protected virtual float WantedYaw(bool isReversing) =>
        FollowMaths.YawOf(isReversing ? -target.Forward : target.Forward);
}
