using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A chase camera without memory: stiff behind its target, and at once in front of it when it drives backwards.</summary>
public class CameraFollowSimple(string name, Placement target, float height, float heightDamping, float rotationDamping, float distance)
    : Cameras.Behaviour(name)
{
    private readonly PhysicsBody? body = target.GetComponent<PhysicsBody>();
    private float yaw;
    private bool reverse;

    public override void OnSelect()
    {
        yaw = FollowMaths.YawOf(target.Forward);
        Position = FollowMaths.Behind(target.Position, target.Position.Y + height, yaw, distance);
        LookAt(target);
    }

    public override void Update(float timeDeltaTime)
    {
        if (body.Exists())
        {
            float speed = body.Placement.InverseDirection(body.Velocity).Z;
            if (MathF.Abs(body.AngularVelocity.Y) > 2f || speed > 0f) reverse = false; // spinning is not reversing
            else if (speed < -3f) reverse = true;
        }
        yaw = Numbers.LerpAngle(yaw, WantedYaw(reverse), rotationDamping * timeDeltaTime);
        float wantedHeight = Numbers.LerpFree(Position.Y, target.Position.Y + height, heightDamping * timeDeltaTime);
        Position = FollowMaths.AboveGround(FollowMaths.Behind(target.Position, wantedHeight, yaw, distance), height);
        LookAt(target);
    }

    /// <summary>The way that the camera should come to look, in degrees.</summary>
    protected virtual float WantedYaw(bool isReversing) => FollowMaths.YawOf(isReversing ? -target.Forward : target.Forward);
}
