using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>Makes the effects and the truck's engine.</summary>
public sealed class SoundContent : IContentMaker
{
    // Of the truck's own five clips. Its drive loop is played from 0.7 to 1.5 times as fast.
    private const float IdleRpm = 1500f, DriveRpm = 5000f, EngineLoudness = -15f;

    public IEnumerable<ContentTask> Tasks =>
    [
        .. GameSound.All.SelectMany(sound => Enumerable.Range(1, sound.Variations).Select(variation =>
            new ContentTask($"Sound {sound.PathOf(variation)}", bench => Add(bench, sound.PathOf(variation), sound.MakeLevel(variation))))),
        .. TruckEngineSound.Anchors.SelectMany(rpm => new[] { false, true }.Select(isPulling =>
            new ContentTask($"Engine at {rpm}, {(isPulling ? "pulling" : "pushed")}", bench => Add(bench, TruckEngineSound.ClipAt(rpm, isPulling),
                BigBlock.Loop(rpm, isPulling ? 1f : 0f, 2.2f, (int)rpm).Level(EngineLoudness))))),
        new("Truck clips", AddTruckClips),
    ];

    private static void AddTruckClips(Workbench bench)
    {
        Add(bench, "Sounds/Truck/Idle", BigBlock.Loop(IdleRpm, 0.25f, 3f, 1).Level(EngineLoudness - 3f));
        Add(bench, "Sounds/Truck/RevUp", BigBlock.Sweep(1.5f, time => Numbers.Lerp(IdleRpm, DriveRpm, time), _ => 1f, 2).Fade(0.02f, 0.3f).Level(EngineLoudness));
        Add(bench, "Sounds/Truck/Drive", BigBlock.Loop(DriveRpm, 1f, 3f, 3).Level(EngineLoudness));
        Add(bench, "Sounds/Truck/RevDown", BigBlock.Sweep(1.5f, Envelope.Slide(DriveRpm, IdleRpm, 1.2f), _ => 0f, 4).Fade(0.02f, 0.4f).Level(EngineLoudness - 2f));
        Add(bench, "Sounds/Truck/Dirt", Terrain.Dirt(3f, 1).Level(EngineLoudness - 6f));
    }

    private static void Add(Workbench bench, string path, Signal sound) => bench.AddSound(path, sound.ToShorts(), Signal.Rate);
}
