using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The hour and the weather of a venue.</summary>
/// <param name="SkyLow">The sky's colour just over the horizon.</param>
/// <param name="Bounce">The light that the ground reflects.</param>
public sealed record Mood(Color SkyHigh, Color SkyLow, Color Bounce)
{
    private const float Weather = 0.002f; // haze at least as dense as this counts as weather

    public required (Color Color, float Strength) Sun { get; init; }

    /// <summary>Degrees over the horizon, and the heading in which the light travels.</summary>
    public required (float Height, float Heading) SunAt { get; init; }

    /// <summary>The cover runs from 0 for a clear sky to 1 for a closed one.</summary>
    public required (Color Color, float Cover) Clouds { get; init; }

    /// <summary>How high heaped clouds stand behind the hills, from 0 to 1.</summary>
    public float Banks { get; init; }

    /// <summary>The density is the share of the view that a metre of air hides.</summary>
    public required (Color Color, float Density) Haze { get; init; }

    /// <summary>Metres in which the haze thins out.</summary>
    public float HazeHeight { get; init; } = 60f;

    /// <summary>Whether the sun glitters on water: from 0 under a closed sky to 1.</summary>
    public float Glitter => Numbers.InverseLerp(0.7f, 0.4f, Clouds.Cover);

    /// <summary>The light that the floodlights add from all sides.</summary>
    public Color Fill { get; init; } = Color.Black;

    /// <summary>
    /// Big lamps aimed at the middle of the arena, for the long crossed shadows of a night. Only fine settings show
    /// them.
    /// </summary>
    public (Color Color, float Strength, Vector3 Place)[] Floodlights { get; init; } = [];

    /// <summary>The motes that drift through the air.</summary>
    public Motes? Motes { get; init; }

    public float SkyStrength { get; init; } = 1f;
    public float Ambient { get; init; } = 1f;

    /// <summary>The soft light on trucks; see <see cref="Surroundings.Reflector"/>.</summary>
    public float Reflector { get; init; } = 0.9f;

    public float Contrast { get; init; } = 0.1f;
    public float Bloom { get; init; } = 0.07f;

    /// <summary>Sets sky and haze, and puts the sun and the effects into the scene that is being built.</summary>
    public void Apply()
    {
        Surroundings.Reset();
        Surroundings.SkyHigh = SkyHigh;
        Surroundings.SkyLow = SkyLow;
        Surroundings.Ground = Bounce;
        (Surroundings.Cloud, Surroundings.CloudCover) = Clouds;
        Surroundings.CloudBanks = Banks;
        (Surroundings.HazeColor, Surroundings.HazeDensity) = Haze;
        Surroundings.HazeHeight = HazeHeight;
        Surroundings.HazeIsWeather = Haze.Density >= Weather;
        (Surroundings.SkyIntensity, Surroundings.AmbientIntensity) = (SkyStrength, Ambient);
        Surroundings.Fill = Fill;
        Surroundings.Reflector = Reflector;

        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        sun.Kind = LightKind.Sun;
        sun.CastsShadows = true;
        (sun.Color, sun.Intensity) = Sun;
        sun.Placement.Rotation = Rotations.Euler(SunAt.Height, SunAt.Heading, 0f);

        foreach (var (color, strength, place) in Floodlights)
        {
            var lamp = new SceneObject("Floodlight").AddComponent<SceneLight>();
            lamp.Kind = LightKind.Spot;
            lamp.CastsShadows = true;
            lamp.IsFloodlight = true;
            float distance = place.Length(); // the strength is that in the middle, as it is for a sun
            lamp.Color = color;
            lamp.Intensity = strength * distance * distance;
            lamp.Range = distance * 2.2f;
            lamp.SpotAngle = 88f;
            lamp.Placement.SetPose(place, Rotations.Look(-place));
        }

        var grading = new ColorGrading();
        var bloom = new Bloom();
        grading.Contrast.Override(Contrast);
        bloom.Intensity.Override(Bloom);
        var profile = new EffectProfile();
        foreach (var effect in (EffectSettings[])[new AmbientOcclusion(), bloom, grading])
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects") { Layer = GameLayers.PostProcessingLayer }
            .AddComponent<PostVolume>()
            .SharedProfile = profile;
    }
}
