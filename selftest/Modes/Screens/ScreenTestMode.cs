/*
 * Prepares a test truck and its vehicle for derived modes to hand to their screens. They must
 * await this Load before they use either, and the phase callbacks are empty so that they need to
 * override only what they try out.
 */
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Base of the modes that show screens which need a truck.</summary>
[TestPlayer.Plays]
public abstract class ScreenTestMode : GameModePhase<GameGlobals>
{
    protected Truck truck = null!;
    protected VehicleTruck vehicleTruck = null!;
    /// <summary>
    /// Set last in Load. Until then truck and vehicleTruck may still be null, so code that runs on
    /// its own, such as OnQUI, has to check it.
    /// </summary>
    protected bool loaded;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        TestCameras.Plain(new Vector3(10f));
        truck = TruckGenerator.CreateTestTruck();
        vehicleTruck = await VehicleTruck.Create(
            truck,
            Global.QualitySettings,
            Global.Audio,
            VehicleOptions.Event,
            CancellationToken.None,
            Async.Priority.Background,
            progress
        );
        vehicleTruck.FreezeAll(); // there is no ground
        loaded = true;
    }

    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }
}
