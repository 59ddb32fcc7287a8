using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Notices when the player's truck can't go on, and knows what would help. It also remembers where the truck got stuck:
/// one that is stuck there again has to be put down further away.
/// </summary>
/// <param name="hasCourse">Whether a respawn takes the truck back to a course.</param>
internal sealed class StuckWatch(VehicleTruck truck, bool hasCourse)
{
    /// <summary>Metres within which the truck is still at the same place.</summary>
    public const float SamePlace = 12f;

    /// <summary>Metres that each further respawn at the same place leads away from it.</summary>
    public const float FurtherEachTime = 9f;

    private const float PushingPedal = 0.5f;
    private const float StandstillTime = 0.5f, // seconds
        StandstillRoom = 1f; // metres
    private const float CreepingRoom = 4f; // metres; a stuck truck may creep along a fence as it is steered
    private const float StandstillTurn = 0.97f,
        StandstillTilt = 0.8f,
        LyingOver = 0.5f; // cosines of angles
    private const float StuckTime = 0.8f; // seconds; a truck that is free has moved on by then

    private static readonly LanguageKey backOnWheels = new("controls_respawn"),
        backOnCourse = new("controls_back_on_course"),
        turnRound = new("controls_turn_round");

    private (Vector3 Place, Vector3 Heading, Vector3 Up, float Since) standstill;
    private Vector3 putDownAt;
    private bool isStuckAgain; // since the last respawn
    private int attempts;

    /// <summary>All hints that <see cref="Help"/> may be.</summary>
    public static LanguageKey[] Hints { get; } = [backOnWheels, backOnCourse, turnRound];

    /// <summary>Whether the truck stands still while it could be driven.</summary>
    public bool IsStranded { get; private set; }

    /// <summary>What the player can do about it; null if the truck isn't stuck, or has lost its wheels.</summary>
    public LanguageKey? Help { get; private set; }

    /// <summary>The seconds since there has been something to do about it.</summary>
    public float HelplessFor { get; private set; }

    /// <summary>Where help was first needed, and how far along the course.</summary>
    public (Vector3 Place, Vector3 Heading, float Progress) Trouble { get; private set; }

    /// <summary>Metres that the truck has to be put away from there.</summary>
    public float Setback => attempts * FurtherEachTime;

    /// <summary>Whether something ahead of the truck holds it, so that it has to turn round.</summary>
    public bool MustTurnRound => Help == turnRound;

    /// <summary>Whether the truck hasn't got away from the place of its last respawn.</summary>
    public bool IsStillThere { get; private set; }

    private bool IsStuck => HelplessFor > StuckTime;

    /// <summary>To be called in each frame.</summary>
    /// <param name="isDriven">Whether the truck obeys the player, and the run goes on.</param>
    public void Update(bool isDriven)
    {
        IsStranded = isDriven && StandsStill();
        // A stuck truck stays so when the player lets go of the pedal.
        Help = IsStranded && truck.CanDriveOn ? FindHelp() ?? (IsStuck ? Help : null) : null;
        HelplessFor = Help is null ? 0f : HelplessFor + Clock.Delta;

        Vector3 place = truck.Placement.Position;
        IsStillThere &=
            Vector3.Distance(place, putDownAt) < SamePlace || Vector3.Distance(place, Trouble.Place) < SamePlace;
        isStuckAgain = IsStillThere && (isStuckAgain || IsStuck);
    }

    /// <summary>
    /// Called before a respawn. A truck that is stuck again before it has got away from its last respawn is still in
    /// the same trouble, and is put further away each time. All others stay where they are.
    /// </summary>
    /// <param name="progress">How far the truck is along its course, if it has one.</param>
    public void BeginRespawn(float progress = 0f)
    {
        Placement place = truck.Placement;
        bool isSame = isStuckAgain || (IsStillThere && place.Up.Y < LyingOver);
        attempts = isSame ? attempts + 1 : 0;
        if (!isSame)
            Trouble = (place.Position, place.Forward, progress);
    }

    /// <summary>Called after a respawn.</summary>
    public void EndRespawn()
    {
        putDownAt = truck.Placement.Position;
        (IsStillThere, isStuckAgain) = (true, false);
        Help = null;
        HelplessFor = 0f;
    }

    // A stuck truck may well shake, so its speed doesn't tell. Nor does it get away by turning on the spot when it is
    // steered.
    private bool StandsStill()
    {
        var (place, heading, up) = (truck.Placement.Position, truck.Placement.Forward, truck.Placement.Up);
        bool turns = !IsStuck && Vector3.Dot(heading, standstill.Heading) < StandstillTurn;
        if (
            turns
            || Vector3.Dot(up, standstill.Up) < StandstillTilt
            || Vector3.Distance(place, standstill.Place) > (IsStuck ? CreepingRoom : StandstillRoom)
        )
            standstill = (place, heading, up, Clock.Time);
        return Clock.Time - standstill.Since >= StandstillTime;
    }

    // The help for a truck that goes nowhere: on its side, on its roof, with all wheels off the ground, or with its
    // nose against a wall.
    private LanguageKey? FindHelp()
    {
        if (truck.Placement.Up.Y < LyingOver || !truck.GetOnGround())
            return backOnWheels;
        return truck.Controls.Accelerator <= PushingPedal ? null
            : hasCourse ? backOnCourse
            : turnRound;
    }
}
