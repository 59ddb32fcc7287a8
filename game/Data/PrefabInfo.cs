using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>Content that has a model.</summary>
public abstract class PrefabInfo : Info, IStoreViewable
{
    /// <summary>
    /// How it is turned on a shelf: unless its record says otherwise, seen from ahead, aside and a little above.
    /// </summary>
    public Quaternion StoreRotation { get; internal set; } =
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.35f) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, 2.3f);
    public float StoreScale { get; internal set; } = 1f;
    public Vector2 StoreOffset { get; internal set; }
    public float StoreMinWidth { get; internal set; } = 500f;
    public string Name { get; internal set; } = "";

    /// <summary>Resource path of the model.</summary>
    public string Source { get; internal set; } = "";

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteQuaternion(StoreRotation);
        writer.WriteSingle(StoreScale);
        writer.WriteVector2(StoreOffset);
        writer.WriteSingle(StoreMinWidth);
        writer.WriteString(Name);
        writer.WriteString(Source);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        StoreRotation = reader.ReadQuaternion();
        StoreScale = reader.ReadSingle();
        StoreOffset = reader.ReadVector2();
        StoreMinWidth = reader.ReadSingle();
        Name = reader.ReadText();
        Source = reader.ReadText();
    }
}
