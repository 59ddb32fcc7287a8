namespace EngineLayer;

/// <summary>Which side of triangles is left out.</summary>
internal enum CullMode
{
    None,
    Back,
    Front,
}
