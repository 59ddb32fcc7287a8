using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The garage between events. One phase has the focus at a time; when it ends, its class and that of its record say
/// which comes next. Each topic has a file of its own with a <c>Route</c> method for each of its phases, and the
/// methods that open and close them. Where a phase can be reached from several others, its route leads back by
/// <see cref="GoBack"/>.
/// </summary>
public partial class GameModeGarage(GarageLoadMode mode) : GameModeGarageListenerBase
{
    private const GarageMenu WorkshopMenus = GarageMenu.Stats | GarageMenu.CashRelated;
    private const float LeastWear = 0.03f; // less than any driver feels: a repair for small change would only be in the way

    private readonly DecalTextureCache decalTextureCache = new();
    private readonly Stack<Action> waysBack = new(); // the nearest on top, and the hub below them all. Routes that lead deeper add their own
    private IData? hubChoice; // the record that the hub last ended with

    public GameModeGarage()
        : this(GarageLoadMode.None) { }

    protected override bool IsFirstBoot => mode == GarageLoadMode.FirstBoot;

    /// <summary>The selected truck, for phases that can only be reached with one.</summary>
    private Truck SelectedTruck => profile.Trucks.Selected!;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        garage.PhotoGallery.SetTextures(screenshots);
    }

    public override void Open()
    {
        base.Open();
        bool isBackFromEvent = mode is GarageLoadMode.Repairs or GarageLoadMode.Career && CurrentTruck.Exists();
        bool isCareer = mode == GarageLoadMode.Career;
        if (isBackFromEvent && SelectedTruck.GetOverallWear() >= LeastWear)
        {
            waysBack.Push(isCareer ? OpenCareerPrompt : OpenWorkshop);
            OpenRepairPhase(SelectedTruck);
            (phase as GarageRepairs)?.ComeUnasked();
        }
        else if (isBackFromEvent && isCareer)
            OpenCareerPrompt();
        else if (Global.GeneralSettings.CurrentLanguage == SystemLanguage.Unknown)
            OpenLanguageSelect(Global.GeneralSettings);
        else
            OpenGarageEntry();
        Global.Achievements.CheckBelongings(profile); // the game may have ended between a prize and its achievement
        AsyncErrorHandling.WrapErrors(AnnounceNewLevels());
    }

    public override void Close()
    {
        decalTextureCache.Clear();
        base.Close();
    }

    public override void OnData(IPhase sender, IData data) { }

    public override void OnEnd(IPhase sender, IData data)
    {
        if (data is OptionsScreen.Benchmark request)
        {
            GameModeMachine.Load(GameModeBenchmark.For(request));
            return;
        }
        SetMenus(GarageMenu.All);
        RefreshCrateCount();
        if (ReferenceEquals(sender, displaced))
            return;
        bool isRouted = sender switch
        {
            GarageEntry => RouteHub(data),
            LanguageSelect => RouteLanguage(),
            TruckPurchaseYard => RouteYard(data),
            SellTruck => RouteSelling(data),
            EventSelectSingle => RouteSingleEvent(data),
            EventTypeCareer => RouteCareerChoice(data),
            EventSelectCareer => RouteCareerEvent(data),
            CareerUpgradePrompt => RouteCareerPrompt(data),
            MysteryBoxInfo => RoutePrize(data),
            Gallery => RouteGallery(),
            UpgradesCategorySelectionBase => RouteWorkshop(data),
            PaintableCategorySelection => RoutePaintables(data),
            PartSelectionSubCategory => RouteMounts(data),
            Paint => RoutePaint(data),
            DecalMenu => RouteDecalMenu(data),
            DecalCategorySelection or DecalSelection => RouteDecalChoice(data),
            DecalLayerPhase => RouteDecalLayers(data),
            DecalAddPhase => RouteDecalPlacement(data),
            UpgradesPartCategorySelection => RoutePartCategories(data),
            UpgradePartMenu => RoutePartShop(data),
            GarageRepairs => RouteRepairs(),
            GarageAdjustments => RouteSetup(),
            ToolUpgrades => RouteTools(data),
            Phases.GarageUpgrade => RouteGarageUpgrade(data),
            _ => false,
        };

        if (isRouted)
            return;
        string record = data is NoData ? "without a record" : "with " + data.GetType().Name;
        EngineLog.Error($"The garage has no phase to follow {sender.GetType().Name} when it ends {record}.");
        CloseTruckPurchaseYardPhase(ignoreFocusOnVehicle: false);
        OpenGarageEntry();
    }

    public override void OnSwapTruck(int index)
    {
        decalTextureCache.Clear();
        base.OnSwapTruck(index);
    }

    /// <summary>Opens the hub, or the yard for a player who has no truck.</summary>
    protected virtual void OpenGarageEntry()
    {
        waysBack.Clear();
        SetMenus(GarageMenu.All);
        if (profile.Trucks.Count == 0)
            OpenTruckPurchaseYardPhase(TakePreloadedTruck());
        else
            phase = new GarageEntry(Global, mysteryBoxTimedRefresh, Global, this, this, hubChoice);
        ReadAhead.EventChoice(profile);
    }

    protected virtual void OpenLanguageSelect(GeneralSettings general)
    {
        SetMenus(GarageMenu.None);
        phase = new LanguageSelect(GeneralSettings.SupportedLanguages, general, this);
    }

    // Players who left an event before its last screen don't know yet what they have opened.
    private async Task AnnounceNewLevels()
    {
        foreach (LevelInfo level in profile.NewLevels.ToArray())
            await Announcements.Show(
                new LanguageKey("event_venue_unlocked", level.Name),
                CancellationToken,
                onShown: () =>
                {
                    profile.MarkLevel(level, isNews: false);
                    database.SaveProfile();
                }
            );
    }

    private void GoBack()
    {
        if (waysBack.TryPop(out Action? open))
            open();
        else
            OpenGarageEntry();
    }

    /// <summary>Loads the garage anew, because each size of garage has scenes of its own.</summary>
    private static void ReloadGarage() => GameModeMachine.Load(new GameModeGaragePicker(GarageLoadMode.GarageUpgrade));

    private bool RouteLanguage()
    {
        OpenGarageEntry();
        return true;
    }

    /// <returns>Whether the record has led to another phase. This goes for all routes.</returns>
    private bool RouteHub(IData data)
    {
        hubChoice = data;
        switch (data)
        {
            case GarageEntry.SingleEvent:
                OpenEventSelectSingle(Info.ByType<LevelInfo>());
                return true;
            case GarageEntry.Career:
                OpenEventTypeCareer(AllCareers);
                return true;
            case GarageEntry.Upgrades:
                OpenWorkshop();
                return true;
            case GarageEntry.Gallery:
                OpenGallery();
                return true;
            case GarageEntry.BuyTruck:
                OpenTruckPurchaseYardPhase(selectedTruckData: null);
                return true;
            default:
                return false;
        }
    }
}
