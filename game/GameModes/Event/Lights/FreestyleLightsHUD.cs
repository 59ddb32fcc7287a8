/*
 * Shows the lights in the housing for two lamps.
 */
using JUXFramework.Lights;

namespace FOZ;

public class FreestyleLightsHUD : RacingLightsHUD
{
    public FreestyleLightsHUD(RaceLights sequence)
        : base(sequence) => UI.freestyleLights.SetActive(true);
}
