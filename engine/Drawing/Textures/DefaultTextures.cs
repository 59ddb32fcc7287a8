namespace EngineLayer;

/// <summary>The textures that shaders read where a material has none.</summary>
internal static class DefaultTextures
{
    public static Texture White { get; } = Make("White", new Color32(255, 255, 255));
    public static Texture Black { get; } = Make("Black", new Color32(0, 0, 0));
    public static Texture Clear { get; } = Make("Clear", new Color32(0, 0, 0, 0));
    /// <summary>
    /// Shaders commonly unpack 0..255 to -1..1: 128 becomes about 0 and 255 becomes 1, a normal
    /// straight out of the surface.
    /// </summary>
    public static Texture FlatNormal { get; } = Make("Flat normal", new Color32(128, 128, 255));

    public static Texture For(string shaderValue) =>
        shaderValue switch
        {
            "_BumpMap" or "_WorldNormal" or "_Normal" => FlatNormal,
            "_Decal" or "_UVMask" => Clear,
            "_HeightMap" or "_PreviousTex" or "_ShadowTex" => Black,
            "_GrainTex" => ReliefPicture.Texture,
            _ => White,
        };

    private static Texture Make(string name, Color32 color) =>
        new(1, 1, mipmaps: false) { Name = name, Pixels = [color] };
}
