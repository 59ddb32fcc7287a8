/*
 * Gathers facts about the machine once, when the object is made; Analytics raises it right after
 * SessionStart.
 */
using EngineLayer;

namespace JUXFramework.Analytics;

/// <summary>The machine that the game runs on.</summary>
public sealed class UserDevices : Analytic
{
    public UserDevices()
        : base("user_devices")
    {
        // Keys must differ from those Analytics writes itself, such as "name" or "userid", since
        // its TryAdd drops a parameter whose key is taken.
        Add("platform", Platform.Current.Name);
        Add("operatingSystem", DeviceInfo.System);
        Add("processorCount", DeviceInfo.ProcessorCount);
        Add("processorFrequency", DeviceInfo.ProcessorMegahertz);
        Add("systemMemorySize", DeviceInfo.MemoryMegabytes);
        Add("graphicsDeviceName", DeviceInfo.GraphicsName);
        Add("graphicsMemorySize", DeviceInfo.GraphicsMegabytes);
        Add("screenWidth", DeviceInfo.NativeMode.Width);
        Add("screenHeight", DeviceInfo.NativeMode.Height);
        Add("appVersion", DeviceInfo.Version);
    }
}
