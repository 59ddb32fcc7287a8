/*
 * Mirrors a light sequence as a row of lamps. The constructor subscribes to the sequence and makes
 * a lamp for each light of a known kind, with the sprite of that kind. From then on LightsChanged
 * switches the lamps as the sequence reports them.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using JUXFramework.Lights;

namespace FOZ;

/// <summary>The lights of a start, on the screen.</summary>
public abstract class RacingLightsHUD : GameMenu<DragLightsUI>
{
    public const string AssetPath = "UI/DragLights";

    private readonly List<DragLightComponent> lights = [];
    private readonly RaceLights sequence;

    protected RacingLightsHUD(RaceLights sequence)
        : base(AssetPath)
    {
        this.sequence = sequence;
        sequence.OnLightChanged += LightsChanged;
        // Lamps are added in the order of the sequence, because LightsChanged uses the sequence's
        // index to find them.
        foreach (var light in sequence)
        {
            var sprite = light switch
            {
                StagingLights => UI.stagingLightsOn,
                AmberLights => UI.amberLightsOn,
                GreenLights => UI.greenLightsOn,
                RedLights => UI.redLightsOn,
                _ => null,
            };
            if (sprite is not null)
                AddLight(new DragLightComponent(sprite));
        }
    }

    public void AddLight(DragLightComponent light)
    {
        light.rectTransform.SetParent(UI.lightGroup, keepWorldPlacement: false);
        // Set after the change of parent, so that the lamp has the row's scale.
        light.rectTransform.LocalScale = Vector3.One;
        lights.Add(light);
    }

    public void LightsChanged(int index, bool on)
    {
        // The sequence can outlive this display and still raise its event, when there are no lamps
        // left to switch.
        if (IsDestroyed)
            return;
        lights[index].On(on);
        // Only amber has this sound: green has the horn, and nobody waits for what comes after it.
        if (on && sequence.ElementAt(index) is AmberLights)
            ThemeSounds.Play(GameAudio.Clips.StartLamp);
    }
}
