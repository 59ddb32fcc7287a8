using System.Collections;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ.Phases;

/// <summary>A run of tricks against the clock, alone in an arena: what freestyle and practice have in common.</summary>
/// <typeparam name="T">The component of its display.</typeparam>
public abstract class TrickRun<T> : Event, TricksMultiplier.IListener
    where T : ScoreEventHUDUI
{
    private const float FailFadeTime = 1.5f,
        DamageCheckInterval = 5f; // seconds

    protected TricksMultiplier tricks = null!;

    private readonly FreestyleLights lights = new();
    private ScoreEventHUD<T> hud = null!;
    private FreestyleLightsHUD dragLightsHud = null!;
    private float timeSinceLastAchievementCheck = float.NegativeInfinity;
    private float earlierDamage; // the damage that the truck came with
    private int banked;

    protected TrickRun(CompetitorData player, RunContext context, IPhaseOwner owner)
        : base(player, context, owner) { }

    protected Timer RunTimer => timer!;

    /// <summary>Ends the run. The pause menu's "end run" also leads here.</summary>
    public override void End()
    {
        EnableTruckInput(false);
        tricks.End();
        End(GetCompletionData()!);
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (sender is RaceStart)
            StartCoroutine(Play());
        else
            End(data);
    }

    public override void OnShow() => hud.SetActive(true);

    public override void OnHide()
    {
        base.OnHide();
        hud.SetActive(false);
        dragLightsHud.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        tricks.Destroy();
        dragLightsHud.Destroy();
        hud.Destroy();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (QUI.Button("+1h"))
            RunTimer.Add(3600f);
        if (QUI.Button("+30s"))
            RunTimer.Add(30f);
        if (QUI.Button("-30s"))
            RunTimer.Remove(30f);
    }

    public virtual void Started(int score, Trick trick, int multiplier)
    {
        crowdController.ObserveTrick(multiplier);
        hud.SetTrick(score + trick.PendingScore, trick.Name!, trick.GetDisplayStatus(), multiplier, false);
        hud.RingTrick(multiplier);
    }

    public void Updated(int score, Trick trick) => hud.UpdateStatus(score, trick.GetDisplayStatus());

    public void BeginSucceeded(float fadeTime) => hud.RegisterTrickSuccessful(fadeTime);

    public virtual void Succeeded(int total)
    {
        if (total > banked)
        {
            hud.ShowBanked(total - banked);
            crowdController.ObserveBanked(total - banked);
        }
        banked = total;
        crowdController.TrickFinished();
    }

    public virtual void Failed()
    {
        hud.RegisterTrickFailed(FailFadeTime);
        crowdController.TrickFinished();
        crowdController.ObserveFailure();
    }

    /// <summary>
    /// Sends the camera to the truck, after which the run begins by itself. Must be the last call of a constructor.
    /// </summary>
    protected void Begin(VehicleTruck truck, ScoreEventHUD<T> display, float duration)
    {
        var spawn = Entity.First<FreestyleLevelSpawn>()!;
        playerTruck = truck;
        hud = display;
        earlierDamage = truck.GetOverallBodyDamage();
        SetupPlayerEventTruck(spawn.Spawn);
        tricks = new TricksMultiplier(playerTruck, this);
        hud.Learn(tricks);
        dragLightsHud = new FreestyleLightsHUD(lights);
        CanvasUtility.Batch(hud.canvas, inGameControls.canvas!, dragLightsHud.canvas!);
        timer = new Timer(duration);
        if (HasClock)
            hud.SetTime(duration);
        _ = new RaceStart(playerTruck, spawn.FoVStart, spawn.InitialFoV, DrivingLens, cameras, settings, this);
    }

    /// <summary>Whether the run ends when its time is up, and shows how much is left.</summary>
    protected virtual bool HasClock => true;

    protected override bool WouldLosePoints => tricks.IsComboOpen;

    /// <summary>Called each frame between the green light and the end of the run.</summary>
    protected virtual void OnRunning() { }

    /// <summary>Shows the end of the run, when the time is up or the last wheel gone.</summary>
    protected abstract IEnumerator Finish();

    protected override CompetitorData[] GetCompetitors() => [player];

    protected override void OnEventPause(bool paused)
    {
        tricks.Pause(paused);
        base.OnEventPause(paused);
    }

    protected override void OnCollision()
    {
        if (Clock.RealTime - timeSinceLastAchievementCheck < DamageCheckInterval)
            return;
        timeSinceLastAchievementCheck = Clock.RealTime;
        float damage = playerTruck.GetOverallBodyDamage() - earlierDamage;
        achievements.CheckTwistedMetal(damage);
        achievements.CheckWreckless(damage, RunTimer.ElapsedTime);
    }

    private IEnumerator Play()
    {
        InGameControlsVisible(true);
        yield return MoveToChosenCamera();
        yield return RunStartLights(lights, dragLightsHud);
        EnableTruckInput(true);
        RunTimer.Start();
        eventModule?.StartPlay();
        // A pause may begin right after bonus time was taken back. The run then ends after it: its menu offers to retry.
        while (pause.IsPaused || (RunTimer.HasRemainingTime || !HasClock) && !playerTruck.AllWheelsBroken)
        {
            HoldBearing(tricks.IsTrickRunning);
            OnRunning();
            if (HasClock)
                hud.SetTime(RunTimer.RemainingTime);
            yield return null;
        }

        if (RunTimer.HasRemainingTime)
            eventAudio.StopCountdown(); // its last beep tells that the time is up
        if (playerTruck.AllWheelsBroken)
            hud.Announce("event_no_wheels");
        else
        {
            hud.SetTime(0f);
            hud.Announce("event_time_up");
        }
        eventModule?.PausePlay();
        EnableEventInput(false);
        tricks.End();
        tricks.Pause(true);
        SecureResult();
        HoldBearing(false);
        if (tricks.Total > 0)
            crowdController.PlayApplause();
        yield return Finish();
        Conclude();
    }
}
