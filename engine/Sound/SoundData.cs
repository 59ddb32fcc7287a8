namespace EngineLayer;

/// <summary>Anything that can be heard.</summary>
public abstract class SoundData : EngineObject
{
    /// <summary>The length in seconds.</summary>
    public abstract float Length { get; }

    internal abstract Voice CreateVoice();
}
