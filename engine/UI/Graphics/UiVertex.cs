using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>A corner of a screen element, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv; // pixels of the texture or of the glyph atlas; for shapes, the place seen from the middle
    public Color32 Color;
    public Vector4 Shape; // of shapes: half width, half height, corner radius, border width
    public float Kind; // a UiVertexKind
    public float Softness; // of shapes: width of the soft edge; of glyphs: how much bolder
}
