namespace JUXFramework;

public interface IAudioSettings
{
    /// <summary>0 to 1, like the other.</summary>
    float MusicVolume { get; set; }
    float SfxVolume { get; set; }
    bool IsMuted { get; set; }
}
