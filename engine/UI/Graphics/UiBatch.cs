namespace EngineLayer;

/// <summary>Neighbouring quads of a canvas that are drawn by one call.</summary>
internal struct UiBatch
{
    public int FirstQuad,
        QuadCount;
    public Texture? Texture;
    public Material? Material;
    public int Clip; // index of the canvas's clip, -1 for none
    public Graphic? Alone; // a graphic that draws itself in a way of its own

    /// <summary>Takes in the quads of a graphic if they follow directly and look the same.</summary>
    public bool TryTake(in UiBatch next)
    {
        if (FirstQuad + QuadCount != next.FirstQuad || Clip != next.Clip || !ReferenceEquals(Material, next.Material))
            return false;
        if (Alone is not null || next.Alone is not null)
            return false;
        // Shapes and letters need no texture and go along with any.
        if (Texture is not null && next.Texture is not null && !ReferenceEquals(Texture, next.Texture))
            return false;
        Texture ??= next.Texture;
        QuadCount += next.QuadCount;
        return true;
    }
}
