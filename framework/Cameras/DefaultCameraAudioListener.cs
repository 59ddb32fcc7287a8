/*
 * Keeps one scene object with a camera and a sound listener, made on first use of any property and
 * made anew if it has been destroyed.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Clears the screen and listens to sounds while no director exists yet. Both are off until they are switched on.
/// </summary>
public static class DefaultCameraAudioListener
{
    private static SceneCamera? camera;
    private static SoundListener? audio;

    public static Color CameraBackgroundColor
    {
        get => Camera.ClearColor;
        set => Camera.ClearColor = value;
    }
    /// <summary>
    /// Even reading this creates the object, and then gives false.
    /// </summary>
    public static bool CameraEnabled
    {
        get => Camera.Enabled;
        set => Camera.Enabled = value;
    }
    public static bool AudioListenerEnabled
    {
        get => Audio.Enabled;
        set => Audio.Enabled = value;
    }

    private static SceneCamera Camera
    {
        get
        {
            // Create replaces both fields together, so camera and listener belong to the same
            // object.
            if (!camera.Exists())
                Create(ref camera, ref audio);
            return camera!;
        }
    }

    private static SoundListener Audio
    {
        get
        {
            if (!audio.Exists())
                Create(ref camera, ref audio);
            return audio!;
        }
    }

    /// <summary>
    /// The parameters hide the static fields of the same names: a caller passing its own variables
    /// gets a separate pair and leaves the shared one alone.
    /// </summary>
    public static void Create(ref SceneCamera? camera, ref SoundListener? audio)
    {
        var holder = new SceneObject(nameof(DefaultCameraAudioListener));
        SceneList.Keep(holder);
        camera = holder.AddComponent<SceneCamera>();
        camera.Clear = CameraClear.Color;
        camera.ClearColor = Color.Black;
        // No layer is drawn, so only the clear colour appears.
        camera.LayerMask = 0;
        camera.Order = int.MinValue; // every other camera draws over it
        camera.Enabled = false;
        audio = holder.AddComponent<SoundListener>();
        audio.Enabled = false;
    }
}
