/*
 * Redraws the named buttons and sliders each frame and logs the name of one that was used.
 */
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework.Testing;

/// <summary>Puts buttons and sliders on the quick overlay, and logs their use.</summary>
public sealed class QUITest : Component
{
    [Stored]
    public List<string> buttonNames = [],
        sliderNames = [],
        toggleNames = [];

    [Stored]
    public List<float> sliderValues = [];

    protected override void OnFrame()
    {
        foreach (string name in buttonNames)
            if (QUI.Button(name))
                EngineLog.Log(name);
        for (int i = 0; i < sliderNames.Count; i++)
        {
            // Names and values are paired by index, so a value list shorter than the name list
            // throws here. The copy is needed because a list element cannot be passed by ref.
            float value = sliderValues[i];
            if (!QUI.Slider(sliderNames[i], ref value))
                continue;
            sliderValues[i] = value;
            EngineLog.Log(sliderNames[i]);
        }
    }
}
