/*
 * Prints measurements for a person to read and asserts nothing: one test lists the frames of a
 * drive that allocate memory, the other lists what various kinds of abuse do to a new truck.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;
using Xunit.Abstractions;

namespace FOZ.UnitTests;
public sealed class Scratch(ITestOutputHelper o) : GameTest
{
    [Fact] public void Garbage()
    {
        ProvingGround.Make();
        var truck = TestTrucks.Make(TestTrucks.Middling(), new Vector3(ProvingGround.Washboard, 0, 0));
        truck.Hold(throttle: 1f);
        // Three seconds under way first, so that the allocations of the start are not among the
        // 180 frames measured.
        EngineLoop.Advance(3f);
        // Counts only this thread's memory. The line is written after the second reading, so its
        // own text does not count.
        for (int i = 0; i < 180; i++) { long b = GC.GetAllocatedBytesForCurrentThread(); EngineLoop.Frame(1/60.0); b = GC.GetAllocatedBytesForCurrentThread() - b; if (b > 0) o.WriteLine($"{i}: {b} {truck.IsDamaged()} {truck.BrokenWheelCount} g{truck.CurrentGear}"); }
    }
    [Fact] public void Balance()
    {
        ProvingGround.Make();
        foreach (var (name, act) in new (string, Action<VehicleTruck>)[] { ("drop2", t => Abuse.Drop(t, 2)), ("drop5", t => Abuse.Drop(t, 5)), ("drop10", t => Abuse.Drop(t, 10)), ("wall10", t => Abuse.HitWall(t, 10)), ("wall20", t => Abuse.HitWall(t, 20, 20)), ("roll", t => Abuse.Roll(t)), ("hard", Abuse.HardRun) })
        {
            // A new truck for each kind of abuse, so that damage does not add up.
            var r = TruckGenerator.MakeNewTruck(Info.ByType<TruckInfo>().First(), true);
            var t = TestTrucks.Make(r, Vector3.Zero);
            act(t);
            Report(name, t, r);
            t.Destroy();
        }
    }
    /// <summary>
    /// The record r must be the one that t was made from: damage comes from t, the durability that
    /// scales it from r.
    /// </summary>
    void Report(string name, VehicleTruck t, Truck r)
    {
        string F(float[] a, float k) => string.Join(" ", a.Select(x => (x * k).ToString("0.0")));
        var w = t.GetAccruedWear();
        o.WriteLine($"{name}: susp {F(t.SuspensionDamage, r.FrontSuspension!.CurrentDurability)} wheel {F(t.WheelDamage, r.FrontWheels!.CurrentDurability)} axle {F(t.AxleDamage, r.FrontAxle!.CurrentDurability)} lost {t.BrokenWheelCount} hits {r.Damage!.First().Collisions.Count} pieces {t.GetShatteredPieceCount()} attached {string.Join("|", r.Damage!.Select(d => string.Concat(d.PiecesAttached.Select(p => p ? 1 : 0))))} wear mean {w.GetWearDelta(r):0.000} max {r.EquippedParts().OfType<IWearable>().Max(p => w.GetWearDelta(p)):0.000} {r.EquippedParts().OfType<IWearable>().MaxBy(p => w.GetWearDelta(p))!.GetType().Name}");
    }
}
