/*
 * Lists the work of making sounds: a task for each variation of each GameSound, for each mix of
 * engine voice, revs and pulling or not, and for each truck clip. A task pairs a name with a
 * lambda, so its sound is made only when the task runs with a bench.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Sounds;

/// <summary>Makes the effects and the truck's engine.</summary>
public sealed class SoundContent : IContentMaker
{
    /// <summary>
    /// TruckSounds sets its clips relative to this, so a change here moves them together: idle
    /// comes to -15 - 19 = -34.
    /// </summary>
    internal const float EngineLoudness = -15f;

    public IEnumerable<ContentTask> Tasks =>
        [
            .. GameSound.All.SelectMany(sound =>
                Enumerable
                    .Range(1, sound.Variations)
                    .Select(variation => new ContentTask($"Sound {sound.PathOf(variation)}", bench =>
                        sound.AddTo(bench, variation)
                    ))
            ),
            .. from voice in Enum.GetValues<EngineVoice>()
            from revs in FiringLoops.Anchors
            from isPulling in new[] { false, true }
            select new ContentTask($"Engine {FiringLoops.ClipAt(voice, revs, isPulling)}", bench =>
                Add(
                    bench,
                    FiringLoops.ClipAt(voice, revs, isPulling),
                    FiringEngine.Of(voice).MakeLevel(revs, isPulling ? 1f : 0f)
                )
            ),
            .. TruckSounds.Clips.Select(clip => new ContentTask($"Engine: {clip.Name}", bench => clip.AddTo(bench, 1))),
        ];

    private static void Add(Workbench bench, string path, Signal sound) =>
        bench.AddSound(path, sound.ToShorts(), Signal.Rate);
}
