/*
 * Maps names to functions that make test scenes, and opens them in two ways. Open expects an
 * engine that already runs and leaves it running. Photograph starts a hidden one, sets the
 * quality, calls Open, can time a number of frames, saves the picture and stops the engine again,
 * even after a failure.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>All gallery scenes by name.</summary>
public static class Gallery
{
    /// <summary>
    /// Holds functions rather than scenes, so nothing is built until a name is opened, and opening
    /// it twice gives two separate scenes. Upper and lower case are the same in names.
    /// </summary>
    private static readonly Dictionary<string, Func<GalleryScene>> scenes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["shapes"] = () => new ShapesScene(),
        ["paint"] = () => new PaintScene(),
        ["particles"] = () => new ParticleScene(),
        ["water"] = () => new WaterScene(),
        ["projector"] = () => new ProjectorScene(),
        ["night"] = () => new NightScene(),
        ["ground"] = () => new GroundScene(),
        ["effects"] = () => new EffectsScene(EffectsScene.Usual),
        ["effects-none"] = () => new EffectsScene(),
        ["occlusion"] = () => new EffectsScene(new AmbientOcclusion()),
        ["bloom"] = () => new EffectsScene(new Bloom()),
        ["grading"] = () => new EffectsScene(new ColorGrading()),
        ["focus"] = () => new EffectsScene(Focus()),
        ["motion"] = () => new EffectsScene(new MotionBlur()),
        ["mirrors"] = () => new EffectsScene(new ScreenReflections()),
        ["exposure"] = () => new EffectsScene(new AutoExposure()),
    };

    public static IEnumerable<string> Names => scenes.Keys;

    private static DepthOfField Focus()
    {
        var lens = new DepthOfField();
        lens.FocusDistance.Override(6f);
        lens.Aperture.Override(1.4f);
        return lens;
    }

    /// <summary>Opens a scene in the running engine.</summary>
    public static GalleryScene Open(string name)
    {
        if (!scenes.TryGetValue(name, out var make))
            throw new ArgumentException($"There is no gallery scene \"{name}\". There are: {string.Join(", ", scenes.Keys)}.", nameof(name));
        var scene = make();
        scene.Open();
        return scene;
    }

    /// <summary>Draws a scene without showing a window and writes a picture of it.</summary>
    /// <param name="settings">Such as "level=250", "frames=100" or "scale=2".</param>
    public static void Photograph(string name, string path, int width, int height, IReadOnlyDictionary<string, string> settings)
    {
        // A missing key gives the usual value. Text that isn't a number throws, and since the
        // calls are inside the try, the engine is still stopped.
        float Setting(string key, float usual) => settings.TryGetValue(key, out string? text) ? float.Parse(text, CultureInfo.InvariantCulture) : usual;

        EngineLoop.Start(new EngineOptions { Kind = StartKind.Window, Hidden = true, Width = width, Height = height });
        try
        {
            // Quality is set before the scene opens, so that its content is already made under
            // these settings.
            Quality.ShaderLevel = (int)Setting("level", 1000f);
            Quality.RenderScale = Setting("scale", 1f);
            Quality.Samples = (int)Setting("samples", 2f);
            Open(name);
            EngineLoop.Advance(0.1f);
            int frames = (int)Setting("frames", 0f);
            double best = double.MaxValue;
            var work = Process.GetCurrentProcess().TotalProcessorTime;
            // With the usual 0 frames nothing is timed and the picture shows the scene after 0.1
            // seconds. With frames=60 it shows it one second later.
            for (int i = 0; i < frames; i++)
            {
                long began = Stopwatch.GetTimestamp();
                EngineLoop.Frame(1.0 / 60.0);
                // Without this wait the clock would stop while the graphics card may still be
                // drawing, and the time would cover little more than handing over the work.
                Drawing.WaitForCard();
                best = Math.Min(best, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
            // Processor time is summed over all threads of the process and then averaged, unlike
            // the best single frame above: 800 ms over 100 frames prints as 8.0, even if the
            // frames took less time by the clock.
            work = Process.GetCurrentProcess().TotalProcessorTime - work;
            if (frames > 0)
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{name}: {best:F1} ms a frame at best, {work.TotalMilliseconds / frames:F1} ms of all processors together"));
            Drawing.SaveScreen(path);
        }
        finally
        {
            EngineLoop.Stop();
        }
    }
}
