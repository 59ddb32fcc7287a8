using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Sky, haze and the light that comes from everywhere: the mood of the place. Each scene has its own, which it sets
/// while it is built, and the active scene's is drawn. The sun itself is a <see cref="SceneLight"/>.
/// </summary>
public static class Surroundings
{
    /// <summary>The sky's colour straight above. <see cref="SkyLow"/> is that just over the horizon.</summary>
    public static Color SkyHigh
    {
        get => Mood.SkyHigh;
        set => Mood.SkyHigh = value;
    }
    public static Color SkyLow
    {
        get => Mood.SkyLow;
        set => Mood.SkyLow = value;
    }

    /// <summary>The ground's colour, for the light from below and the lower half of reflections.</summary>
    public static Color Ground
    {
        get => Mood.Ground;
        set => Mood.Ground = value;
    }

    public static Color Cloud
    {
        get => Mood.Cloud;
        set => Mood.Cloud = value;
    }

    /// <summary>0 is a clear sky, 1 an overcast one.</summary>
    public static float CloudCover
    {
        get => Mood.CloudCover;
        set => Mood.CloudCover = value;
    }

    /// <summary>How high heaped clouds stand round the horizon: 0 for none, 1 for towers before a storm.</summary>
    public static float CloudBanks
    {
        get => Mood.CloudBanks;
        set => Mood.CloudBanks = value;
    }

    /// <summary>How bright the sky is compared with the sun.</summary>
    public static float SkyIntensity
    {
        get => Mood.SkyIntensity;
        set => Mood.SkyIntensity = value;
    }

    /// <summary>Ambient light, as a share of what the sky would give.</summary>
    public static float AmbientIntensity
    {
        get => Mood.AmbientIntensity;
        set => Mood.AmbientIntensity = value;
    }

    /// <summary>
    /// Extra light from all sides, such as that of a ring of floodlights, without the cost of their lamps.
    /// </summary>
    public static Color Fill
    {
        get => Mood.Fill;
        set => Mood.Fill = value;
    }

    /// <summary>
    /// A soft light on trucks from the viewer's direction, like that from a film crew's reflector, so that their
    /// colours show on the shaded side too. Given as a share of the light of sky and ground.
    /// </summary>
    public static float Reflector
    {
        get => Mood.Reflector;
        set => Mood.Reflector = value;
    }

    /// <summary>How much of the view a metre of air hides: 0.003 covers a third at 150 m.</summary>
    public static float HazeDensity
    {
        get => Mood.HazeDensity;
        set => Mood.HazeDensity = value;
    }

    /// <summary>The haze's colour away from the sun. Towards the sun it takes on the sun's colour.</summary>
    public static Color HazeColor
    {
        get => Mood.HazeColor;
        set => Mood.HazeColor = value;
    }

    /// <summary>The height in metres over which the haze thins out by two thirds; 0 for the same everywhere.</summary>
    public static float HazeHeight
    {
        get => Mood.HazeHeight;
        set => Mood.HazeHeight = value;
    }

    /// <summary>
    /// Whether the haze is part of the place, such as mist or night, and is drawn even where haze is switched off.
    /// </summary>
    public static bool HazeIsWeather
    {
        get => Mood.HazeIsWeather;
        set => Mood.HazeIsWeather = value;
    }

    /// <summary>Brightens or darkens the whole picture.</summary>
    public static float Exposure
    {
        get => Mood.Exposure;
        set => Mood.Exposure = value;
    }

    /// <summary>The point from which the reflection picture is taken; null for the camera's first position.</summary>
    public static Vector3? ReflectionPoint
    {
        get => Mood.ReflectionPoint;
        set => Mood.ReflectionPoint = value;
    }

    /// <summary>
    /// The walls, floor and ceiling round the <see cref="ReflectionPoint"/>. With them, lamps and windows are mirrored
    /// where they hang, and not as if they were far away.
    /// </summary>
    public static Bounds? Room
    {
        get => Mood.Room;
        set => Mood.Room = value;
    }

    internal static float ShownHaze => HazeIsWeather ? HazeDensity : HazeDensity * Quality.Haze;

    internal static bool ShowsHaze => ShownHaze > 0f;

    internal static int ReflectionRequest { get; private set; }

    private static SceneMood Mood => SceneList.SceneForNewObjects.Mood;

    /// <summary>Call this after the place itself has changed, for example when lamps go on.</summary>
    public static void RefreshReflection() => ReflectionRequest++;

    /// <summary>Resets everything to a late, slightly hazy afternoon.</summary>
    public static void Reset() => SceneList.SceneForNewObjects.Mood = new SceneMood();

    internal static Vector3 LinearOf(Color color) => ((Vector4)color.Linear).AsVector3();
}
