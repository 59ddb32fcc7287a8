namespace EngineLayer;

/// <summary>How a sound is played. May change while it plays.</summary>
public sealed class SoundSettings
{
    private static readonly KeyCurve usualRollOff = new(new(0f, 1f), new(4f, 1f), new(18f, 0.2f), new(200f, 0f));

    /// <summary>0 to 1.</summary>
    public float Volume = 1f;

    /// <summary>Speed and height of the sound; 2 is an octave up.</summary>
    public float Pitch = 1f;

    public bool Mute;
    public bool Loop;

    /// <summary>0 is the same everywhere, 1 comes wholly from its place in the world.</summary>
    public float Placed;

    /// <summary>Loudness by distance in metres.</summary>
    public KeyCurve RollOff = usualRollOff;

    /// <summary>The distance in metres beyond which nothing is heard.</summary>
    public float MaxDistance = 200f;

    /// <summary>The mixer's group: "SFX", "Music" or "Voice". Settled when a sound begins.</summary>
    public string Bus = SoundMixer.EffectsBus;

    public void CopyFrom(SoundSettings other)
    {
        Volume = other.Volume;
        Pitch = other.Pitch;
        Mute = other.Mute;
        Loop = other.Loop;
        Placed = other.Placed;
        RollOff = other.RollOff;
        MaxDistance = other.MaxDistance;
        Bus = other.Bus;
    }

    public SoundSettings Copy() => (SoundSettings)MemberwiseClone();
}
