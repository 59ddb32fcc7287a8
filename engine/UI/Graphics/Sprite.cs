using System.Numerics;

namespace EngineLayer;

/// <summary>A picture for screens: a texture, or a rectangle of one.</summary>
public sealed class Sprite : EngineObject
{
    public Sprite(string name, Texture texture, Rect rect)
    {
        Name = name;
        Texture = texture;
        Rect = rect;
    }

    public Texture Texture { get; }

    /// <summary>The rectangle in the texture's pixels, from its lower left corner.</summary>
    public Rect Rect { get; }

    /// <summary>Widths of its edges, as its sheet stores them: left, bottom, right, top. Images don't need them.</summary>
    public Vector4 Border { get; init; }

    public Vector2 Size => Rect.Size;

    /// <summary>Width for each unit of height.</summary>
    public float Aspect => Rect.Height > 0f ? Rect.Width / Rect.Height : 1f;

    /// <summary>Makes a sprite of a whole texture.</summary>
    public static Sprite Of(Texture texture) =>
        new(texture.Name, texture, new Rect(0f, 0f, texture.Width, texture.Height));
}
