using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>What drivers and rules need to know at one sample of a racing line. Two of them are equal only when they are the same.</summary>
public class InterpolatedPoint(Vector3 position, Vector3 forward, float interpolation, int prevNodeID, int nextNodeID, float lookAhead,
    float targetSpeed, float worldHeight, Vector3 groundNormal, bool insideJump, bool respawnable)
{
    /// <summary>Opponents ease off before they reach the target speed, so lines ask for so much more than a good driver does.</summary>
    public const float Urge = 1.12f;

    /// <summary>At height 0; the ground lies at <see cref="WorldHeight"/>.</summary>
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

    /// <summary>What a good driver does here, in metres a second.</summary>
    public float GoodSpeed => targetSpeed / 3.6f / Urge;

    public float WorldHeight => worldHeight;
    public Vector3 GroundNormal => groundNormal;
    public bool InsideJump => insideJump;
    public bool Respawnable { get; internal set; } = respawnable;

    public static implicit operator Vector3(InterpolatedPoint point) => point.Position;
}
