using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>The machine, as it was when the game started. Any thread may read it.</summary>
public static class DeviceInfo
{
    private const string IdKey = "device_id";
    private const float UsualDotsPerInch = 96f;

    /// <summary>An id that was made up at random when the game first ran here.</summary>
    public static string Id { get; private set; } = "";

    /// <summary>The version of the game.</summary>
    public static string Version { get; } =
        (
            Assembly
                .GetEntryAssembly()
                ?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()
                ?.InformationalVersion
            ?? "0"
        ).Split('+')[0];

    public static bool IsDevelopmentBuild { get; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration
        is "Debug"
            or "Plain";

    /// <summary>"Windows", "Linux" or "macOS".</summary>
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : "Linux";

    /// <summary>The operating system with its version.</summary>
    public static string System { get; } = RuntimeInformation.OSDescription;

    /// <summary>The name of the graphics card, or of whatever draws in its place; empty without a window.</summary>
    public static string GraphicsName { get; internal set; } = "";

    /// <summary>The memory of the graphics card; 0 if the driver doesn't report it.</summary>
    public static int GraphicsMegabytes { get; internal set; }

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public static int ProcessorCount { get; } = Environment.ProcessorCount;

    /// <summary>The speed of the processor; 0 if the system doesn't report it.</summary>
    public static int ProcessorMegahertz { get; } = ReadProcessorSpeed();

    /// <summary>The culture of the player's system, such as "pt-BR".</summary>
    public static string Culture { get; } = CultureInfo.CurrentCulture.Name;

    /// <summary>The two letters of the player's country, such as "BR"; empty when their system names none.</summary>
    public static string Region { get; } = ReadRegion();

    /// <summary>The modes of the display with the window, the largest first; never empty.</summary>
    public static IReadOnlyList<DisplayMode> DisplayModes { get; private set; } = [new(1280, 720, 60f)];

    /// <summary>What the display shows when no game changes it.</summary>
    public static DisplayMode NativeMode { get; private set; } = new(1280, 720, 60f);

    public static float DotsPerInch { get; private set; } = UsualDotsPerInch;

    internal static void Start(EngineOptions options)
    {
        Id = Preferences.GetText(IdKey);
        if (Id.Length == 0)
        {
            Id = Guid.NewGuid().ToString("N");
            Preferences.Set(IdKey, Id);
        }
        NativeMode = new DisplayMode(options.Width, options.Height, 60f);
        DisplayModes = [NativeMode];
        DotsPerInch = UsualDotsPerInch;
        if (EngineLoop.HasWindow)
            ReadDisplay();
    }

    private static unsafe void ReadDisplay()
    {
        var display = SDL3.SDL_GetPrimaryDisplay();
        SDL_DisplayMode* native = SDL3.SDL_GetDesktopDisplayMode(display);
        if (native is not null)
            NativeMode = Convert(*native);
        using var modes = SDL3.SDL_GetFullscreenDisplayModes(display);
        var all = new List<DisplayMode> { NativeMode };
        for (int i = 0; i < modes?.Count; i++)
            all.Add(Convert(modes[i]));
        DisplayModes = all.Distinct()
            .OrderByDescending(mode => mode.Width * mode.Height)
            .ThenByDescending(mode => mode.Refresh)
            .ToArray();
        if (SDL3.SDL_GetDisplayContentScale(display) is > 0f and var scale)
            DotsPerInch = scale * UsualDotsPerInch;

        static DisplayMode Convert(SDL_DisplayMode mode) =>
            new(
                (int)MathF.Round(mode.w * mode.pixel_density),
                (int)MathF.Round(mode.h * mode.pixel_density),
                mode.refresh_rate > 0f ? mode.refresh_rate : 60f
            );
    }

    private static string ReadRegion()
    {
        try
        {
            // "IV" stands for no country.
            return RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region && region != "IV"
                ? region
                : "";
        }
        catch (ArgumentException)
        {
            return "";
        }
    }

    private static int ReadProcessorSpeed()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                return Microsoft.Win32.Registry.GetValue(
                        @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0",
                        "~MHz",
                        0
                    ) as int?
                    ?? 0;
            if (!OperatingSystem.IsLinux())
                return 0;
            string? line = File.ReadLines("/proc/cpuinfo")
                .FirstOrDefault(line => line.StartsWith("cpu MHz", StringComparison.Ordinal));
            return line is null ? 0 : (int)float.Parse(line[(line.IndexOf(':') + 1)..], CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (Disk.IsFailure(exception) || exception is FormatException)
        {
            return 0;
        }
    }
}
