using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// The screens that stay for the whole visit: top bar, wallet, the truck's figures, and the card that names a new song.
public abstract partial class GameModeGarageBase : IGarageMenus, TruckStatsPopup.IListener
{
    private const float SongCardSeconds = 4f;

    // The free parts of the screen, beside the title or below it. Which is best depends on the shape of the window.
    protected static readonly FreePart[] overShelf = [new(860f, 60f, 600f, 530f), new(60f, 240f, 60f, 530f)];
    protected static readonly FreePart[] overShelfWithStats = [new(780f, 60f, 850f, 520f), new(60f, 490f, 60f, 520f)];
    protected static readonly FreePart[] besideCard = [new(870f, 60f, 850f, 530f), new(60f, 640f, 60f, 530f)];
    protected static readonly FreePart[] besideCardBelowCab = [new(870f, 350f, 850f, 510f), besideCard[1]]; // for tyres, with the cab above them
    protected static readonly FreePart[] besideBill = [new(870f, 60f, 850f, 60f), new(870f, 490f, 60f, 210f)];
    protected static readonly FreePart[] besideColors = [new(900f, 200f, 60f, 200f)];

    protected TopBarIconMenu topBar = null!;
    protected Wallet wallet = null!;
    protected TruckStatsPopup truckStats = null!;

    private TrackSelectorPopup songCard = null!;
    private Photographer truckPhotographer = null!;
    private GarageMenu previousMenuState,
        shownMenus;
    private FreePart[]? freeParts;

    public void ShowMenuButtons(GarageMenu menus, bool hideDisabled, bool storeState)
    {
        bool showsStats = menus.HasFlag(GarageMenu.Stats) && profile.Trucks.Selected is not null;
        bool offersCash = menus.HasFlag(GarageMenu.MoreCash);
        topBar.EnableMysteryBox(CurrentTruck.Exists());
        topBar.ShowTopOptions(menus.HasFlag(GarageMenu.Options));
        topBar.ShowMoreCash(Global.Store.CanBuyPacks && (offersCash || !hideDisabled));
        topBar.EnableMoreCash(offersCash);
        wallet.SetActive(menus.HasFlag(GarageMenu.Wallet) || !hideDisabled);
        truckStats.SetActive(showsStats || !hideDisabled);
        truckStats.ShowStats(showsStats);
        controller.IsEnabled = profile.Trucks.Count > 0 && !menus.HasFlag(GarageMenu.StillCamera); // without a truck there is nothing to go around
        shownMenus = menus;
        if (storeState)
            previousMenuState = menus;
    }

    public void ResetPreviousMenuState() => ShowMenuButtons(previousMenuState, hideDisabled: true, storeState: false);

    public void TakeScreenshot() => AsyncErrorHandling.WrapErrors(PhotographTruck());

    /// <summary>Shows exactly these menus, until another phase sets others.</summary>
    /// <param name="freeParts">Where the truck is shown when the phase's own menus would cover it.</param>
    protected void SetMenus(GarageMenu menus, FreePart[]? freeParts = null)
    {
        ZoomOut();
        this.freeParts = freeParts;
        FrameTruck();
        ShowMenuButtons(menus, hideDisabled: true, storeState: true);
    }

    /// <summary>
    /// Sets the menus for a phase that lies over another, and ends with <see cref="ResetPreviousMenuState"/>.
    /// </summary>
    protected void CoverMenus(GarageMenu menus) => ShowMenuButtons(menus, hideDisabled: true, storeState: false);

    protected void RefreshCrateCount() => topBar.SetCrateQuantity(profile.TotalMysteryBoxes);

    protected void RefreshTruckStats(Truck? truck, bool showTruckName)
    {
        truckStats.ShowStats(truck is not null);
        if (truck is null)
            return;
        DescribeTruck(truck, showTruckName);
        truckStats.SetTruckStats(truck, ItemStats.maxPower, ItemStats.maxTraction);
    }

    protected void RefreshTruckStats(Truck truck, PartData? withPart, Type partType) =>
        RefreshTruckStats(truck, [new(partType, withPart)], showTruckName: true);

    /// <summary>Shows the figures that the truck would have with other parts.</summary>
    protected void RefreshTruckStats(Truck truck, KeyValuePair<Type, PartData?>[] replacementParts, bool showTruckName)
    {
        truckStats.ShowStats(true);
        DescribeTruck(truck, showTruckName);
        truck.PreviewTruckStats(replacementParts, out float power, out float traction, out float wear);
        truckStats.SetTruckStats(power, ItemStats.maxPower, traction, ItemStats.maxTraction, wear);
        truckStats.CompareWith(truck, ItemStats.maxPower, ItemStats.maxTraction);
    }

    private void DescribeTruck(Truck truck, bool showTruckName)
    {
        bool hasLogo = !string.IsNullOrEmpty(truck.Info.LogoSource);
        truckStats.SetActive(shownMenus.HasFlag(GarageMenu.Stats));
        if (hasLogo)
            truckStats.SetLogo(truck.Info.LogoSource);
        truckStats.ShowLogo(hasLogo);
        truckStats.SetTruckName(truck.TruckName);
        truckStats.ShowTruckName(showTruckName);
    }

    private void MakeMenus()
    {
        topBar = new TopBarIconMenu(profile.TotalMysteryBoxes, this);
        wallet = new AutoIncrementingWallet(profile, Global.Audio);
        truckStats = new TruckStatsPopup(this);
        truckPhotographer = new Photographer();
        songCard = new TrackSelectorPopup(Context.Current.Get<AudioTrackSelector>());
        Global.Audio.TrackChanged += AnnounceSong;
        Global.Audio.PausePlayEvent += OnMusicPaused;
        if (!Global.Audio.isPlaying && Global.Audio.GetCurrentTrack() is { } pausedSong) // by the card of the garage before this one
        {
            songCard.SetPausePlayState(false);
            songCard.Popup(pausedSong, animate: true);
        }
        topBar.SetActive(true);
    }

    private void DestroyMenus()
    {
        Global.Audio.TrackChanged -= AnnounceSong;
        Global.Audio.PausePlayEvent -= OnMusicPaused;
        songCard.Destroy();
        truckPhotographer.Destroy();
        truckStats.Destroy();
        wallet.Destroy();
        topBar.Destroy();
    }

    private void AnnounceSong(AudioTrack track, PreviousTrackInfo previous)
    {
        songCard.SetPausePlayState(true);
        if (Context.Current.Get<AudioTrackSelector>().showDropdown)
            songCard.Popup(track, animate: true, SongCardSeconds);
    }

    // Without the card, nobody would find the button that lets the music go on.
    private void OnMusicPaused(bool playing)
    {
        songCard.SetPausePlayState(playing);
        if (playing)
            songCard.HideAfter(SongCardSeconds);
        else
            songCard.Stay();
    }

    private async Task PhotographTruck()
    {
        var position = garageCameras.position;
        var forward = garageCameras.forward;
        float fieldOfView = garageCameras.fieldOfView;
        RenderTexture picture = truckPhotographer.TakeSnapshot(garageCameras.GetCamera());
        Global.Audio.PlayOneShot("shutter");
        truckStats.Flash();
        try
        {
            if (await screenshots.TryAddScreenshotAsync(picture) is not { } photo)
                return;
            Analytics.Raise(new ScreenshotCaptured(UserInitiated: true, photo.Id, position, fieldOfView, forward));
        }
        finally
        {
            EngineObject.Destroy(picture);
        }
    }
}
