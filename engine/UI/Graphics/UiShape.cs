namespace EngineLayer;

/// <summary>A plain or shaded rectangle with smooth edges: panels, bars, frames, shadows.</summary>
public sealed class UiShape : Graphic
{
    [Stored]
    private float radius,
        border,
        softness;

    [Stored]
    private Color? topColor;

    /// <summary>The radius of the corners.</summary>
    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    /// <summary>Width of the frame; 0 fills the whole rectangle.</summary>
    public float Border
    {
        get => border;
        set => Set(ref border, value);
    }

    /// <summary>How far the edge fades out, beyond the rectangle.</summary>
    public float Softness
    {
        get => softness;
        set => Set(ref softness, value);
    }

    /// <summary>The colour runs into this one towards the top.</summary>
    public Color? TopColor
    {
        get => topColor;
        set
        {
            topColor = value;
            MarkMesh();
        }
    }

    private protected override bool BakesColor => true;

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        if (rect.Width > 0f && rect.Height > 0f)
            mesh.AddShape(rect, Color, topColor ?? Color, radius, border, softness);
    }

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        MarkMesh();
    }
}
