using EngineLayer;

namespace JUXFramework;

/// <summary>The features and limits of a target platform.</summary>
public interface IPlatform
{
    /// <summary>A new storage for the saves. Also called on worker threads.</summary>
    IStorage GetLocalStorage();

    /// <summary>A new storage for backups and cloud saves.</summary>
    IRemoteStorage GetRemoteStorage();

    /// <summary>Also the key of values that differ per platform, so it never changes.</summary>
    string Name { get; }

    bool IsMobile { get; }
    bool IsConsole { get; }
    bool CanVibrate { get; }
    bool DeviceOrientationAvailable { get; }
    bool TouchEnabled { get; }
    bool ControllerSupported { get; }
    bool CanRestorePurchases { get; }

    /// <summary>Whether anything may be offered for real money.</summary>
    bool InAppPurchasesAllowed { get; }

    bool AnalyticsEnabled { get; }

    /// <summary>The widest first.</summary>
    Resolution[] AvailableResolutions { get; }

    /// <summary>In hertz.</summary>
    int[] AvailableRefreshRates { get; }

    Resolution DefaultResolution { get; }
    ControlType DefaultControlType { get; }
    string GetLanguageCode();

    /// <summary>Whether a control type may be offered besides the default one.</summary>
    bool SupportsAdditionalControlType(ControlType type);

    RenderTextureFormat AlphaRenderTextureFormat { get; }
    RenderTextureFormat OpaqueRenderTextureFormat { get; }
    IRegion CurrentRegion { get; }
}
