namespace FOZ;

/// <summary>A prize of an event or a crate.</summary>
public interface IReward
{
    /// <summary>What it is worth in game cash.</summary>
    int Value { get; }

    /// <summary>For the player to read.</summary>
    string Description { get; }

    /// <summary>Gives it to the player. Saving is the caller's step.</summary>
    void ApplyReward(Profile profile);
}
