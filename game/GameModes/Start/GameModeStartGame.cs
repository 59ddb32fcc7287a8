/*
 * Brings the game from an empty window to the garage. Load waits for the player's privacy answer,
 * then shows the logos while audio, globals and garage scenes are loaded behind them, and last
 * reports damaged files. Open moves on to the garage picker, and Unload clears away the splash and
 * the default camera.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Android;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// The first mode: asks the privacy question, opens the saves behind the splash, starts the music and leads to the
/// garage.
/// </summary>
public class GameModeStartGame : GameModeBase
{
    private const string VoiceOverKey = "LAST_PLAYED_VOICE_OVER",
        StartTrackKey = "START_TRACK_PLAYED";
    private const int VoiceDelayMilliseconds = 3000,
        MusicDelayMilliseconds = 700;

    private readonly GlobalHolder<GameGlobals> holder = new();
    private SplashScreen? splashScreen;

    public GameModeStartGame()
    {
        UseDefaultCamera(true);
        // Done before Load runs, so that a failure there is caught too.
        SafetyNet.Spread();
    }

    public override async Task Load(IProgressEvent progress)
    {
        // The download check is only reached on Android. If it fails, the game quits and nothing
        // below is loaded.
        if (ObbDownloadUtility.IsRunningOnAndroid && !await ObbDownloadUtility.CheckAndDownload())
        {
            EngineLoop.Quit();
            return;
        }
        // The settings are only read after the answer, and those of a new player fill the screen.
        if (EngineQuality.SetsWindowAtStart && !Preferences.Has(Privacy.AnswerKey))
            Window.FullScreen = true;
        // The answer is there when the game begins again after mending its content.
        if (!Privacy.WaitForPrivacyConsent.IsCompleted)
            Privacy.StartConsentCheck();
        // Breadcrumbs and screenshots for bug reports are only set up after this answer.
        await Privacy.WaitForPrivacyConsent;
        Bug.Breadcrumb("Received data collection consent.", Bug.BreadcrumbType.Log);
        Bug.AddAttachment(ScreenshotAttachmentProvider.GetScreenshotAttachment);
        await Async.Yield(Async.Priority.High);
        await Async.Yield(Async.Priority.High);

        splashScreen = new SplashScreen();
        splashScreen.SetActive(true);
        // The logos run as a task while the loading below goes on; it is awaited further down, so
        // that no damage popup appears over them.
        var logos = splashScreen.WaitForTitleScreen();
        await Context.Current.GetAsync<IAudio>();
        await holder.LoadGlobals();
        PrepareGarage();
        // Not awaited, as its delays would hold up the loading.
        AsyncErrorHandling.WrapErrors(PlayVoiceOverAndFirstTrack());
        await logos;
        await TellDamage("preferences_damaged", Preferences.DamagedCopy);
        // Null when the platform uses other services, and TellDamage then returns at once for both
        // messages.
        var records = Context.Current.Get<NativePlatform>().Services as LocalServices;
        await TellDamage("records_damaged", records?.DamagedCopy);
        await TellDamage("records_out_of_reach", records?.FileOutOfReach);
        await holder.Global.RemoteStorage.MendRecords();
        progress.SetProgressSafe(1f);
    }

    public override void Open()
    {
        base.Open();
        GameModeMachine.Load(new GameModeGaragePicker(GarageLoadMode.FirstBoot));
    }

    public override async Task Unload()
    {
        await base.Unload();
        // The splash goes first, because it shows the logos that are unloaded next.
        splashScreen.SafeDestroy();
        foreach (string logo in (string[])[SplashScreen.MakerLogo, SplashScreen.PartnerLogo])
            AssetStore.Unload(Assets.Load<Sprite>(logo)!);
        UseDefaultCamera(false);
    }

    private static void UseDefaultCamera(bool isUsed) =>
        DefaultCameraAudioListener.AudioListenerEnabled = DefaultCameraAudioListener.CameraEnabled = isUsed;

    // Fills the time until the last logo has come.
    private static void PrepareGarage()
    {
        GarageInfo garage = Context.Current.Get<Profile>().Garage.Info;
        PreLoader.WarmUp(Assets.Load<Sprite>(SplashScreen.TitleLogo)!); // the first thing that is drawn brings the sky and the light with it
        foreach (string scene in (string[])[.. garage.GetBarnFindScenes(), .. garage.GetGarageScenes()])
            SceneList.Prepare(scene);
    }

    private static async Task TellDamage(string message, string? file)
    {
        if (file is null)
            return;
        var popup = new AwaitablePopup(new LanguageKey(message, file), "menu_ok");
        // Showing isn't awaited, but the popup itself is, until the player closes it. The messages
        // therefore come one after another.
        _ = popup.Show();
        await popup;
        await popup.Hide();
        popup.Destroy();
    }

    private static async Task PlayVoiceOverAndFirstTrack()
    {
        string[] intros = GameAudio.Clips.LVL_GARAGE_VOs;
        // Steps to the next intro and wraps round: of 4 intros, 3 leads to (3 + 1 + 4) % 4 = 0.
        // Adding the length keeps the index in range even for a negative stored number, and the
        // first % does so for one that is too large. The list must not be empty.
        int next = (Preferences.GetInt(VoiceOverKey) % intros.Length + 1 + intros.Length) % intros.Length;
        // Stored before the delays, so that quitting early still brings a different intro next
        // time if there are several.
        Preferences.Set(VoiceOverKey, next);
        var audio = Context.Current.Get<IAudio>();
        await MainThread.Delay(VoiceDelayMilliseconds);
        // Not awaited, so the music starts 700 ms after the voice is started, not after it has
        // ended.
        AsyncErrorHandling.WrapErrors(audio.PlayOneShotAsync(intros[next]));
        await MainThread.Delay(MusicDelayMilliseconds);
        // Only the presence of the key counts: without it the fixed first track is played, and
        // afterwards a random favourite.
        if (Preferences.Has(StartTrackKey))
        {
            audio.PlayRandomFavouriteTrack();
            return;
        }
        audio.PlayFirstTrack();
        Preferences.Set(StartTrackKey, 1);
    }
}
