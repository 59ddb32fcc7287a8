using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Analytics;
using JUXFramework.IoC;
using JUXFramework.Purchasing;
using AnalyticsService = JUXFramework.Analytics.Analytics;
using IO = JUXFramework.IO;

namespace FOZ.IoC.Bindings;

/// <summary>
/// Defines how each service of the game is made, which happens when it is first asked for. Storage, database and audio
/// load asynchronously: awaiting audio once loads all three, and from then on every request answers at once.
/// </summary>
public class Binder : Context
{
    private IDatabase Saves => Get<IDatabase>();

    protected override void Setup()
    {
        Bind(() => new FirebaseServerPrefs(ZorvID.ID, new UserDevices())).AsSingleton();
        Bind(() => Get<FirebaseServerPrefs>().AsIRemoteConfigAdvertZorvAds());
        Bind<ILocalizer, GameFontBindingLocalizer>(); // each screen has its own
        Bind<IBugAttachmentUploader>(() =>
            new WaterfallAttachmentUploader(new FirebaseBugUploader(), new AmazonS3BugUploader())
        );
        Bind<IStorage>(LoadStorage).AsSingleton();
        Bind(MakeNativePlatform).AsSingleton();
        Bind<IRemoteStorage>(MakeCloudStorage).AsSingleton();
        Bind(() => new RemoteStorageLocal(IO.Path.Combine(IO.Path.PersistentDataPath, "saves"))).AsSingleton();
        Bind<RemoteStorage>().AsSingleton();
        Bind(GameIAPListFactory.Create).AsSingleton();
        Bind<IDatabase>(LoadDatabase).AsSingleton();
        Bind(() => Saves.Profile); // not kept: a restored backup brings another
        Bind(() => new StoreZorv(new GameStoreProcessor(), Get<IAPList>())).AsSingleton();
        Bind(MakeAchievements).AsSingleton();
        Bind<AnalyticsService>().AsSingleton();
        Bind<GameStore>().AsSingleton();
        Bind<IAdvert>(() => new Advert(AdvertPlatformFactory.Create())).AsSingleton();
        Bind<Notifications>().AsSingleton();
        Bind<IAudio>(LoadAudio).AsSingleton();
        Bind(() =>
                new Shadows(
                    Saves.QualitySettings,
                    ~LayerTable.Mask(LayerTable.T4m, LayerTable.Garage, LayerTable.Water)
                )
            )
            .AsSingleton();
        Bind(() => new VibrationController(Saves.ControlsSettings.Vibrate)).AsSingleton();
        Bind<AudioTrackSelector>().AsSingleton();
        Bind<MainMenuActionSet>().AsSingleton();
        Bind<Screenshots>().AsSingleton();

        // Two narrow views of the saves, for classes that need no more.
        Bind<ISubscriptionStatus>(() => Saves.Profile);
        Bind<IAudioSettings>(() => Saves.AudioSettings);
    }

    private static async Task<IStorage> LoadStorage()
    {
        var storage = await Task.Run(Platform.Current.GetLocalStorage);
        await storage.Load();
        return storage;
    }

    private static NativePlatform MakeNativePlatform()
    {
        var platform = new NativePlatform();
        platform.AchievementsRequested += AchievementsMenu.Open;
        return platform;
    }

    private Achievements MakeAchievements()
    {
        Get<NativePlatform>(); // reads what has been won, before anything in a run asks for it
        var achievements = new Achievements(Info.ByType<AchievementInfo>());
        achievements.Won += AchievementsMenu.Announce;
        return achievements;
    }

    private IRemoteStorage MakeCloudStorage()
    {
        Get<NativePlatform>(); // signs the player in, where a platform has that
        return Platform.Current.GetRemoteStorage();
    }

    private async Task<IDatabase> LoadDatabase() => await GameDatabase.Load(await GetAsync<IStorage>());

    private async Task<IAudio> LoadAudio() => new MasterAudioController((await GetAsync<IDatabase>()).AudioSettings);
}
