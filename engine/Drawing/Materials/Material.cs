using System.Numerics;

namespace EngineLayer;

/// <summary>A surface: a shader, its values and its switches.</summary>
public sealed partial class Material : EngineObject
{
    public Material(string shaderName)
        : this(Shader.Find(shaderName)) { }

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Shader Shader { get; set; }
    public ValueTable Values { get; } = new();
    public KeywordSet Keywords { get; } = new();

    /// <summary>
    /// Below 3000 solid, drawn front to back; from 3000 on transparent, back to front. -1 leaves it to the shader.
    /// </summary>
    public int Queue { get; set; } = -1;

    public bool IsTransparent => QueueInUse >= 3000;

    // Shortcuts for the most common values.
    public Color Color
    {
        get => Values.GetColor("_Color");
        set => Values.SetColor("_Color", value);
    }
    public Texture? MainTexture
    {
        get => Values.GetTexture("_MainTex");
        set => Values.SetTexture("_MainTex", value);
    }

    /// <summary>How often a texture repeats, and how far it is moved.</summary>
    public void SetTextureTransform(string textureName, Vector2 scale, Vector2 offset) =>
        Values.SetVector(textureName + "_ST", new Vector4(scale, offset.X, offset.Y));

    public Vector2 GetTextureScale(string textureName)
    {
        if (!Values.Has(textureName + "_ST"))
            return Vector2.One;
        Vector4 transform = Values.GetVector(textureName + "_ST");
        return new Vector2(transform.X, transform.Y);
    }

    public Vector2 GetTextureOffset(string textureName)
    {
        Vector4 transform = Values.GetVector(textureName + "_ST");
        return new Vector2(transform.Z, transform.W);
    }

    public Material Clone()
    {
        var copy = new Material(Shader) { Name = Name, Queue = Queue };
        copy.Values.CopyFrom(Values);
        copy.Keywords.CopyFrom(Keywords);
        return copy;
    }
}
