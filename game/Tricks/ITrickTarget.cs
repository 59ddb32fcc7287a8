namespace FOZ;

/// <summary>What performs tricks.</summary>
public interface ITrickTarget
{
    /// <summary>Whether tricks may be judged and scored now.</summary>
    bool GetEnabled();
}
