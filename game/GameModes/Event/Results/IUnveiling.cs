namespace FOZ;

/// <summary>
/// A page that shows bit by bit what the player has won. Its "Next" first shows all at once, and goes on only when
/// there is no more to see.
/// </summary>
public interface IUnveiling
{
    bool IsUnveiling { get; }
}
