using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>The lights of a scene that were switched off while another one is active.</summary>
public class SceneLights
{
    public List<SceneLight> ActiveLights { get; } = [];

    public void DisableLight(SceneLight light)
    {
        light.Enabled = false;
        ActiveLights.Add(light);
    }

    /// <summary>Switches them on again.</summary>
    public void ActivateLights()
    {
        foreach (var light in ActiveLights)
            if (light.Exists())
                light.Enabled = true;
        ActiveLights.Clear();
    }
}
