namespace JUXFramework;

public abstract class PlatformAndroid : PlatformMobile
{
    protected PlatformAndroid() { }

    public override bool CanVibrate => true;
    public override bool DeviceOrientationAvailable => true;
    public override bool TouchEnabled => true;
    public override bool ControllerSupported => true;

    /// <summary>Set by the phone's port of the game, once the game services run.</summary>
    public ISavedGameClient? SavedGames { get; set; }

    public override IRemoteStorage GetRemoteStorage() =>
        new GooglePlayRemoteStorage(IoC.Context.Current.Get<NativePlatform>(), () => SavedGames);
}
