/*
 * Adds the number of caravans the environment reports for the frame, which can be more than one; a
 * frame with none is skipped and writes no log note.
 */
using EngineLayer;

namespace FOZ.Stats;

/// <summary>Caravans that have come apart.</summary>
public sealed class CaravansSmashed(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Environment.GetDidDestroyCaravan() > 0;

    protected override float Sample()
    {
        EngineLog.Note("Smashed a caravan!");
        return Environment.GetDidDestroyCaravan();
    }
}
