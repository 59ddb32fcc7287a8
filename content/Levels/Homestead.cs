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
        Surroundings.SkyHigh = Color.Hex(0x5C7FA8);
        Surroundings.SkyLow = Color.Hex(0xDCC29A);
        Surroundings.Cloud = Color.Hex(0xF0D2B0);
        Surroundings.CloudCover = 0.45f;
        Surroundings.Ground = Color.Hex(0x8F7148);
        Surroundings.HazeColor = Color.Hex(0xC2B295);
        Surroundings.HazeDensity = 0.0022f;
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        (sun.Kind, sun.CastsShadows, sun.Color, sun.Intensity) = (LightKind.Sun, true, Color.Hex(0xFFCB8A), 3.6f);
        sun.Placement.Rotation = Rotations.Euler(25f, 102f, 0f);
        AddEffects(new AmbientOcclusion(), new Bloom(), new ColorGrading());
    }

    protected override void AddMarkers() =>
        Mark("FreestyleLevelSpawn", new Vector3(HomesteadGround.Spawn.X, 0f, HomesteadGround.Spawn.Y), heading: 0f);
}
