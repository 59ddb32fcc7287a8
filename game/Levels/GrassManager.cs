using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Thins out the patches of grass below it, as the player's settings ask.</summary>
public class GrassManager : Entity
{
    /// <summary>The least distance between two patches that stay, in metres.</summary>
    public float low = 25f,
        medium = 10f,
        high = 5f;

    public void SetDensity(GrassDensity density)
    {
        float spacing = density switch
        {
            GrassDensity.Low => low,
            GrassDensity.Medium => medium,
            GrassDensity.High => high,
            _ => 0f,
        };
        var kept = new List<Vector3>();
        foreach (var patch in GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            Vector3 position = patch.Placement.Position;
            patch.Enabled =
                density != GrassDensity.None && !kept.Exists(other => Vector3.Distance(other, position) < spacing);
            if (patch.Enabled)
                kept.Add(position);
        }
    }

    protected override void OnStarted()
    {
        if (EngineQuality.Saved is { } quality)
            SetDensity(quality.GrassDensity);
    }
}
