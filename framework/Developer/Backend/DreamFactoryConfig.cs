using System;

namespace JUXFramework;

public class DreamFactoryConfig : Config
{
    public string apiURL = "";

    public Uri URL =>
        string.IsNullOrWhiteSpace(apiURL)
            ? throw new InvalidOperationException(
                $"No backend: set apiURL under \"{GetOverridesKey(typeof(DreamFactoryConfig))}\" in the remote settings."
            )
            : new Uri(apiURL);
}
