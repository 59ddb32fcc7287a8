namespace FOZ.Content.Levels;

/// <summary>What a piece of a level is, beyond being seen.</summary>
public enum PieceKind { Plain, Grass, Trees, Spectator, Mud, Ground, Screen, Lightning }
