using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Remembers the first screen size it saw: the system reports a smaller one once the game has changed the resolution.
/// </summary>
public sealed class PlatformGooglePlay : PlatformAndroid
{
    private const string WidthKey = "ScreenNativeWidth";
    private const string HeightKey = "ScreenNativeHeight";

    public override string Name => "GooglePlay";
    public override bool CanRestorePurchases => false;
    public override bool InAppPurchasesAllowed => true;

    protected override Resolution GetNativeResolution()
    {
        Resolution measured = base.GetNativeResolution();
        if (Preferences.Has(WidthKey) && Preferences.Has(HeightKey))
            return new Resolution(Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey), measured.refreshRate);
        Preferences.Set(WidthKey, measured.width);
        Preferences.Set(HeightKey, measured.height);
        return measured;
    }
}
