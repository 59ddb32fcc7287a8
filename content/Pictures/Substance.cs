using EngineLayer;

namespace FOZ.Content.Pictures;

/// <summary>The material of a layer of a picture.</summary>
/// <param name="Gloss">0 is chalk, 1 a mirror.</param>
/// <param name="Metal">0 or 1; between them only where one wears off the other.</param>
/// <param name="Painted">How much of the paint chosen by the player covers it.</param>
public readonly record struct Substance(Color Color, float Gloss, float Metal = 0f, float Painted = 0f);
