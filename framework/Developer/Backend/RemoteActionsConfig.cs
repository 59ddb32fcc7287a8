using EngineLayer;

namespace JUXFramework;

/// <summary>The keys of the backend's two services. The account is in the <see cref="DeveloperSettings"/>.</summary>
public class RemoteActionsConfig : Config
{
    [Stored]
    internal string filesAPIKey = "";

    [Stored]
    internal string resultsAPIKey = "";

    public string FilesAPIKey => filesAPIKey;
    public string ResultsAPIKey => resultsAPIKey;
}
