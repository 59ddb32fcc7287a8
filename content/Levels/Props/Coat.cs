using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The look of a part of a prop.</summary>
/// <param name="Texture">
/// Metres that the material's picture covers; 0 lets it follow the length of beams and pipes.
/// </param>
public readonly record struct Coat(string Material, Color Color, float Texture = 0f)
{
    public static Coat Painted(uint color) => new(LevelMaterials.Paint, Color.Hex(color), 5f);

    public static Coat Sheet(uint color) => new(LevelMaterials.Iron, Color.Hex(color), 6f);

    public static Coat Timber(uint color) => new(LevelMaterials.Wood, Color.Hex(color), 2.5f);

    public static Coat Boarded(uint color) => new(LevelMaterials.Boards, Color.Hex(color), 2.5f);

    public static Coat Concrete(uint color) => new(LevelMaterials.Concrete, Color.Hex(color), 5f);

    public static Coat Masonry(uint color) => new(LevelMaterials.Stone, Color.Hex(color), 4f);

    public static Coat Lamp(uint color) => new(LevelMaterials.Glow, Color.Hex(color), 1f);

    public Coat Times(float light) => this with { Color = Color * light };
}
