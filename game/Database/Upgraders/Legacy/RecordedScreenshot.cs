using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>A photo of the old gallery.</summary>
public class RecordedScreenshot
{
    /// <summary>The path of its two files below the data folder, without their endings.</summary>
    [Saved]
    public string? Path { get; set; }

    [Saved]
    public bool IsMissingIcon { get; set; }

    [Saved]
    public bool IsMissingTexture { get; set; }

    [Saved]
    public int Width { get; set; }

    [Saved]
    public int Height { get; set; }

    [Saved]
    public int Id { get; set; }
}
