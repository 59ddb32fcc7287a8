namespace EngineLayer;

/// <summary>Texture units that hold the same picture for everything in a view.</summary>
internal static class FrameTextures
{
    public const int BodyShade = 7,
        Glyphs = 8,
        Relief = 9,
        Depth = 10,
        Noise = 11,
        SunShadow = 12,
        LampShadow = 13,
        Reflection = 14,
        Sky = 15;

    /// <summary>
    /// The unit of a shared picture; -1 for the textures of materials, which use the units from 0 on.
    /// </summary>
    public static int UnitOf(string sampler) =>
        sampler switch
        {
            "bodyShadow" => BodyShade,
            "glyphs" => Glyphs,
            "depthPicture" => Depth,
            "reliefPicture" => Relief,
            "noisePicture" => Noise,
            "sunShadow" => SunShadow,
            "lampShadow" => LampShadow,
            "reflectionPicture" => Reflection,
            "skyPicture" => Sky,
            _ => -1,
        };
}
