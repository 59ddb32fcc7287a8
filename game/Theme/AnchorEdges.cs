namespace FOZ;

/// <summary>The lines that a box may be anchored to, each from 0 at its parent's left or lower edge to 1.</summary>
public readonly record struct AnchorEdges(float left, float right, float top, float bottom, float center);
