namespace EngineLayer;

/// <summary>What a render texture can hold in each pixel.</summary>
public enum RenderTextureFormat
{
    /// <summary>Four bytes, colours in sRGB.</summary>
    Rgba8,

    /// <summary>One byte: masks and shadows.</summary>
    SingleChannel,

    /// <summary>Four half floats: light brighter than white, water heights, normals.</summary>
    HalfFloat,
}
