using EngineLayer;

namespace JUXFramework.Network;

/// <summary>The servers that are asked for the time, in this order. Both lists may be empty.</summary>
public sealed class NetworkTimeSources : DataAsset
{
    public string[] ntpServers = ["time.cloudflare.com", "time.google.com"];

    /// <summary>Plain http pages, whose responses carry a date.</summary>
    public string[] webServers = ["http://example.com/", "http://example.org/"];
}
