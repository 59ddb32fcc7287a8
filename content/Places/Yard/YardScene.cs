/*
 * Puts the scenery loaded from Path under one root far from the origin, then hands spawn points,
 * cameras and effects to the TruckYard and adds lights and sky. Build is an iterator: its code
 * runs as the caller enumerates it, so the markers, lights and mood are set only once the caller
 * has gone past the last loading step. Positions passed along with the root are relative to it.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Places;

/// <summary>Builds the place where trucks are found and bought, on a golden evening.</summary>
public sealed class YardScene : ISceneBuilder
{
    public const string Name = "Barn Find",
        Path = "Places/" + Name,
        Effects = "PostProcessing/DefaultPostProcBarnFind";

    private const float Lens = 44f;

    // The garage is loaded at the same time, round the origin; from here it lies behind all cameras and beyond their
    // reach.
    private static readonly Vector3 origin = new(0f, 0f, 420f),
        aim = new(0f, 1.65f, 0f);

    public void Prepare() => PlacePlan.Prepare(Path);

    public IEnumerable<float> Build(Scene scene)
    {
        var yard = new SceneObject("Yard").AddComponent<TruckYard>();
        Placement root = yard.Placement;
        root.Position = origin;
        foreach (float done in PlacePlan.Load<PlacePlan>(Path).Build(root))
            yield return done;

        // Both are the spots where trucks stand. The podium is ProLot raised by PodiumHeight, (44,
        // 0.22, 0), so that a truck stands on the top that YardScenery models and not in it.
        Vector3 barn = new(0f, 0f, -1.2f),
            podium = YardScenery.ProLot + Vector3.UnitY * YardScenery.PodiumHeight;
        Markers.Floor(root, barn, 30f, 30f);
        Markers.Floor(root, podium, 8f, 8f);
        yard.barnFindSpawn = Markers.Add(root, "Barn spawn", barn, 196f);
        yard.barnFindCamera = Markers.View(root, "Barn camera", barn + new Vector3(4.4f, 1.7f, -8.2f), barn + aim);
        yard.proYardSpawn = Markers.Add(root, "Pro spawn", podium, 200f);
        yard.proYardCamera = Markers.View(root, "Pro camera", podium + new Vector3(4.2f, 1.2f, -8.4f), podium + aim);
        (yard.barnFindFov, yard.proYardFov) = (Lens, Lens);
        yard.yardView = Markers.View(root, "Yard view", new Vector3(30f, 9f, -34f), new Vector3(18f, 2f, 0f));
        yard.postProcessVolume = Markers.Effects(root, Effects);

        Markers.Sun(root, height: 24f, heading: -28f, 0xFFD2A0, 2.9f);
        Markers.Lamp(root, new Vector3(-2f, 4.2f, 4f), 0xFFB060, 16f, 10f);
        Markers.Lamp(root, barn + new Vector3(5f, 2.2f, -4.5f), 0xFFE8D0, 10f, 12f);
        SetMood();
    }

    private static void SetMood()
    {
        Surroundings.Reset();
        Surroundings.SkyHigh = Color.Hex(0x3A76C0);
        Surroundings.SkyLow = Color.Hex(0xF0DCB8);
        Surroundings.Cloud = Color.Hex(0xFFDDB8);
        Surroundings.Ground = Color.Hex(0x8F7148);
        Surroundings.HazeColor = Color.Hex(0xD2BA9A);
        Surroundings.HazeDensity = 0.002f;
        // No root is passed here, so the offset of the yard has to be added by hand.
        Surroundings.ReflectionPoint = origin + new Vector3(3f, 2.4f, -6f);
    }
}
