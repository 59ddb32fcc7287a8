namespace FOZ.Content.Levels;

/// <summary>Something that stands between the tracks.</summary>
/// <param name="Trunk">The thickness of a tree, of which only that much stops a truck; 0 for what is solid all through.</param>
public sealed record Furniture(Prop Prop, float Trunk = 0f);
