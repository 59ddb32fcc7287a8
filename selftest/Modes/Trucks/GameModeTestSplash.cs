using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Puts the truck in front of the pond in the first arena, and back there on request.</summary>
public sealed class GameModeTestSplash : GameModeTestBaseEvent
{
    internal static readonly Vector3 spawnPosition = new(-44f, 1f, -16f);

    public override void Update()
    {
        if (Devices.WentDown(EngineLayer.Key.Space))
            RespawnTruck();
    }

    public override void OnQUI()
    {
        QUI.Label("Press Spacebar to Respawn the Truck");
        if (QUI.Button("Respawn Truck"))
            RespawnTruck();
    }

    protected override Placement GetSpawn() =>
        new SceneObject("Spawn") { Placement = { Position = spawnPosition } }.Placement;

    private void RespawnTruck() => truck.Respawn(spawnPosition, Quaternion.Identity);
}
