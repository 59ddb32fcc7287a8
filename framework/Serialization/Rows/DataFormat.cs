namespace JUXFramework.Serialization;

/// <summary>
/// The forms a row can take. Saves are <see cref="JSON"/>, a readable text; <see cref="Binary"/> is that text, packed.
/// </summary>
public enum DataFormat
{
    Binary,
    JSON,
    Nodes,
}
