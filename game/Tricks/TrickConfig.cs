namespace JUXFramework;

/// <summary>
/// When each trick counts and what it is worth. Remote config can change it for a game that is already out. Times are
/// in seconds, lengths in metres, angles in degrees and angular velocities in radians a second. Tricks read it when
/// they are made.
/// </summary>
public class TrickConfig : Config
{
    // Trucks fall fast, so a good jump lasts less than a second and hardly rises above its lip.
    public float AirMinTime = 0.3f,
        AirMinDistance = 4.5f,
        AirMinHeight = 0f;
    public int AirInitialScore = 500,
        AirScoreModifier = 10;

    // At the "perfect" angle a wheelie pays nothing more, so it is the lowest that counts: the higher the nose, the
    // better.
    public float WheelieMinVelocity = 3f,
        WheelieMinTime = 0.3f,
        WheelieMaxAirTime = 0.15f;
    public int WheelieInitialScore = 500;
    public float WheelieAngleModifier = 0.5f,
        WheelieScoreModifier = 30f;
    public float WheelieMinAngle = 16f,
        WheelieMaxAngle = 90f,
        WheeliePerfectAngle = 16f,
        WheelieMinDistance = 2.5f;

    public float SkyWheelieDelay = 0.3f;
    public int SkyWheelieInitialScore = 500;
    public float SkyWheelieInitialDistance = 0.5f,
        SkyWheelieScoreModifier = 10f,
        SkyWheelieHeightDifferential = 2f;
    public float SkyWheelieMinAngle = 50f,
        SkyWheelieMaxAngle = 110f,
        SkyWheelieMinDeactivationAngle = 30f,
        SkyWheelieMaxDeactivationAngle = 110f;
    public float SkyWheeliePerfectAngle = 70f,
        SkyWheelieAngleModifier = 0.5f;

    // Long springs take their time to throw the nose up again.
    public float SlapWheelieDelay = 0.1f;
    public int SlapWheelieInitialScore = 500;
    public float SlapWheelieScoreModifier = 30f,
        SlapWheelieAngleModifier = 0.5f,
        SlapWheelieHeightDifferential = 0.5f;
    public float SlapWheelieMinAirTime = 0.2f,
        SlapWheelieMaxGroundTime = 2f;
    public float SlapWheelieMinAngle = 10f,
        SlapWheelieMaxAngle = 90f,
        SlapWheeliePerfectAngle = 10f;
    public float SlapWheelieMaxGroundHitDelay = 0.1f,
        SlapWheelieMaxKickbackDelay = 1.5f,
        SlapWheelieMinDistance = 3f;

    public float MonoDelay = 0.3f;
    public int MonoInitialScore = 500;
    public float MonoScoreModifier = 10f,
        MonoHeightDifferential = 0.3f;

    public float SideDelay = 0.1f,
        SideMinDistance = 4.5f;
    public int SideInitialScore = 500;
    public float SideScoreModifier = 10f,
        SideHeightDifferential = 0.5f;

    // Rocking to and fro in a pit starts a new run each time, so each of them opens with less than the one before.
    public int MudInitialVelocityMultiplier = 100,
        MudInitialScore = 500;
    public float MudScoreModifier = 10f,
        MudMinDistance = 0.9f;
    public float MudTriggerSpeed = 2f,
        MudWaterTriggerSpeed = 2f,
        MudMaintainSpeed = 0.3f,
        MudMinTime = 0.5f,
        MudInterPatchSustainTime = 2f,
        MudRunsToHalf = 4f;

    // One pass through a pit or a pond changes little.
    public float GettingDirtyMinMudDelta = 0.03f,
        GettingDirtyCoverageMultiplier = 10000f;
    public float CarWashMinMudDelta = 0.01f,
        CarWashCoverageMultiplier = 10000f,
        CarWashInitialVelocityMultiplier = 100f;

    // Full lock and full throttle are all it takes, so circling for a whole run must not win: each turn pays less than
    // the one before, and half after so many.
    public float DonutDelay = 1f;
    public int DonutInitialScore = 500;
    public float DonutCancelDelay = 0.5f,
        DonutScoreModifier = 500f,
        DonutMinVelocity = 4f,
        DonutMaxVelocity = 12f;
    public float DonutMinAngularVelocity = 1.5f,
        DonutMaxAngularVelocity = 3.5f,
        DonutMinRotations = 0.75f,
        DonutMaxRotations = 10f,
        DonutTurnsToHalf = 3f;

    public float DragDelay = 0.5f;
    public int DragInitialScore = 500;
    public float DragScoreModifier = 10f,
        DragMinVelocity = 10f,
        DragMinAngularVelocity = 0.5f;

    // Somebody who holds a direction and lets go of it now and then drifts all the time, so each drift opens with less
    // than the one before.
    public float DriftDelay = 0.5f;
    public int DriftInitialScore = 500;
    public float DriftScoreModifier = 10f,
        DriftMinVelocity = 7f,
        DriftMinDistance = 4f,
        DriftMinSlip = 2.5f,
        DriftsToHalf = 2f;

    public int BackFlipInitialScore = 500;
    public float BackFlipScoreModifier = 10f,
        BackFlipMaxDeviation = 0.25f,
        BackFlipPreActivationAngle = 70f,
        BackFlipActivationAngle = 260f;

    // After a high jump trucks turn over slowly, and must come round within this time.
    public float BackFlipTrackingTime = 2.2f,
        BackflipPreAxleTime = 0.2f,
        BackflipPostAxleTime = 0.2f,
        BackFlipGroundedTime = 1f;
}
