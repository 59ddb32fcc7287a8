/*
 * Supplies what platforms share: storages, language, region, render formats and the choice of a
 * screen resolution. Subclasses fill in the abstract features and override defaults that don't
 * fit. DefaultResolution passes AvailableResolutions and the screen's density to ChooseResolution,
 * so overriding the list also changes the default.
 */
using System;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>The common part of all platforms. Their objects hold no state.</summary>
public abstract class PlatformBase : IPlatform
{
    private const float ComfortableDotsPerInch = 326f;

    protected PlatformBase() { }

    public abstract string Name { get; }
    public abstract bool IsMobile { get; }
    public abstract bool IsConsole { get; }
    public abstract bool CanVibrate { get; }
    public abstract bool DeviceOrientationAvailable { get; }
    public abstract bool TouchEnabled { get; }
    public abstract bool ControllerSupported { get; }
    public abstract bool CanRestorePurchases { get; }
    public abstract bool InAppPurchasesAllowed { get; }
    public abstract bool AnalyticsEnabled { get; }
    public abstract ControlType DefaultControlType { get; }

    // Narrower formats save memory on phones only.
    public virtual RenderTextureFormat AlphaRenderTextureFormat => RenderTextureFormat.Rgba8;
    public virtual RenderTextureFormat OpaqueRenderTextureFormat => RenderTextureFormat.Rgba8;

    public virtual IRegion CurrentRegion => GetRegion(DeviceInfo.Region);

    public virtual string GetLanguageCode() => DeviceInfo.Culture;

    public virtual IStorage GetLocalStorage() =>
        new FileSystemStorage(Folders.Saves, IO.Path.Combine(IO.Path.PersistentDataPath, ".logs"));

    public virtual IRemoteStorage GetRemoteStorage() =>
        new RemoteStorageLocal(IO.Path.Combine(IO.Path.PersistentDataPath, ".remote"));

    public virtual Resolution[] AvailableResolutions
    {
        get
        {
            // The factors fall, which keeps the list widest first as ChooseResolution expects. A
            // native 1920x1080 gives 1920x1080, 1440x810, 960x540 and 480x270.
            Resolution native = GetNativeResolution();
            return new[] { 1f, 0.75f, 0.5f, 0.25f }
                .Select(factor => new Resolution(
                    (int)(native.width * factor),
                    (int)(native.height * factor),
                    native.refreshRate
                ))
                .ToArray();
        }
    }

    public virtual int[] AvailableRefreshRates => [30, 60, 90, 120, 144];

    public virtual Resolution DefaultResolution => ChooseResolution(AvailableResolutions, DeviceInfo.DotsPerInch);

    /// <summary>
    /// Keyboard and wheel give false here even where one is the default, so callers have to
    /// consider DefaultControlType separately.
    /// </summary>
    public virtual bool SupportsAdditionalControlType(ControlType type) =>
        type switch
        {
            ControlType.Controller => ControllerSupported,
            ControlType.Touch => TouchEnabled,
            ControlType.Tilt => DeviceOrientationAvailable,
            _ => false,
        };

    /// <summary>
    /// The resolution nearest to a comfortable pixel density: finer pixels than the eye can tell apart only cost time.
    /// </summary>
    internal static Resolution ChooseResolution(Resolution[] widestFirst, float dotsPerInch)
    {
        // The list must not be empty, and its first entry must be the widest, because the scale is
        // applied to it.
        Resolution widest = widestFirst[0];
        float scale = ComfortableDotsPerInch / dotsPerInch; // infinite for a screen that doesn't report its density
        EngineLog.Note("Optimal ppi scale found: " + scale.ToString(CultureInfo.InvariantCulture));
        // Screens at or below the comfortable density keep full size, and so do those of unknown
        // density.
        if (scale >= 1f)
            return widest;

        // Only widths are compared, and on a tie the earlier, wider one wins. At 400 dots per inch
        // the scale is 0.815, so a width of 2400 aims at 1956; of 2400, 1800, 1200 and 600, the
        // nearest is 1800.
        Resolution closest = widestFirst.MinBy(resolution => MathF.Abs(resolution.width - scale * widest.width));
        // Only for the log; the result is a resolution from the list.
        var optimal = new Resolution((int)(widest.width * scale), (int)(widest.height * scale), 0);
        EngineLog.Note(
            $"Optimal resolution: {optimal}. Found closest available resolution ({Array.IndexOf(widestFirst, closest) + 1}/{widestFirst.Length}): {closest}"
        );
        return closest;
    }

    /// <summary>The modes of the display without those that differ in refresh rate only.</summary>
    internal static Resolution[] DistinctResolutions(Resolution[] modes, bool preferHighRates) =>
        modes
            .GroupBy(mode => (mode.width, mode.height))
            .Select(sameSize => preferHighRates ? sameSize.MaxBy(mode => mode.refreshRate) : sameSize.First())
            .OrderByDescending(mode => mode.width)
            .ToArray();

    /// <summary>
    /// Codes other than these two share the global units but keep their own code for names and
    /// currency.
    /// </summary>
    internal static IRegion GetRegion(string region) =>
        region switch
        {
            "US" => new RegionUS(region),
            "GB" => new RegionGB(region),
            _ => new RegionGlobal(region),
        };

    protected static Resolution[] DisplayModes => DeviceInfo.DisplayModes.Select(ToResolution).ToArray();

    protected static Resolution CurrentMode => ToResolution(DeviceInfo.NativeMode);

    /// <summary>
    /// The rate is set to 60 whatever the display runs at, and the scaled resolutions inherit it.
    /// </summary>
    protected virtual Resolution GetNativeResolution() => CurrentMode with { refreshRate = 60 };

    /// <summary>
    /// Displays may report fractional rates; 59.94 becomes 60.
    /// </summary>
    private static Resolution ToResolution(DisplayMode mode) =>
        new(mode.Width, mode.Height, (int)MathF.Round(mode.Refresh));
}
