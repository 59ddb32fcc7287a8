using System;
using EngineLayer;
using FOZ.Analytics.Events;
using FOZ.Phases;
using JUXFramework;
using Steps = FOZ.Phases.Tutorial;

namespace FOZ;

/// <summary>
/// The garage for a new player: a fixed chain of steps, each of them one of the garage's own phases with all ways but
/// one shut. An event lies in the middle, so the mode is opened twice. Only the fact that it was begun is saved: a
/// player who leaves the game half way comes back to the usual garage.
/// </summary>
public partial class GameModeGarageTutorial(bool isFirstBoot) : GameModeGarageListenerBase, SkipTutorialMenu.IListener
{
    public const int INITIAL_CASH = 20000;

    private readonly DecalTextureCache decalTextureCache = new();
    private SkipTutorialMenu skipTutorialMenu = null!;

    protected override bool IsFirstBoot => isFirstBoot;

    private Truck SelectedTruck => profile.Trucks.Selected!;

    public override void Open()
    {
        base.Open();
        skipTutorialMenu = new SkipTutorialMenu(this);
        profile.TutorialInProgress = true;
        if (Global.GeneralSettings.CurrentLanguage == SystemLanguage.Unknown)
            Begin(GarageMenu.None, () =>
                new LanguageSelect(GeneralSettings.SupportedLanguages, Global.GeneralSettings, this)
            );
        else if (profile.TutorialRaceComplete && CurrentTruck.Exists())
            BeginAfterRace();
        else
            Begin(GarageMenu.None, () => new Steps.SkipTutorial(Global, this));
        topBar.EnableButtons(false);
        topBar.HideIcons(true);
        truckStats.ShowStats(false);
    }

    public override void Close()
    {
        decalTextureCache.Clear();
        base.Close();
        skipTutorialMenu.Destroy();
    }

    public override void OnData(IPhase sender, IData data) { }

    public override void OnEnd(IPhase sender, IData data)
    {
        topBar.EnableButtons(false);
        if (data is SkippedTutorial)
            return;
        if (profile.TutorialRaceComplete)
            RouteAfterRace(sender);
        else
            RouteBeforeRace(sender, data);
    }

    public override void Update()
    {
        base.Update();
        if (QUI.IsShowing && QUI.Button("Skip to after event"))
            SkipToAfterEvent();
    }

    public void OnSkipTutorial()
    {
        profile.TutorialRaceComplete = true;
        profile.TutorialInProgress = false;
        Global.Achievements.UnlockSkipTutorial();
        profile.ExchangeTutorialCrates();
        database.SaveProfile();

        if (phase is not SkipTutorialMenu.IListener step)
            EngineLog.Error("on skip tutorial called with non compliant phase");
        else if (Phase.GetActivePhase() == phase)
            step.OnSkipTutorial(); // a step that lies under another phase can't end itself
        Phase.GetActivePhase()?.Destroy();
        phase?.Destroy();
        phase = new JUXFramework.Phases.None(this);
        GameModeMachine.Load(new GameModeGarage(GarageLoadMode.None));
    }

    // The stock consists of the three starting trucks, which nobody refills.
    public override void OnTruckPurchased(int truckIndex, Truck truck, bool ignoreBuildTrucks)
    {
        profile.RefreshTruckOffers(overwrite: false);
        profile.Statistics.AddPurchasedTruck();
        database.SaveTruck(truck);
    }

    public override void OnDecalPurchased(Truck truck)
    {
        base.OnDecalPurchased(truck);
        database.SaveTruck(truck);
    }

    protected override OptionsScreen GetOptionsPhase() => new OptionsScreenTutorial(this, Global, phase!, this);

    private void Begin(GarageMenu menus, Func<Phase> makeStep, FreePart[]? freeParts = null)
    {
        SetMenus(menus | GarageMenu.StillCamera, freeParts);
        phase = makeStep();
    }

    private void GrantStartingCash()
    {
        if (profile.StartedTutorial)
            return; // the mode may be opened again before the race, but each player gets only one cheque
        profile.StartedTutorial = true;
        profile.AddCash((Cash)INITIAL_CASH);
        Analytics.Raise(new EarnCurrency(INITIAL_CASH, profile.Cash, "Cash"));
        database.SaveProfile();
    }

    private void SkipToAfterEvent()
    {
        Truck truck = TruckGenerator.CreateTestTruck();
        profile.StartedTutorial = profile.TutorialRaceComplete = true;
        profile.AddTruck(truck);
        profile.AddCash((Cash)10_000_000);
        database.SaveTruck(truck);
        GameModeMachine.Load(new GameModeGarageTutorial(isFirstBoot: false));
    }
}
