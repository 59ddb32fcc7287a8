using System;
using System.Numerics;
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Rolls out behind the finish, and pulls the handbrake before it hits something.</summary>
public sealed class EndRace(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits, IVehicleStateInfo state)
    : ControlBase(truck, racingLine, traits, state)
{
    public const float THROTTLE_OFF_DELAY = 2f;

    private const float FeelerRadius = 1f,
        FeelerLength = 7f; // at least

    private const float Slowing = 5f; // what the handbrake surely does, in metres a second squared

    private static readonly int obstacles = ~LayerTable.Mask(
        LayerTable.T4m,
        LayerTable.Underbody,
        LayerTable.Destructable,
        LayerTable.DestructableIgnoreAxle,
        LayerTable.Axle,
        LayerTable.Dynamic,
        LayerTable.Rim,
        LayerTable.Push,
        LayerTable.IgnoreSelf
    );

    private bool hasDetectedObstacle;

    public override float GetScore() => state.completionTime == 0f ? 0f : float.MaxValue;

    protected override float CalculateAccelerator() =>
        hasDetectedObstacle || Clock.Time - state.completionTime > THROTTLE_OFF_DELAY ? 0f : state.previousThrottle;

    // The line ends soon behind the finish. A truck that went on steering for its last point would turn round there.
    protected override float CalculateSteering() =>
        state.currentProgress + state.closestNode.LookAhead < racingLine.Path.Length
            ? base.CalculateSteering()
            : SteerTowards(state.closestNode.Forward);

    protected override float CalculateHandbrake()
    {
        if (!hasDetectedObstacle && Speed > 0f)
        {
            // At the height of the bumper: the truck's own place is on the ground.
            Vector3 nose = truck.Placement.Point(
                new Vector3(0f, FeelerRadius * 1.5f, truck.GetChassisBounds().Extents.Z)
            );
            hasDetectedObstacle =
                PhysicsWorld.SphereCast(
                    new Ray(nose, body.Velocity),
                    FeelerRadius,
                    MathF.Max(FeelerLength, Speed * Speed / (2f * Slowing)),
                    out var hit,
                    obstacles
                ) && (hit.Body == null || hit.Collider.SceneObject.Layer is LayerTable.Vehicle or LayerTable.Guard);
        }
        return hasDetectedObstacle ? 1f : 0f;
    }
}
