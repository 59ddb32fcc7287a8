using System;
using System.Numerics;
using EngineLayer;
using FOZ;
using JUXFramework;

namespace VehicleStates;

/// <summary>
/// Steers for a point further along the line, and keeps most of the truck's distance to the side of it.
/// </summary>
public abstract class ControlBase(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : GameAIVehicleState(truck, racingLine, traits, state)
{
    private const float CENTERING_SPRING = 0.1f,
        Gravity = 9.8f;

    private readonly float TRACK_WIDTH_MULTIPLIER = 0.66f * traits.TrackWidthModifier,
        LOOKAHEAD_MODIFIER = traits.LookAheadModifier;

    /// <summary>Where the nose points, on the level.</summary>
    protected Vector3 Heading => truck.Placement.Forward.FlattenAndNormalize();

    protected float Speed => body.Velocity.Length();
    protected float LevelSpeed => body.Velocity.XZ().Length();

    protected override float CalculateBrake() => 0f;

    protected override float CalculateSteering() => CalculateSteeringInternal(state.closestNode.LookAhead);

    protected override float CalculateHandbrake() => 0f;

    protected override bool CalculateRespawn() => false;

    /// <summary>
    /// How far to look ahead: as far as the truck needs to stop, and at least as far as the line advises.
    /// </summary>
    protected float GetDistanceLookAhead() =>
        MathF.Max(
            LOOKAHEAD_MODIFIER * Speed * Speed / (2f * state.averageFrictionCoefficient * Gravity),
            state.closestNode.LookAhead
        );

    protected Vector3 PointAhead(float distance) => racingLine.Path.GetPointOnSpline(state.currentProgress + distance);

    /// <summary>1 for a point straight ahead of the truck, -1 for one straight behind.</summary>
    protected float AlignmentWith(Vector3 point) =>
        Vector3.Dot((point - truck.Placement.Position).FlattenAndNormalize(), Heading);

    protected float CalculateSteeringInternal(float lookAheadDistance) =>
        SteerTowards(
            PointAhead(lookAheadDistance) + GetTrackOffset() * (1f - CENTERING_SPRING) - truck.Placement.Position
        );

    protected float SteerTowards(Vector3 direction)
    {
        float lockInUse = maxSteeringLock * truck.axles.allWheels[0].steeringShare;
        return Numbers.Clamp(
            Vectors.AngleSigned(Heading, direction.FlattenAndNormalize(), Vector3.UnitY) / lockInUse,
            -1f,
            1f
        );
    }

    private Vector3 GetTrackOffset()
    {
        InterpolatedPoint point = state.closestNode;
        TrackNode before = racingLine.Nodes[point.PrevNodeID],
            after = racingLine.Nodes[point.NextNodeID];
        float width =
            Vectors.AngleSigned(point.Forward.FlattenAndNormalize(), Heading, Vector3.UnitY) > 0f
                ? Numbers.Lerp(before.rightDist, after.rightDist, point.Interpolation)
                : Numbers.Lerp(before.leftDist, after.leftDist, point.Interpolation);
        Vector3 offset = (truck.Placement.Position - state.closestPointOnLine).RemoveY();
        return Vectors.Normalise(offset) * MathF.Min(offset.Length(), width * TRACK_WIDTH_MULTIPLIER);
    }
}
