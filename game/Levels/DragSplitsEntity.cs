using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A post beside a split: yellow while the truck is on its way, green once it has passed.</summary>
public class DragSplitsEntity : Entity
{
    public SceneObject?[] yellowLights = [],
        greenLights = [];

    public void TurnYellow() => Switch(yellow: true, green: false);

    public void TurnGreen() => Switch(yellow: false, green: true);

    public void TurnOff() => Switch(yellow: false, green: false);

    private void Switch(bool yellow, bool green)
    {
        foreach (var lamp in yellowLights)
            SafeSetActive(lamp, yellow);
        foreach (var lamp in greenLights)
            SafeSetActive(lamp, green);
    }

    private static void SafeSetActive(SceneObject? lamp, bool active)
    {
        if (lamp.Exists())
            lamp.SetActive(active);
    }
}
