namespace EngineLayer;

/// <summary>What a canvas notes about each of its graphics.</summary>
internal struct GraphicState
{
    public float Alpha; // of all groups above
    public bool LetsPointerBy; // a group above does not block the pointer
    public int Clip; // index of the canvas's clip, -1 for none
    public int FirstQuad,
        Room; // in the canvas's vertices; room for more than it draws now
    public Rect Bounds; // of the drawn quads, on the canvas
    public bool IsSeen; // as its object's components were told last
    public bool IsChanged; // since the vertices were last written
}
