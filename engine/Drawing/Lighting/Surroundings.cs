using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Sky, haze and the light that comes from everywhere: the mood of the place. A scene sets it while it is built; the sun itself
/// is a <see cref="SceneLight"/>.
/// </summary>
public static class Surroundings
{
    static Surroundings() => Reset();

    /// <summary>Straight above, and just over the horizon.</summary>
    public static Color SkyHigh { get; set; }
    public static Color SkyLow { get; set; }

    /// <summary>What the ground throws back: the light from below, and the dark half of reflections.</summary>
    public static Color Ground { get; set; }

    public static Color Cloud { get; set; }

    /// <summary>0 is a clear sky, 1 a closed one.</summary>
    public static float CloudCover { get; set; }

    /// <summary>How bright the sky is beside the sun.</summary>
    public static float SkyIntensity { get; set; }

    /// <summary>Light from everywhere, as a share of what the sky would give.</summary>
    public static float AmbientIntensity { get; set; }

    /// <summary>How much of the view a metre of air hides: 0.003 covers a third at 150 m.</summary>
    public static float HazeDensity { get; set; }

    /// <summary>Away from the sun; towards it the haze takes the sun's own colour.</summary>
    public static Color HazeColor { get; set; }

    /// <summary>Metres in which the haze thins out by two thirds with height; 0 for the same everywhere.</summary>
    public static float HazeHeight { get; set; }

    /// <summary>Brightens or darkens the whole picture.</summary>
    public static float Exposure { get; set; }

    /// <summary>From where shiny things see the place; from the camera's first position when not set.</summary>
    public static Vector3? ReflectionPoint { get; set; }

    internal static int ReflectionRequest { get; private set; }

    /// <summary>After the place itself has changed, such as lamps going on.</summary>
    public static void RefreshReflection() => ReflectionRequest++;

    /// <summary>Back to a late, slightly hazy afternoon.</summary>
    public static void Reset()
    {
        SkyHigh = Color.Hex(0x5F86B5);
        SkyLow = Color.Hex(0xC9C6BC);
        Ground = Color.Hex(0x9A7358);
        Cloud = Color.Hex(0xF2E6DA);
        CloudCover = 0.4f;
        SkyIntensity = 1f;
        AmbientIntensity = 1f;
        HazeDensity = 0.0025f;
        HazeColor = Color.Hex(0xB3B4B5);
        HazeHeight = 60f;
        Exposure = 1f;
        ReflectionPoint = null;
    }

    internal static Vector3 LinearOf(Color color) => color.Linear is var v ? new Vector3(v.X, v.Y, v.Z) : default;
}
