namespace FOZ.MysteryBox;

/// <summary>One reason for the player to be lucky.</summary>
public abstract class MysteryBoxScoreModule
{
    /// <summary>From 0 to 1.</summary>
    public abstract float GetScore();
}
