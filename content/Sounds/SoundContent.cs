using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Sounds;

/// <summary>Makes the effects and the truck's engine.</summary>
public sealed class SoundContent : IContentMaker
{
    internal const float EngineLoudness = -15f;

    public IEnumerable<ContentTask> Tasks =>
    [
        .. GameSound.All.SelectMany(sound => Enumerable.Range(1, sound.Variations).Select(variation =>
            new ContentTask($"Sound {sound.PathOf(variation)}", bench => Add(bench, sound.PathOf(variation), sound.MakeLevel(variation))))),
        .. FiringLoops.Anchors.SelectMany(rpm => new[] { false, true }.Select(isPulling =>
            new ContentTask($"Engine at {rpm}, {(isPulling ? "pulling" : "pushed")}", bench => Add(bench, FiringLoops.ClipAt(rpm, isPulling),
                BigBlock.Loop(rpm, isPulling ? 1f : 0f, 2.2f, (int)rpm).Level(EngineLoudness))))),
        .. TruckSounds.Clips.Select(clip => new ContentTask($"Engine: {clip.Name}", bench => Add(bench, clip.PathOf(1), clip.MakeLevel(1)))),
    ];

    private static void Add(Workbench bench, string path, Signal sound) => bench.AddSound(path, sound.ToShorts(), Signal.Rate);
}
