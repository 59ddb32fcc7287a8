using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>Of all lights with this component only one shines: the one that was enabled last.</summary>
public class ImportantLight : Component
{
    private static int woken;

    private SceneLight light = null!;
    private int wokeAs; // a running number: two may wake in the same moment

    /// <summary>The important lights on active objects, the last to wake first.</summary>
    public static IEnumerable<ImportantLight> GetImportantLights()
    {
        foreach (var light in SceneObject.FindAll<ImportantLight>().OrderByDescending(light => light.wokeAs))
            yield return light;
    }

    protected override void OnCreated()
    {
        light = this.First<SceneLight>();
        wokeAs = ++woken;
    }

    protected override void OnEnabled()
    {
        foreach (var other in Others())
            other.light.Enabled = false;
        light.Enabled = true;
    }

    protected override void OnDisabled()
    {
        if (Others().FirstOrDefault() is { } other)
            other.light.Enabled = true;
        light.Enabled = false;
    }

    private IEnumerable<ImportantLight> Others() =>
        GetImportantLights().Where(other => other != this && other.light.Exists());
}
