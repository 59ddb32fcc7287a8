/*
 * Tests a vehicle's options one flag at a time by masking; comparing with zero is enough because
 * each tested flag is a single bit, whereas a combined mask would pass on any one of its bits.
 */
namespace FOZ;

public static class VehicleOptionsExtensions
{
    public static bool PanelDamageEnabled(this VehicleOptions options) =>
        (options & VehicleOptions.PanelDamageEnabled) != 0;

    public static bool AxleDamageEnabled(this VehicleOptions options) =>
        (options & VehicleOptions.AxleDamageEnabled) != 0;

    public static bool AnimationsEnabled(this VehicleOptions options) =>
        (options & VehicleOptions.AnimationsEnabled) != 0;

    public static bool CombineEngine(this VehicleOptions options) => (options & VehicleOptions.CombineEngine) != 0;

    public static bool TyreDeformationEnabled(this VehicleOptions options) =>
        (options & VehicleOptions.TyreDeformation) != 0;

    /// <summary>
    /// Display is 1 + 64 + 128 = 193, and 193 &amp; 128 leaves 128, so true; Event is 51, which
    /// leaves 0, so false.
    /// </summary>
    public static bool EngineAudioMuted(this VehicleOptions options) =>
        (options & VehicleOptions.EngineAudioMuted) != 0;
}
