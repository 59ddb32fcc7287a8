using System;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Travels with the player's truck after the finish. It keeps to the side of the other lane, where there is no fence,
/// and passes a winner to look back at the one who comes second.
/// </summary>
internal sealed class FinishCamera : Cameras.Behaviour
{
    private const float Along = 9f,
        Across = 6f,
        Above = 3f,
        Glance = 3f,
        Radius = 0.45f; // metres
    private const float WallClearance = 2.5f;
    private const float RisesAtWalls = 0.9f; // metres for each metre that a wall takes from the distance
    private const float Damping = 1.6f,
        AsideDamping = 6f,
        TurnDamping = 9f; // aside first, so that it goes round the truck and not over it

    // Metres that the truck drives on before the camera leaves its track: until then it would brush the lights beside
    // the finish.
    private const float ClearOfLights = 9f,
        Swerve = 5f;

    // The camera stays behind a truck that comes second, and so passes the lights this much later.
    private const float Behind = 6f;

    /// <summary>The layers that must never come between a camera and its truck: ground, walls, heaps and fence.</summary>
    public static readonly int BlockingLayers = LayerTable.Mask(
        LayerTable.T4m,
        LayerTable.Default,
        LayerTable.Trees,
        ArenaFence.Layer
    );

    private readonly Placement player,
        opponent;
    private readonly Vector3 along,
        side,
        finish;
    private readonly float clearOfLights;
    private Vector3 offset;

    /// <param name="from">The position of the camera until now.</param>
    public FinishCamera(Placement player, Placement opponent, Vector3 from)
        : base("Finish Drag")
    {
        this.player = player;
        this.opponent = opponent;
        finish = player.Position;
        offset = from - finish;

        Vector3 ahead = Vectors.Normalise(player.Forward.RemoveY()),
            aside = Vector3.Cross(ahead, Vector3.UnitY);
        Vector3 toOpponent = opponent.Position - player.Position;
        bool isSecond = Vector3.Dot(toOpponent, ahead) > 0f;
        along = isSecond ? -ahead : ahead;
        clearOfLights = ClearOfLights + (isSecond ? Behind : 0f);
        side = aside * float.CopySign(1f, Vector3.Dot(toOpponent, aside));
    }

    public override void Update(float timeDeltaTime)
    {
        if (!player.Exists() || !opponent.Exists())
            return;
        // Near the fence at the end of the course there is no room ahead of the truck. There the camera goes beside it,
        // as far away.
        float room = RoomAhead();
        Vector3 wanted =
            along * room + side * MathF.Sqrt(Along * Along + Across * Across - room * room) + Vector3.UnitY * Above;
        float freedom = Numbers.Clamp01((Vector3.Distance(player.Position, finish) - clearOfLights) / Swerve);
        Vector3 missing = wanted - offset,
            aside = side * Vector3.Dot(missing, side);
        offset +=
            aside * Numbers.Clamp01(freedom * AsideDamping * timeDeltaTime)
            + (missing - aside) * Numbers.Clamp01(freedom * Damping * timeDeltaTime);
        offset -= along * MathF.Max(0f, Vector3.Dot(offset, along) - room); // at once, however fast the truck comes to the fence
        Vector3 inside = offset;
        KeepInside(player.Position, ref inside);
        Position = player.Position + inside;

        Vector3 aim = player.Position + Vectors.Normalise(opponent.Position - player.Position) * Glance;
        Rotation = Rotations.Slerp(Rotation, Rotations.Look(aim - Position), TurnDamping * timeDeltaTime);
        FieldOfView = Numbers.Lerp(FieldOfView, Event.DrivingLens, Damping * timeDeltaTime);
    }

    private float RoomAhead() =>
        PhysicsWorld.SphereCast(
            new Ray(player.Position, along),
            Radius,
            Along + WallClearance,
            out var wall,
            BlockingLayers
        )
            ? MathF.Max(0f, wall.Distance - WallClearance)
            : Along;

    /// <summary>Brings a camera nearer to its truck, and higher, where something stands between them.</summary>
    /// <returns>Whether something did.</returns>
    public static bool KeepInside(Vector3 truck, ref Vector3 offset)
    {
        float length = offset.Length();
        if (!PhysicsWorld.SphereCast(new Ray(truck, offset), Radius, length, out var wall, BlockingLayers))
            return false;
        offset = offset * (wall.Distance / length) + Vector3.UnitY * ((length - wall.Distance) * RisesAtWalls);
        return true;
    }
}
