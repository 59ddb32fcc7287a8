using JUXFramework;
using JUXFramework.IoC;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>Says how each service of the game is made. Found and set up at the start.</summary>
public class Binder : Context
{
    protected override void Setup()
    {
        Bind<ILocalizer, GameFontBindingLocalizer>(); // each screen has its own
        Bind<IBugAttachmentUploader>(() => new WaterfallAttachmentUploader(new FirebaseBugUploader(), new AmazonS3BugUploader()));
        Bind<NativePlatform>().AsSingleton();
        Bind<AnalyticsService>().AsSingleton();
        Bind<IAdvert>(() => new Advert(AdvertPlatformFactory.Create())).AsSingleton();
        Bind<Notifications>().AsSingleton();
        Bind(() => AudioSettings.CrateFromData(new AudioSettingsData())).AsSingleton(); // the defaults: nothing saves them yet
        Bind<IAudio>(() => new MasterAudioController(Get<AudioSettings>())).AsSingleton();
        Bind<AudioTrackSelector>().AsSingleton();
        Bind<MainMenuActionSet>().AsSingleton();
    }
}
