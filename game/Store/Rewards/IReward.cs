namespace FOZ;

/// <summary>A prize of an event or a crate.</summary>
public interface IReward
{
    /// <summary>What it is worth in game cash.</summary>
    int Value { get; }

    /// <summary>The text that tells the player what the reward is.</summary>
    string Description { get; }

    /// <summary>Gives the reward to the player. The caller must save it.</summary>
    void ApplyReward(Profile profile);
}
