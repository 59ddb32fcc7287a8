namespace EngineLayer;

/// <summary>Mixes all voices into the stream of the sound device.</summary>
public static class SoundMixer
{
    internal static void Start() { }
    internal static void Update() { }
    internal static void Stop() { }
}
