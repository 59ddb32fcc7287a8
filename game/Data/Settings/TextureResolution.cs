namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum TextureResolution
{
    Quarter = 0,
    Half = 1,
    Full = 2,
}
