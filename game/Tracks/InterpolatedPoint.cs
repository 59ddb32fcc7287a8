using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// What drivers and rules need to know at one sample of a racing line. Two samples are only equal if they are the same
/// object.
/// </summary>
public class InterpolatedPoint(
    Vector3 position,
    Vector3 forward,
    float interpolation,
    int prevNodeID,
    int nextNodeID,
    float lookAhead,
    float targetSpeed,
    float worldHeight,
    Vector3 groundNormal,
    bool insideJump,
    bool respawnable
)
{
    /// <summary>
    /// Opponents ease off before they reach the target speed, so lines ask for this many times a good driver's speed.
    /// </summary>
    public const float Urge = 1.12f;

    /// <summary>The place at height 0. The ground lies at <see cref="WorldHeight"/>.</summary>
    public Vector3 Position => position;

    /// <summary>About as long as the way to the next sample.</summary>
    public Vector3 Forward => forward;

    /// <summary>How far it is from the node before to the next one, 0..1.</summary>
    public float Interpolation { get; } = Numbers.Clamp01(interpolation);

    public int PrevNodeID => prevNodeID;
    public int NextNodeID => nextNodeID;
    public float LookAhead => lookAhead;

    /// <summary>In kilometres an hour.</summary>
    public float TargetSpeed => targetSpeed;

    /// <summary>The speed of a good driver here, in metres a second.</summary>
    public float GoodSpeed => targetSpeed / 3.6f / Urge;

    public float WorldHeight => worldHeight;
    public Vector3 GroundNormal => groundNormal;
    public bool InsideJump => insideJump;
    public bool Respawnable { get; internal set; } = respawnable;

    public static implicit operator Vector3(InterpolatedPoint point) => point.Position;
}
