using System.Text;

namespace EngineLayer;

/// <summary>A text, or any other file that the game parses itself.</summary>
public sealed class TextAsset(string name, byte[] bytes) : EngineObject
{
    private string? text;

    public override string Name { get; set; } = name;
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}
