/*
 * Holds one scene's settings for sky, light, haze and reflection as plain fields, whose defaults
 * stay in force until something else is assigned.
 */
using System.Numerics;

namespace EngineLayer;

/// <summary>One scene's values of <see cref="Surroundings"/>.</summary>
internal sealed class SceneMood
{
    public Color SkyHigh = Color.Hex(0x5F86B5);
    public Color SkyLow = Color.Hex(0xC9C6BC);
    public Color Ground = Color.Hex(0x9A7358);
    public Color Cloud = Color.Hex(0xF2E6DA);
    public float CloudCover = 0.4f;
    public float CloudBanks;
    public float SkyIntensity = 1f;
    public float AmbientIntensity = 1f;
    public Color Fill = Color.Black;
    public float Reflector;
    public float HazeDensity = 0.0025f;
    public Color HazeColor = Color.Hex(0xB3B4B5);
    public float HazeHeight = 60f;
    public bool HazeIsWeather;
    public float Exposure = 1f;
    /// <summary>
    /// While Surroundings has no such point, PlaceReflection draws from the camera's position.
    /// </summary>
    public Vector3? ReflectionPoint;
    public Bounds? Room;
}
