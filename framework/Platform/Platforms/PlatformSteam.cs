/*
 * Offers each screen size once, at its highest refresh rate.
 */
namespace JUXFramework;

public abstract class PlatformSteam : PlatformDesktop
{
    protected PlatformSteam() { }

    public override Resolution[] AvailableResolutions => DistinctResolutions(DisplayModes, preferHighRates: true);
}
