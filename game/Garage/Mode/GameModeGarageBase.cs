using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// The garage as a place: its scenes, a truck in each slot, the cameras, and the screens that stay while phases come
/// and go. Which phase follows which is left to <see cref="GameModeGarage"/> and to the tutorial.
/// </summary>
public abstract partial class GameModeGarageBase : GameGlobalsGameModePhase
{
    protected OfflineTimedEvent mysteryBoxTimedRefresh = null!,
        storeTruckTimedRefresh = null!;
    protected Garage garage = null!;
    protected TruckYard truckYard = null!;

    /// <summary>
    /// The first truck in the yard, built behind the loading screen for a player who has none and so begins there.
    /// </summary>
    private TruckPurchaseYard.PreLoadedTruck? preLoadedTruck;
    private LoadingScreenBase? loadingScreen;

    /// <summary>
    /// The two areas, which are both loaded all the time. The light and the sky are those of the active one.
    /// </summary>
    public enum GarageAreas
    {
        Garage = 0,
        BarnFind = 1,
    }

    protected abstract bool IsFirstBoot { get; }

    public static OfflineTimedEvent CreateStoreTruckRefreshEvent(
        FirebaseServerPrefs serverPrefs,
        Profile profile,
        IDatabase database
    ) =>
        new(
            time =>
            {
                profile.RefreshStoreTrucks();
                profile.TruckRefreshTime = time;
                database.SaveProfile();
            },
            profile.TruckRefreshTime,
            serverPrefs.GetStoreTrucksRefreshTime()
        );

    public static OfflineTimedEvent CreateMysteryBoxRefreshEvent(
        FirebaseServerPrefs serverPrefs,
        Profile profile,
        IDatabase database,
        Func<Phase?> getPhase
    ) =>
        new(
            time =>
            {
                bool isAdded = profile.AddAirFreightCrate();
                profile.MysteryBoxRefreshTime = time;
                if (isAdded && getPhase() is MysteryBoxInfo crates)
                    crates.OnAirFreightCrateAdded();
                database.SaveProfile();
            },
            profile.MysteryBoxRefreshTime,
            serverPrefs.GetCrateDropRefreshTimes()
        );

    public override async Task Load(IProgressEvent progress)
    {
        loadingScreen = GetLoadingScreen(progress, IsFirstBoot);
        await base.Load(progress);
        IProgressEvent loadLevels = progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge);
        IProgressEvent initialize = progress.RegisterEvent("Initialize Garage", ProgressWeight.Medium);
        IProgressEvent shaders = progress.RegisterEvent("Make Shaders", ProgressWeight.Small);
        RenewTimers();
        Global.RemoteStorage.EnableScheduledUploads(true);
        await LoadGarageScenes(loadLevels);
        await InitializeGarage(initialize);
        MakeMenus();
        await MakeShaders(shaders);
    }

    public override void Open()
    {
        base.Open();
        loadingScreen.SafeDestroy(); // first: it would hide what the player is asked when something here fails
        CheckOnePerSlot(nameof(garage.CameraPositions), garage.CameraPositions);
        CheckOnePerSlot(nameof(garage.VehicleSpawns), garage.VehicleSpawns);
        if (garage.DecalCameraRestrictor == null)
            throw new InvalidNullObjectStateException(nameof(garage.DecalCameraRestrictor));
        FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
    }

    public override void Close()
    {
        // A restored backup closes the garage from inside the options, with phases still open.
        Phase.GetActivePhase()?.Destroy();
        phase?.Destroy();
        StopFlight();
        CancelTimers();
        DestroyMenus();
        controller.Destroy();
        TakePreloadedTruck()?.Truck.Destroy();
        for (int slot = 0; slot < vehicles.Length; slot++)
            ClearSlot(slot);
        garageCameras.Destroy();
        base.Close();
        phase = new JUXFramework.Phases.None(this);
    }

    // Also cleans up here, because a garage that fails to load is never closed.
    public override Task Unload()
    {
        CancelTimers();
        loadingScreen.SafeDestroy();
        return base.Unload();
    }

    /// <returns>The area that was active.</returns>
    protected GarageAreas SetActiveScene(GarageAreas sceneArea)
    {
        string yardScene = truckYard.SceneObject.Scene.Name;
        string former = Scenes.SetActiveScene(
            sceneArea == GarageAreas.BarnFind ? yardScene : garage.SceneObject.Scene.Name
        );
        Global.Shadows.SetLightFromScene(SceneList.Active);
        return former == yardScene ? GarageAreas.BarnFind : GarageAreas.Garage;
    }

    /// <summary>
    /// The trucks that the yard offers. A player without one can always pay for at least one of them.
    /// </summary>
    protected Truck[] GetPurchasableTrucks(out bool generatedFailsafeTruck, out bool generatedStartingTrucks)
    {
        generatedStartingTrucks = profile.Statistics is { TrucksPurchased: 0, TrucksSold: 0 }; // a player who has sold one is no beginner
        List<Truck> trucks = generatedStartingTrucks
            ? [.. TruckGenerator.MakeStartingTrucks(profile.TutorialTruckSeed, inTutorial: !profile.StartedTutorial)]
            : [.. profile.GenerateStoreTrucksFromSeeds().OfType<Truck>()];
        bool hasHadCheque = profile.StartedTutorial; // which pays for the first truck
        generatedFailsafeTruck =
            hasHadCheque && profile.Trucks.Count == 0 && trucks.TrueForAll(truck => truck.Price > profile.Cash);
        if (generatedFailsafeTruck)
            trucks.Insert(0, TruckGenerator.CreateFailsafeTruck(profile.Cash));
        return [.. trucks, .. TruckGenerator.CreateProTrucks(profile.Trucks.Select(truck => truck.TruckType))];
    }

    /// <summary>The price of the cheapest truck in the yard for a player who has no truck, but so much cash.</summary>
    protected int GetLowestTruckPrice(long cash)
    {
        int lowest = profile.GenerateStoreTrucksFromSeeds().OfType<Truck>().Min(truck => truck.Price);
        return lowest <= cash ? lowest : TruckGenerator.CreateFailsafeTruck(cash).Price;
    }

    /// <summary>Hands over the preloaded truck, whose object the caller then owns.</summary>
    protected TruckPurchaseYard.PreLoadedTruck? TakePreloadedTruck()
    {
        var truck = preLoadedTruck;
        preLoadedTruck = null;
        return truck;
    }

    /// <summary>Leaves the garage for an event.</summary>
    protected void LoadIntoLevel(EventInfo eventInfo)
    {
        Actionables.ClearSelectionStates();
        HoldCamera();
        GameModeMachine.Load(IEventMode.Make(eventInfo, DifficultyOf(eventInfo), skipIntro: false));
    }

    /// <summary>
    /// The field only changes after an event was driven to its end: a player who leaves or tries again meets the same
    /// one.
    /// </summary>
    private DifficultyCalculator DifficultyOf(EventInfo info) =>
        DifficultyCalculator.ForMeeting(info, profile.CareerLevel, info.Id - 1 + profile.HighScores.GetMeetings(info));

    protected void EnableCareerBelts()
    {
        foreach (CareerInfo career in Info.ByType<CareerInfo>())
            garage.CareerBelts.SetCareerPosition(
                career,
                profile.HighScores.HasScore(career) ? profile.HighScores.GetBestRank(career) : -1
            );
        garage.CareerBelts.ShowLockedBelts(false);
    }

    private static LoadingScreenBase GetLoadingScreen(IProgressEvent progressTracker, bool isSplashScreen)
    {
        LoadingScreenBase screen = isSplashScreen
            ? new SplashLoadingScreen(progressTracker, true)
            : new LoadingScreen(progressTracker, true, TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Garage));
        screen.SetActive(true);
        return screen;
    }

    private void CheckOnePerSlot(string name, Placement[] anchors)
    {
        int spaces = profile.Garage.Info.AvailableSpaces;
        if (anchors.Length != spaces)
            throw new InvalidObjectStateException(name, $"Length was {anchors.Length}, expected {spaces}");
    }

    private void RenewTimers()
    {
        CancelTimers();
        var serverPrefs = Context.Current.Get<FirebaseServerPrefs>();
        mysteryBoxTimedRefresh = CreateMysteryBoxRefreshEvent(serverPrefs, profile, database, Phase.GetActivePhase);
        storeTruckTimedRefresh = CreateStoreTruckRefreshEvent(serverPrefs, profile, database);
    }

    private void CancelTimers()
    {
        mysteryBoxTimedRefresh?.Cancel();
        storeTruckTimedRefresh?.Cancel();
    }

    private async Task LoadGarageScenes(IProgressEvent loadLevelEvent)
    {
        GarageInfo owned = profile.Garage.Info;
        await LoadLevelAsync(loadLevelEvent, [.. owned.GetBarnFindScenes(), .. owned.GetGarageScenes()]);
        garage = SceneObject.FindFirst<Garage>()
            ?? throw new InvalidObjectStateException("garage", "Level is missing Garage object.");
        truckYard = SceneObject.FindFirst<TruckYard>()
            ?? throw new InvalidObjectStateException("truckYard", "Level is missing TruckYard object.");
        SetActiveScene(GarageAreas.Garage);
    }

    private async Task InitializeGarage(IProgressEvent progress)
    {
        Truck? selected = profile.Trucks.Selected;
        profile.Trucks.FixTruckOrder(); // a new profile has fewer slots than its garage, and a repaired one may have gaps
        // The selected truck may have moved up. Players who left the game at an empty place would think that theirs has
        // gone, so they find their first.
        if ((selected ?? profile.Trucks.FirstOrDefault()) is { } truck)
            profile.Trucks.Selected = truck;
        int spaces = profile.Trucks.Spaces;
        IProgressEvent[] steps =
        [
            .. Enumerable
                .Range(0, spaces)
                .Select(slot => progress.RegisterEvent("Load Truck " + slot, ProgressWeight.Small)),
        ];
        garage.PostProcessVolume.SharedProfile = CreatePostProcessingFile(
            "PostProcessing/DefaultPostProcGarage",
            garage.PostProcessingOverrides
        );
        truckYard.PostProcessVolume.SharedProfile = CreatePostProcessingFile(
            "PostProcessing/DefaultPostProcBarnFind",
            overrides: null
        );
        controller = MakeController();
        SetupStaticCamera();
        cameraOrbits = new CameraMenuOrbit?[spaces];
        vehicles = new VehicleTruck?[spaces];
        blanketColliders = new MeshCollider?[spaces];
        EnableTools();
        EnableCareerBelts();
        UpdateTruckSpawnLocations();

        garageCameras.MuteAudioListener(true); // trucks knock and creak as they are set down
        for (int slot = 0; slot < spaces; slot++)
            await BuildTruckAsync(steps[slot], slot, Async.Priority.High);
        if (profile.Trucks.Count == 0)
            await PreloadYardTruck(progress.RegisterEvent("Preload Barn Find Truck", ProgressWeight.Small));
        garageCameras.MuteAudioListener(false);
    }

    private async Task PreloadYardTruck(IProgressEvent progress)
    {
        Truck first = GetPurchasableTrucks(out _, out _)[0];
        Placement spawn = SpawnOf(GetStoreTruckSpawnArea(first));
        VehicleTruck vehicle = await VehicleTruck.Create(
            first,
            Global.QualitySettings,
            Global.Audio,
            ParkedTruck,
            spawn.Position,
            spawn.Forward,
            CancellationToken.None,
            Async.Priority.High,
            progress
        );
        preLoadedTruck = new TruckPurchaseYard.PreLoadedTruck(vehicle, first);
    }
}
