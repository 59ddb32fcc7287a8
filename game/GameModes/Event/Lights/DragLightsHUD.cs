/*
 * Shows the lights in the housing for five lamps.
 */
using JUXFramework.Lights;

namespace FOZ;

public class DragLightsHUD : RacingLightsHUD
{
    public DragLightsHUD(DragLights sequence)
        : base(sequence) => UI.dragLights.SetActive(true);
}
