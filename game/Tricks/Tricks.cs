/*
 * Builds the list of freestyle tricks and passes it to the generic arbiter, which polls them and
 * keeps at most one running. GetTricks runs while the arguments of the base constructor are worked
 * out, so it can't use the instance and takes the target as a parameter. A row's priority decides
 * what it can interrupt and also when it is polled: while a trick runs, the others of equal or
 * lower priority are skipped and their state stands still.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>The arbiter of the freestyle tricks.</summary>
public partial class Tricks(Tricks.IVehicleTarget target) : Tricks<Trick>(target, GetTricks(target))
{
    /// <summary>
    /// The cast holds because the constructor accepts only an IVehicleTarget and the base field is
    /// readonly.
    /// </summary>
    protected new IVehicleTarget target => (IVehicleTarget)base.target;

    /// <summary>
    /// All tricks, a row each. One that begins takes over from one with a lower priority, and of two that begin
    /// together with the same priority the upper one wins.
    /// </summary>
    public static Trick[] GetTricks(IVehicleTarget target)
    {
        // Checked here because the tricks are made before the arbiter's constructor gets to its
        // own check.
        ArgumentNullException.ThrowIfNull(target);
        var config = Config.Get<TrickConfig>();
        // Keep to one row per class: GetTrickStats keys a dictionary by type and would throw on a
        // second. Priority outranks the order of rows: if Air (1) and Damage (8) become active in
        // the same tick, Air starts first and Damage ends it at once. Slap Wheelie (4) has to rank
        // above Air (1), or it would not be polled during the jump that it must see.
        return
        [
            new TrickBackflip(target)
            {
                Name = "Backflip",
                Priority = 9,
                OpeningPoints = config.BackFlipInitialScore,
            },
            new TrickSkyWheelie(target)
            {
                Name = "Sky Wheelie",
                Priority = 2,
                OpeningPoints = config.SkyWheelieInitialScore,
                TrickCategory = 1,
            },
            new TrickAir(target)
            {
                Name = "Air",
                Priority = 1,
                OpeningPoints = config.AirInitialScore,
                TrickCategory = 1,
            },
            new TrickWheelie(target)
            {
                Name = "Wheelie",
                Priority = 2,
                OpeningPoints = config.WheelieInitialScore,
            },
            new TrickSlapWheelie(target)
            {
                Name = "Slap Wheelie",
                Priority = 4,
                OpeningPoints = config.SlapWheelieInitialScore,
            },
            new TrickDamage(target)
            {
                Name = "Damage",
                Priority = 8,
                OpeningPoints = 2000,
            },
            new TrickMono(target)
            {
                Name = "Mono",
                Priority = 3,
                OpeningPoints = config.MonoInitialScore,
            },
            new TrickSide(target)
            {
                Name = "Side",
                Priority = 3,
                OpeningPoints = config.SideInitialScore,
            },
            new TrickMud(target)
            {
                Name = "Mud",
                Priority = 1,
                OpeningPoints = config.MudInitialScore,
                TimesToHalf = config.MudRunsToHalf,
            },
            new TrickGettingDirty(target) { Name = "GettingDirty", Priority = 2 }, // pays by the mud alone
            new TrickCarWash(target) { Name = "CarWash", Priority = 2 },
            new TrickDonut(target)
            {
                Name = "Donut",
                Priority = 2,
                OpeningPoints = config.DonutInitialScore,
                TimesToHalf = config.DonutTurnsToHalf,
            },
            new TrickDrift(target)
            {
                Name = "Drift",
                Priority = 1,
                OpeningPoints = config.DriftInitialScore,
                TimesToHalf = config.DriftsToHalf,
            },
        ];
    }
}
