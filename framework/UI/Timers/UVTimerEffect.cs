using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Narrows the picture on its object to one of its four by four cells, counted from the upper left.</summary>
public sealed class UVTimerEffect : Component, IUVTimerGlyph, IUiMeshChange
{
    private UiImage? image;
    private long offset;

    public UiImage Image => image ??= SceneObject.GetOrAddComponent<UiImage>();

    public long Offset
    {
        get => offset;
        set
        {
            offset = value;
            Image.MarkMesh();
        }
    }

    public void Change(UiMesh mesh)
    {
        if (!Image.Sprite.Exists())
            return;
        Vector2 corner = new Vector2(offset % 4, 3 - offset / 4) * Image.Sprite.Size;
        foreach (ref UiVertex vertex in mesh.Vertices)
            vertex.Uv = (vertex.Uv + corner) * 0.25f;
    }
}
