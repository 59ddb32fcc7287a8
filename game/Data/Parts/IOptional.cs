/// <summary>A part that a truck may do without.</summary>
public interface IOptional
{
    /// <summary>Whether the player may take it off.</summary>
    bool IsUserRemovable { get; }
}
