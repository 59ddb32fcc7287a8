namespace JUXFramework;

public interface IAudioSettings
{
    /// <summary>From 0 to 1, like <see cref="SfxVolume"/>.</summary>
    float MusicVolume { get; set; }
    float SfxVolume { get; set; }
    bool IsMuted { get; set; }
}
