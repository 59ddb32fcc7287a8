/*
 * Finds what a full set of playing sounds costs by timing 60 frames without and with them. All
 * sources share one array of samples, and their pitches are set anew before each frame, so the
 * time for setting them is part of the result.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>64 looping sounds at changing pitch, as two trucks, the crowd and the ground make them.</summary>
internal static class Voices
{
    private const int Frames = 60;

    public static IEnumerable<Figure> Run()
    {
        double empty = Measure.InEngine(() => Measure.Best(RunFrames));
        double full = Measure.InEngine(() =>
        {
            // A plain sine wave; its height of 8000 stays well within the range of a short.
            short[] samples = Enumerable.Range(0, 96000).Select(i => (short)(8000 * Math.Sin(i * 0.05))).ToArray();
            var sources = new List<SoundSource>();
            // Makes as many sources as SoundMixer.MaxHeard says, so changing that limit changes
            // the load behind this figure.
            for (int i = 0; i < SoundMixer.MaxHeard; i++)
            {
                var source = new SceneObject("Source").AddComponent<SoundSource>();
                source.Clip = new SoundClip("Loop", samples, 44100, i % 4 == 0 ? 2 : 1);
                source.Loop = true;
                source.Volume = 0.2f;
                source.Play();
                sources.Add(source);
            }
            return Measure.Best(() =>
            {
                for (int frame = 0; frame < Frames; frame++)
                {
                    // Pitches run from 0.5 to 1.985 and shift with each frame: source 2 in frame 5
                    // gets 0.5 + 19 * 0.015 = 0.785.
                    for (int i = 0; i < sources.Count; i++)
                        sources[i].Pitch = 0.5f + (i * 7 + frame) % 100 * 0.015f;
                    EngineLoop.Frame(1.0 / 60);
                }
            });
        });
        // The frames stand for one second of play, so the extra seconds are the share of a core:
        // 0.05 s gives 5 %.
        yield return new Figure("voices-64", (full - empty) * 60 / Frames * 100, "% of a core") { Budget = 10 };
    }

    private static void RunFrames()
    {
        for (int i = 0; i < Frames; i++)
            EngineLoop.Frame(1.0 / 60);
    }
}
