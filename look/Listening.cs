/*
 * Answers a name pattern with a sheet of recorded sound, looking first among the stored sounds and
 * songs and, if none match, among engine drives made on the spot. Draw chooses between the two.
 * SamplesOf turns a stored sound into samples, while DriveAround puts a listener and an engine
 * into the scene, records them and removes them again. Only the drives also leave a .wav file
 * beside the sheet.
 */
using System;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Tests;

namespace FOZ.Look;

/// <summary>Finds sounds and songs by name, and lets the truck's engine run.</summary>
internal static class Listening
{
    /// <summary>
    /// Each engine as a driver makes it sound: idle, full throttle through two gears and into the limiter, foot off.
    /// </summary>
    public const string Drive = "Sounds/Drive";

    /// <returns>False if nothing has such a name.</returns>
    public static bool Draw(Regex names, string file)
    {
        var found = new[] { "Sounds", "Songs" }
            .SelectMany(AssetStore.LoadAll<SoundData>)
            .Where(sound => names.IsMatch(PathOf(sound)))
            .ToArray();
        if (found.Length > 0)
        {
            SoundSheet.Save(file, [.. found.Select(sound => (PathOf(sound), SamplesOf(sound)))]);
            return true;
        }

        // The bare name picks all voices, so a pattern that fits exactly Sounds/Drive and nothing
        // longer still finds them.
        var drives = Enum.GetValues<EngineVoice>()
            .Select(voice => (Name: $"{Drive} {voice}", Voice: voice))
            .Where(drive => names.IsMatch(Drive) || names.IsMatch(drive.Name))
            .Select(drive => (drive.Name, Heard: DriveAround(drive.Voice)))
            .ToArray();
        if (drives.Length == 0)
            return false;
        // The drives can be listened to as well, one after the other.
        File.WriteAllBytes(
            IOPath.ChangeExtension(file, ".wav"),
            WaveForm.Write(
                [.. drives.SelectMany(drive => drive.Heard).Select(sample => (short)(sample * short.MaxValue))],
                48_000,
                1
            )
        );
        SoundSheet.Save(file, drives);
        return true;
    }

    private static string PathOf(SoundData sound) => IOPath.ChangeExtension(AssetStore.PathOf(sound)!, null);

    private static float[] SamplesOf(SoundData sound)
    {
        // Samples of a clip lie interleaved, so taking those at multiples of Channels keeps the
        // first channel: 0, 2, 4 for stereo. Dividing by 32768 brings 16-bit values into the range
        // from -1 to just below 1.
        if (sound is SoundClip clip)
            return
            [
                .. clip.Samples.ToArray().Where((_, i) => i % clip.Channels == 0).Select(sample => sample / 32768f),
            ];
        SoundMixer.Play(sound, new SoundSettings());
        return SoundSheet.Record(sound.Length);
    }

    private static float[] DriveAround(EngineVoice voice)
    {
        var ears = new SceneObject("Ears");
        ears.AddComponent<SoundListener>();
        var engine = EngineStand.Make(voice);
        engine.Placement.Position = new System.Numerics.Vector3(0f, 0f, 2f);
        float[] heard = SoundSheet.Record(9f, time =>
        {
            engine.Pedal = time is > 1.5f and < 6.5f ? 1f : 0f;
            // Revs climb from 0.2 to 0.92, drop to 0.6 at 3.5 s for the second gear, reach the
            // limit of 1 at 5.5 s and, once the pedal is up at 6.5 s, fall from 0.95 to 0.2 by
            // about 8.4 s.
            engine.RevShare = time switch
            {
                < 1.5f => 0.2f,
                < 3.5f => 0.2f + (time - 1.5f) * 0.36f,
                < 6.5f => MathF.Min(0.6f + (time - 3.5f) * 0.2f, 1f),
                _ => MathF.Max(0.2f, 0.95f - (time - 6.5f) * 0.4f),
            };
        });
        // Engine and listener have to go before the next voice is recorded, or they would still be
        // in its scene.
        engine.Audio.Destroy();
        EngineObject.Destroy(engine.SceneObject);
        EngineObject.Destroy(ears);
        return heard;
    }
}
