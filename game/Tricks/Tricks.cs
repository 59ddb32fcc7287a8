using System;

namespace FOZ;

/// <summary>The arbiter of the thirteen freestyle tricks.</summary>
public partial class Tricks(Tricks.IVehicleTarget target) : Tricks<Trick>(target, GetTricks(target))
{
    protected new IVehicleTarget target => (IVehicleTarget)base.target;

    public static Trick[] GetTricks(IVehicleTarget target)
    {
        ArgumentNullException.ThrowIfNull(target);
        return
        [
            new TrickBackflip(target), new TrickSkyWheelie(target), new TrickAir(target), new TrickWheelie(target), new TrickSlapWheelie(target),
            new TrickDamage(target), new TrickMono(target), new TrickSide(target), new TrickMud(target), new TrickGettingDirty(target),
            new TrickCarWash(target), new TrickDonut(target), new TrickDrift(target),
        ];
    }
}
