/*
 * Looks up services in the current context on each access and prepares them when the game starts.
 * Load first awaits audio, which brings storage and database with it, so the plain Get calls after
 * it find them loaded. Remote config comes next, because its overrides may alter the quality
 * settings that StartQuality then applies. A config that is late or fails doesn't stop the start:
 * the game goes on without its overrides.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.ServerOverrides;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Purchasing;
using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>
/// Gives modes and screens access to the game's services, without keeping any itself. It also applies the player's
/// settings.
/// </summary>
public partial class GameGlobals : Global, IPhaseData
{
    private const float FirstWaitSeconds = 10f,
        LaterWaitSeconds = 2f;

    public IAudio Audio => Get<IAudio>();
    public AudioSettings AudioSettings => Saves.AudioSettings;
    public QualitySettings QualitySettings => Saves.QualitySettings;
    public ControlsSettings ControlsSettings => Saves.ControlsSettings;
    public GeneralSettings GeneralSettings => Saves.GeneralSettings;
    public DeveloperSettings DeveloperSettings => Saves.DeveloperSettings;
    public Achievements Achievements => Get<Achievements>();
    public GameStore Store => Get<GameStore>();
    public IAPList IAPList => Get<IAPList>();
    public Shadows Shadows => Get<Shadows>();
    public RemoteStorage RemoteStorage => Get<RemoteStorage>();
    public VibrationController Vibration => Get<VibrationController>();
    public IAdvert Adverts => Get<IAdvert>();
    public INotificationsRawListener Notifications => Get<Notifications>();
    /// <summary>
    /// The profile is looked up anew on each read and write, so after a restored backup this
    /// reaches the new one. Setting it doesn't save by itself.
    /// </summary>
    public VehicleCameraMode CameraMode
    {
        get => Get<Profile>().CameraMode;
        set => Get<Profile>().CameraMode = value;
    }

    /// <summary>The preference that tells whether this version of the game has had its remote config once.</summary>
    internal static string OverridesAppliedKey => "game.foz.applyinfooverrides." + Application.version;

    private static IDatabase Saves => ForgivingDatabase.Instance;

    public override async Task Load()
    {
        await Context.Current.GetAsync<IAudio>(); // loaded already, unless the program was started with another mode than its first
        Farewell.Prepare();
        await LoadRemoteConfig();
        ApplyGeneral(GeneralSettings);
        // Not awaited, so loading doesn't wait for the store; WrapErrors takes charge of the task.
        AsyncErrorHandling.WrapErrors(Get<StoreZorv>().ConfirmPendingPurchases());
        // The result is dropped on purpose: asking is what creates this singleton.
        Get<AudioTrackSelector>(); // before the first song
        StartQuality();
    }

    private static T Get<T>() => Context.Current.Get<T>();

    private static async Task LoadRemoteConfig()
    {
        var prefs = Get<FirebaseServerPrefs>();
        var ready = prefs.IsReady();
        // Example: on the first start of a version the key reads 0, so an unfinished fetch is
        // awaited behind a notice for up to 10 seconds. Once the key is 1, the limit is 2 seconds
        // and no notice appears.
        if (ready.IsCompleted || Preferences.GetInt(OverridesAppliedKey) != 0)
            await ready.CancelWith(TimeSpan.FromSeconds(LaterWaitSeconds));
        else
            await WaitBehindNotice(ready);
        // Checks the fetch itself, not how the wait ended. Returning here leaves the key unset, so
        // the next start may show the notice again.
        if (!ready.IsCompletedSuccessfully)
        {
            Bug.Breadcrumb("Using default profile");
            return;
        }
        Action[] overrides =
        [
            () => InfoOverrides.ApplyOverrides(prefs, GameDatabase.OnOverrideInfos),
            () => ConfigOverrides.ApplyOverrides(prefs),
            () => QualitySettings.ApplyProfileOverrides(prefs),
        ];
        foreach (var apply in overrides)
        {
            // Each override has its own try, so one that fails is logged and the rest still run.
            // Exceptions counted as unsafe pass through and end the loading.
            try
            {
                apply();
            }
            catch (Exception exception) when (!exception.IsUnsafeException())
            {
                EngineLog.Exception(exception);
            }
        }
        // Reached even if an override failed and was logged: the key records that config arrived,
        // not that all of it could be used.
        Preferences.Set(OverridesAppliedKey, 1);
    }

    private static async Task WaitBehindNotice(Task ready)
    {
        var notice = new NotificationDropdown();
        notice.Popup("detecting_graphics_settings", progress: true, animate: true, FirstWaitSeconds);
        try
        {
            await ready.CancelWith(TimeSpan.FromSeconds(FirstWaitSeconds));
        }
        finally
        {
            // In a finally block so that the notice also goes when the wait throws.
            notice.Destroy();
        }
    }
}
