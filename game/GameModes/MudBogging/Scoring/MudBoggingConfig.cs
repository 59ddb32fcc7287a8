using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>How the gates of a mud course are set out and what they are worth.</summary>
public class MudBoggingConfig : Config
{
    /// <summary>The path of the template of one pole.</summary>
    public string gatePrefab = "";

    /// <summary>Metres from gate to gate. A truck must have left one before it reaches the next.</summary>
    public float distributionDistance = 5f;
    public int gatePassScore = 5;

    public Template GatePrefab =>
        TemplateStore.Find(gatePrefab)
        ?? throw new System.InvalidOperationException($"There is no pole \"{gatePrefab}\".");
    public float DistributionDistance => distributionDistance;
    public int GatePassScore => gatePassScore;
}
