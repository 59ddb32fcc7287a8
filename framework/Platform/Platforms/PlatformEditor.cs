namespace JUXFramework;

/// <summary>The game running inside its development tools.</summary>
public sealed class PlatformEditor : PlatformDesktop
{
    public override string Name => "Editor";
    public override bool InAppPurchasesAllowed => true;
    public override int[] AvailableRefreshRates => [60];

    public override string GetLanguageCode() => "en_AU";
}
