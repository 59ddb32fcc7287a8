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
        Surroundings.Reset();
        Surroundings.SkyHigh = Color.Hex(0x2570C8);
        Surroundings.SkyLow = Color.Hex(0xF0DFBC);
        Surroundings.Cloud = Color.Hex(0xFFDDB8);
        Surroundings.CloudCover = 0.34f;
        Surroundings.SkyIntensity = 1.1f;
        Surroundings.Ground = Color.Hex(0x8F7148);
        Surroundings.HazeColor = Color.Hex(0xD2BA9A);
        Surroundings.HazeDensity = 0.0013f;
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        (sun.Kind, sun.CastsShadows, sun.Color, sun.Intensity) = (LightKind.Sun, true, Color.Hex(0xFFCC98), 4.1f);
        sun.Placement.Rotation = Rotations.Euler(25f, 76f, 0f);
        var grading = new ColorGrading();
        grading.Contrast.Override(0.17f);
        grading.Saturation.Override(0.03f);
        AddEffects(new AmbientOcclusion(), new Bloom(), grading);
    }

    // Old farmland: brown rather than red.
    protected override void ColorGround(Material ground)
    {
        ground.Values.SetFloat("_Relief", 1.9f);
        ground.Values.SetVector("_PackedColor", new Vector4(0.19f, 0.122f, 0.08f, 1f));
        ground.Values.SetVector("_LooseColor", new Vector4(0.32f, 0.215f, 0.142f, 1f));
        ground.Values.SetVector("_SlopeColor", new Vector4(0.22f, 0.132f, 0.082f, 1f));
        ground.Values.SetVector("_MudColor", new Vector4(0.072f, 0.05f, 0.034f, 1f));
    }
}
