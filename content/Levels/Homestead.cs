/*
 * Sets the light and the colours of the level through two overrides of LevelBuilder. SetMood
 * writes the shared Surroundings, then adds one sun and the screen effects; ColorGround writes
 * shader values into the ground material it is handed. Neither returns anything, so they act only
 * through what they change.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The family farm where it all begins, on a golden evening.</summary>
public sealed class Homestead() : LevelBuilder(Path)
{
    public const string Name = "Homestead", Path = "Levels/Homestead";
    public const int Number = 8;

    protected override void SetMood()
    {
        // Reset comes before the assignments, since run after them it would undo this mood.
        Surroundings.Reset();
        Surroundings.SkyHigh = Color.Hex(0x2C70C2);
        Surroundings.SkyLow = Color.Hex(0xEBCDA4);
        Surroundings.Cloud = Color.Hex(0xFFDDB8);
        Surroundings.CloudCover = 0.34f;
        Surroundings.SkyIntensity = 1.12f;
        Surroundings.Ground = Color.Hex(0x8F7148);
        Surroundings.HazeColor = Color.Hex(0xD2BA9A);
        Surroundings.HazeDensity = 0.0018f;
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        (sun.Kind, sun.CastsShadows, sun.Color, sun.Intensity) = (LightKind.Sun, true, Color.Hex(0xFFC78C), 4f);
        sun.Placement.Rotation = Rotations.Euler(25f, 92f, 0f);
        var grading = new ColorGrading();
        // Only contrast and saturation are overridden; the rest of the grading stays as
        // constructed.
        grading.Contrast.Override(0.12f);
        grading.Saturation.Override(0.06f);
        AddEffects(new AmbientOcclusion(), new Bloom(), grading);
    }

    // Old farmland: brown rather than red.
    protected override void ColorGround(Material ground)
    {
        ground.Values.SetFloat("_Relief", 1.9f);
        ground.Values.SetVector("_PackedColor", new Vector4(0.235f, 0.152f, 0.098f, 1f));
        ground.Values.SetVector("_LooseColor", new Vector4(0.40f, 0.275f, 0.18f, 1f));
        ground.Values.SetVector("_SlopeColor", new Vector4(0.31f, 0.19f, 0.115f, 1f));
    }
}
