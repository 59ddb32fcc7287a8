namespace EngineLayer;

/// <summary>Shows a texture as it is, such as what a camera has drawn.</summary>
public sealed class UiPicture : Graphic
{
    [Stored]
    private Texture? picture;

    [Stored]
    private Rect part = new(0f, 0f, 1f, 1f);

    public Texture? Picture
    {
        get => picture;
        set
        {
            picture = value;
            MarkMesh();
        }
    }

    /// <summary>
    /// The part that is shown, in shares of the texture; beyond 0..1 it repeats, if the texture does.
    /// </summary>
    public Rect Part
    {
        get => part;
        set
        {
            part = value;
            MarkMesh();
        }
    }

    protected internal override Texture? Texture => picture.Exists() ? picture : null;

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        if (picture.Exists())
            mesh.AddPicture(rect, part, new Color32(255, 255, 255), UiVertexKind.WholePicture);
    }
}
