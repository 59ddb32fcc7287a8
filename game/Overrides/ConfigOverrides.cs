using System;
using JUXFramework;

namespace FOZ.ServerOverrides;

/// <summary>Changes to configuration that come with remote config; see <see cref="Config"/>.</summary>
public static class ConfigOverrides
{
    public static string GetOverridesKey(Type configType) => Config.GetOverridesKey(configType);

    public static void ApplyOverrides(IServerPrefs serverPrefs) => Config.ApplyOverrides(serverPrefs);
}
