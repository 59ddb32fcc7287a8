using EngineLayer;
using FOZ.Stats;

namespace FOZ.Phases;

// What the truck does goes into the player's lifetime statistics, and towards achievements.
public abstract partial class Event : Stat.IInputController
{
    private const float NoFearSpeedFloor = 1.5f, // metres a second
        NoFearLimit = 1f; // seconds that a truck may be slower than that
    private const float TimeToSetOff = 3f; // seconds after the green light in which standing is no fear yet
    private const float MudCheckInterval = 2f; // seconds

    protected readonly Achievements achievements;
    protected readonly Statistics statistics;

    private readonly LevelController levelManager;
    private TrackedStatistics? trackedStatistics;
    private int conesToppled,
        coneCount;
    private bool didAccelerate,
        didBrake,
        didReset,
        hasSetOff,
        hasBraked;
    private float timeBelowSpeedFloor,
        timeSinceMudAchievementCheck;

    // The statistics ask the run, since a change of options replaces the controller. They ask once a frame, whereas a
    // press lasts one physics step: so it is kept until they have.
    bool Stat.IInputController.GetDidAccelerate() => didAccelerate;

    bool Stat.IInputController.GetDidBrake() => didBrake;

    bool Stat.IInputController.GetDidReset() => didReset;

    /// <summary>Whether the truck is being driven: neither paused, nor rolling out behind the finish.</summary>
    private bool IsOnItsWay => controller.IsEnabled && eventController.IsEnabled && Clock.Delta > 0f;

    public override void FixedUpdate()
    {
        if (!controller.IsEnabled)
            return;
        didAccelerate |= controller.GetDidAccelerate();
        didBrake |= controller.GetDidBrake();
        didReset |= controller.GetDidReset();
    }

    public override void LateUpdate()
    {
        didAccelerate = didBrake = false;
        didReset = didReset && !playerTruck.GetEnabled(); // just after a respawn nothing is counted, so the press that asked for it waits
    }

    /// <summary>Called when the truck's body has hit something.</summary>
    protected virtual void OnCollision() { }

    private void StatisticsSetup()
    {
        coneCount = SceneObject.FindAll<DestructableCone>().Length;
        trackedStatistics = new TrackedStatistics(playerTruck, GetStats(playerTruck, levelManager, this))
        {
            Enabled = true,
        };
    }

    private TrackedStatistics.StatBind[] GetStats(
        Tricks.IVehicleTarget target,
        Stat.IEnvironment environment,
        Stat.IInputController controller
    ) =>
        [
            new(new TimeInMud(target, environment, controller), (_, seconds) => OnMud(seconds)),
            new(new TimeInWater(target, environment, controller), (_, seconds) => statistics.AddTimeInWater(seconds)),
            new(new CaravansSmashed(target, environment, controller), (_, count) => OnCaravans((int)count)),
            new(new ConesToppled(target, environment, controller), (_, count) =>
                achievements.CheckTrafficManagement(conesToppled += (int)count, coneCount)
            ),
            new(new DistanceTravelled(target, environment, controller), (_, metres) => OnTravel(metres)),
            new(new Acceleration(target, environment, controller), (_, _) => statistics.AddAcceleration()),
            new(new Braking(target, environment, controller), (_, _) => OnBrake()),
            new(new AirTime(target, environment, controller), (_, metres) => statistics.AddAirDistance(metres)),
            new(new Resets(target, environment, controller), (_, _) => statistics.AddReset()),
            new(new WheelsLost(target, environment, controller), (total, count) =>
                OnWheelsLost((int)total, (int)count)
            ),
            new(new Stats.Damage(target, environment, controller), (pieces, _) => OnDamage((int)pieces)),
        ];

    private void OnMud(float seconds)
    {
        statistics.AddTimeInMud(seconds);
        if (Clock.RealTime - timeSinceMudAchievementCheck <= MudCheckInterval)
            return;
        timeSinceMudAchievementCheck = Clock.RealTime;
        achievements.CheckMudParty(playerTruck);
    }

    private void OnCaravans(int count)
    {
        for (int i = 0; i < count; i++)
            statistics.AddSmashedCaravan();
        achievements.CheckWreckingCrew(statistics.CaravansSmashed);
    }

    private void OnBrake()
    {
        statistics.AddBrake();
        hasBraked |= IsOnItsWay;
    }

    // Waiting for the lights doesn't count as fear, even where a truck could set off too early.
    private void OnTravel(float metres)
    {
        statistics.AddTravelDistance(metres);
        if (!IsOnItsWay)
            return;
        bool isCrawling = metres < NoFearSpeedFloor * Clock.Delta;
        hasSetOff |= !isCrawling || timer?.ElapsedTime > TimeToSetOff;
        if (hasSetOff && isCrawling)
            timeBelowSpeedFloor += Clock.Delta;
    }

    private void OnWheelsLost(int total, int count)
    {
        statistics.AddLostWheels(count);
        if (total == 4 && count > 0)
            achievements.UnlockLowRider();
    }

    private void OnDamage(int pieces)
    {
        OnCollision();
        achievements.CheckShattereredDreams(pieces);
    }

    private void OnStatisticsEndEvent()
    {
        if (trackedStatistics == null)
            return;
        trackedStatistics.Enabled = false;
        achievements.CheckUltimateBogger(statistics.TimeInMud);
        achievements.CheckSundayDriver(statistics.TotalDistanceTravelled);
        achievements.CheckBraapBraaap(statistics.TimesAccelerated);
        achievements.CheckBigAir(statistics.TotalAirDistance);
        achievements.CheckProSnorkeler(statistics.TimeInWater, 0);

        int brakes = (int)trackedStatistics.GetStatTotal<Braking>(),
            accelerations = (int)trackedStatistics.GetStatTotal<Acceleration>();
        bool isGivenUp = pause.IsPaused; // by "end run" in its menu
        if (!isGivenUp && !hasBraked && timeBelowSpeedFloor < NoFearLimit)
            achievements.UnlockNoFear();
        if (GetType() == typeof(Freestyle) && brakes > 1 && accelerations == 0)
            achievements.UnlockTheBackwardsMan();
        trackedStatistics.Destroy();
        trackedStatistics = null;
    }
}
