using System;
using System.Collections;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Takes the player from the garage into one event and back. It loads the venue, leaves the event itself to its module,
/// and turns the record that the module ends with into a retry or the way home.
/// </summary>
/// <typeparam name="T">The kind of the event's record.</typeparam>
public abstract partial class GameModeEvent<T>
    : GameGlobalsGameModePhase,
        IEventMode,
        ICashDisplay,
        IAdvertInterstitialAdListener
    where T : EventInfo.ILevel
{
    protected readonly T eventInfo;
    protected readonly DifficultyCalculator difficulty;

    /// <summary>Whether to leave out standings and fly-by, as after a retry.</summary>
    protected readonly bool skipIntro;
    protected Level level = null!;
    protected CrowdController crowdController = null!;
    protected CompetitorData player;
    protected GameModuleEvent? eventModule;

    private readonly Wallet wallet;
    private LoadingScreen? loadingScreen;
    private bool isWearKept;
    private int photosBegun; // how many have gone into the gallery, or are on their way

    /// <param name="fieldSeed">
    /// Null for a new meeting; a retry has the <see cref="FieldSeed"/> of the run that it repeats.
    /// </param>
    protected GameModeEvent(T eventInfo, DifficultyCalculator difficulty, bool skipIntro, int? fieldSeed = null)
    {
        FieldSeed = fieldSeed ?? Numbers.Random.Next();
        FieldChance = new SeededRandom(FieldSeed);
        this.eventInfo = eventInfo;
        this.difficulty = difficulty;
        this.skipIntro = skipIntro;
        player = profile.Trucks.Selected is { } truck ? new PlayerCompetitorData(truck, 0) : null!; // the benchmark brings its own
        wallet = new Wallet(profile.Cash, Global.Audio, false);
        wallet.DontDestroyOnLoad();
    }

    public event Action<Event.EventData>? Scored;

    /// <summary>
    /// The seed that the rivals and their results are drawn from. A retry keeps it, so that the player meets the rivals
    /// who were in the standings.
    /// </summary>
    protected int FieldSeed { get; }

    protected SeededRandom FieldChance { get; }

    /// <summary>Whether the player's truck keeps the wear of the event.</summary>
    protected virtual bool DamagePersists => true;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        var levelProgress = progress.RegisterEvent("GameModeEvent Load", ProgressWeight.Huge);
        var moduleProgress = progress.RegisterEvent("Module Load", ProgressWeight.Medium);
        loadingScreen = new LoadingScreen(progress, true, GetTipInfo());
        loadingScreen.SetActive(true);
        SendStartAnalytics();
        Global.RemoteStorage.EnableScheduledUploads(false);
        try
        {
            _ = Global.Achievements; // made now, or the first thing that is smashed would hold up its frame
            ReadAhead.Run();
            if (EngineLoop.HasWindow)
            {
                await MainThread.NextFrame(); // the trucks of the garage have gone by then
                Memory.GiveBack();
            }
            await LoadEventLevel(levelProgress);
            await LoadGameModule(moduleProgress);
            if (Entity.First<LevelSpawn>() is { } start)
                PreLoader.Rehearse(start.FoVStart);
        }
        catch
        {
            // The safety net tells the player, and goes back to the garage.
            Global.RemoteStorage.EnableScheduledUploads(true);
            eventModule?.Destroy();
            wallet.SafeDestroy();
            loadingScreen.SafeDestroy();
            throw;
        }
        _ = StartCoroutine(PlayInitialSounds());
    }

    public override void Open()
    {
        base.Open();
        loadingScreen.SafeDestroy();
        EngineLoop.Quitting += KeepPhotosAtOnce;
    }

    public override void Close()
    {
        base.Close();
        wallet.SafeDestroy();
        eventModule?.Silence();
    }

    /// <summary>The photos that the player hasn't shared go into the gallery.</summary>
    public override async Task Unload()
    {
        await base.Unload();
        var photos = eventModule?.capturedScreenshots ?? [];
        try
        {
            while (photosBegun < photos.Length)
            {
                var photo = photos[photosBegun++];
                if (photo.Exists() && await screenshots.TryAddScreenshotAsync(photo, isWanted: false) is null)
                    break; // one notice will do
            }
        }
        finally
        {
            EngineLoop.Quitting -= KeepPhotosAtOnce;
            Array.ForEach(photos, EngineObject.Destroy);
        }
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        switch (data)
        {
            case Event.Retry retry:
                SendEndAnalytics(retry);
                SaveTruck(retry.TruckWear);
                Restart();
                ShowInterstitial();
                break;
            case Event.MainMenu menu:
                ExitEvent(GarageLoadMode.None, menu.TruckWear);
                SendEndAnalytics(menu);
                break;
            case Event.LoadBackup backup:
                SendEndAnalytics(backup); // the restore goes on by itself
                break;
            case Event.EventData completed:
                OnCompletedEvent(completed);
                break;
        }
    }

    /// <summary>A module reports a run as soon as it is scored, while its results are still to be shown.</summary>
    public override void OnData(IPhase sender, IData data)
    {
        if (data is not Event.EventData result)
            return;
        SendEndAnalytics(result);
        KeepWear(result.TruckWear); // to be saved with the prize
        Scored?.Invoke(result);
    }

    void ICashDisplay.SetFunds(long cash) => wallet.SetCash(cash - CashToComeIntoSight, false);

    void ICashDisplay.ShowWallet(bool visible) => wallet.ShowWallet(visible);

    void ICashDisplay.FinishCount() => wallet.FinishCount();

    void IAdvertInterstitialAdListener.OnAdClosed() { }

    void IAdvertInterstitialAdListener.OnAdFailed() { }

    /// <summary>Money that the player has been paid already, but that is only shown after the results.</summary>
    protected int CashToComeIntoSight { get; set; }

    protected abstract TipInfo? GetTipInfo();

    /// <summary>Makes the module and hands it to <see cref="StartModule"/>.</summary>
    protected virtual Task LoadGameModule(IProgressEvent progress) => Task.CompletedTask;

    /// <summary>Loads a new mode for the same event, without its intro.</summary>
    protected abstract void Restart();
    protected abstract void OnCompletedEvent(Event.EventData data);

    protected virtual void SendStartAnalytics() { }

    protected virtual void SendEndAnalytics(Event.EventData data) =>
        Analytics.RaiseEventCompleted(data, (EventInfo)(object)eventInfo, profile);

    protected Task StartModule(GameModuleEvent module, IProgressEvent progress)
    {
        phase = eventModule = module;
        return module.Start(progress);
    }

    protected void ExitEvent(GarageLoadMode loadMode, WearResults wear)
    {
        SaveTruck(wear);
        ReturnToGarage(loadMode);
        ShowInterstitial();
    }

    /// <summary>
    /// Every way home from an event that has opened leads through here, or backups would stay switched off.
    /// </summary>
    protected void ReturnToGarage(GarageLoadMode loadMode)
    {
        Global.RemoteStorage.EnableScheduledUploads(true);
        Global.RemoteStorage.ScheduleAutosave("autosave_finish_event");
        GameModeMachine.Load(
            profile.TutorialInProgress ? new GameModeGarageTutorial(isFirstBoot: false) : new GameModeGarage(loadMode)
        );
    }

    // Only applied once, because it is the wear of the whole event.
    private void KeepWear(WearResults wear)
    {
        if (!DamagePersists || isWearKept)
            return;
        isWearKept = true;
        profile.Trucks.Selected!.ApplyWear(wear);
    }

    private void SaveTruck(WearResults wear)
    {
        if (!DamagePersists)
            return;
        KeepWear(wear);
        database.SaveTruck(profile.Trucks.Selected!); // with its dents and its mud, which the run has written into its records
    }

    /// <summary>For a player who closes the window between the end of the run and the garage.</summary>
    private void KeepPhotosAtOnce()
    {
        EngineLoop.Quitting -= KeepPhotosAtOnce;
        var photoScreen = Phase.GetActivePhase() as EndPhotoScreen;
        try
        {
            foreach (var photo in eventModule?.capturedScreenshots?.Skip(photosBegun) ?? [])
                if (photo.Exists() && photoScreen?.HasStored(photo) != true)
                    screenshots.AddScreenshot(photo, isWanted: false);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("A photo could not be stored: " + exception.Message);
        }
    }

    private async Task LoadEventLevel(IProgressEvent progress)
    {
        var loading = progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge);
        var unloading = progress.RegisterEvent("Unload Unused Assets", ProgressWeight.Small);
        await LoadLevelAsync(loading, [eventInfo.Scene]);
        unloading.Progress = 1f;
        level = SceneObject.FindFirst<Level>()
            ?? throw new InvalidOperationException(
                $"No {nameof(Level)} component was found in loaded scene ({eventInfo.Scene})."
            );

        var volume = new SceneObject("Event effects")
        {
            Layer = GameLayers.PostProcessingLayer,
        }.AddComponent<PostVolume>();
        volume.SharedProfile = CreatePostProcessingFile(Level.DefaultEffects, level.PostProcessingOverrides);
        volume.Priority = -1f; // below the volumes that the scene brings
        Global.Shadows.SetLightFromScene(level.SceneObject.Scene);
        foreach (var destructable in SceneObject.FindAll<Destructable>())
            destructable.SetAudio(Global.Audio);
        crowdController = new CrowdController(Global.Audio);
    }

    private IEnumerator PlayInitialSounds()
    {
        if (!skipIntro)
            Global.Audio.Unpause(); // a song that was paused in the garage goes on, since its card isn't shown here
        yield return Wait.Seconds(1f);
        Global.Audio.PlayOneShot(GameAudio.Clips.Crowd);
    }

    private void ShowInterstitial()
    {
        if (!Global.Store.IsAdsRemoved)
            Global.Adverts.ShowInterstitial(this);
    }
}
