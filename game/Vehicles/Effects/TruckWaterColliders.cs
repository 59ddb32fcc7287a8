using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The parts of a truck that meet water, and where on its body it splashes. Directions are those in which the water
/// flows past.
/// </summary>
public class TruckWaterColliders : Entity
{
    public enum Face
    {
        Front,
        Back,
        Left,
        Right,
    }

    /// <summary>How loud the water is, by the speed from 0 to 1.</summary>
    public KeyCurve audioSpeedCurve = null!;

    /// <summary>Only serves to measure the body.</summary>
    public BoxCollider body = null!;

    public TruckWheelPushCollider frontLeft = null!,
        frontRight = null!,
        rearLeft = null!,
        rearRight = null!;

    /// <summary>Feels water where the wheels may not reach it.</summary>
    public TruckHullPushCollider hull = null!;

    private Placement bodyTransform = null!;

    /// <summary>The colliders of the wheels, in the order of the wheels.</summary>
    public TruckWheelPushCollider[] Colliders { get; private set; } = [];

    protected override void OnCreated() =>
        (Colliders, bodyTransform) = ([frontLeft, frontRight, rearLeft, rearRight], body.Placement);

    public void SetBounds(Bounds bounds)
    {
        (body.Center, body.Size) = (bounds.Center, bounds.Size);
        hull.Setup(bounds);
    }

    public void OnRespawn()
    {
        foreach (var collider in Colliders)
            collider.OnRespawn();
        hull.OnRespawn();
    }

    /// <summary>The middle of the side that the water comes at.</summary>
    public void GetFrontPosition(Vector3 direction, out Vector3 position, out Quaternion rotation, out Face face)
    {
        Vector3 forward = NearestDirection(direction);
        face = GetFace(forward);
        rotation = Rotations.Look(forward, bodyTransform.Up);
        position =
            bodyTransform.Position
            - GetDirection(face) * ((face is Face.Front or Face.Back ? body.Size.Z : body.Size.X) / 2f);
    }

    /// <param name="side">-1 or 1.</param>
    public Vector3 GetSidePosition(Face face, Vector3 frontPosition, int side) =>
        frontPosition - Vector3.Cross(GetDirection(face), bodyTransform.Up) * side;

    public bool IsSplashFrontActive(Vector3 velocity, bool frontActive, bool rearActive)
    {
        if (velocity.Length() < 1f)
            return false;
        Vector3 nearest = NearestDirection(-velocity);
        return Vectors.Same(nearest, bodyTransform.Forward)
            ? frontActive
            : !Vectors.Same(nearest, -bodyTransform.Forward) || rearActive;
    }

    private Vector3 NearestDirection(Vector3 direction)
    {
        float along = -Vector3.Dot(transform.Forward, direction),
            across = -Vector3.Dot(transform.Right, direction);
        return MathF.Abs(along) > MathF.Abs(across)
            ? -transform.Forward * Numbers.Sign(along)
            : -transform.Right * Numbers.Sign(across);
    }

    private Face GetFace(Vector3 direction)
    {
        foreach (var face in (ReadOnlySpan<Face>)[Face.Back, Face.Left, Face.Right])
            if (Vectors.Same(direction, GetDirection(face)))
                return face;
        return Face.Front;
    }

    private Vector3 GetDirection(Face face) =>
        face switch
        {
            Face.Back => -bodyTransform.Forward,
            Face.Left => -bodyTransform.Right,
            Face.Right => bodyTransform.Right,
            _ => bodyTransform.Forward,
        };
}
