namespace FOZ.Content.Levels;

/// <summary>The role of a piece of a level, beyond being seen.</summary>
public enum PieceKind
{
    Plain,
    Grass,
    Trees,
    Spectator,
    Mud,
    Ground,
    Screen,
    Lightning,
}
