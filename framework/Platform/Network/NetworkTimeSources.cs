using EngineLayer;

namespace JUXFramework.Network;

/// <summary>Who is asked for the time, in this order. Both lists may be empty.</summary>
public sealed class NetworkTimeSources : DataAsset
{
    public string[] ntpServers = ["time.cloudflare.com", "time.google.com"];

    /// <summary>Pages of plain http: their answers carry a date.</summary>
    public string[] webServers = ["http://example.com/", "http://example.org/"];
}
