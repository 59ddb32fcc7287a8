/*
 * Describes a garage for sale: its room for trucks, price, level and the scenes that show it.
 * Serialize lets the base class write first and then adds its own fields; Deserialize reads them
 * back in the same order, so a new field has to go at the same place in both. The store view
 * members are fixed defaults that a subclass can override.
 */
using System.Numerics;
using JUXFramework;

namespace FOZ;

public class GarageInfo : Info, IStoreViewable
{
    /// <summary>How many trucks it has room for.</summary>
    public int AvailableSpaces { get; internal set; }
    public string UniqueName { get; internal set; } = "";
    public int Price { get; internal set; }
    public int Level { get; internal set; }

    /// <summary>Names of scenes, the main one first.</summary>
    public string[] BarnFind { get; internal set; } = [];
    public string[] Garage { get; internal set; } = [];

    /// <summary>The garage itself, and the place where trucks are found.</summary>
    public Scenes GetGarageScenes() => new(Garage);

    /// <summary>
    /// Wraps the names in a new Scenes on each call, in the order of the array, so the main scene
    /// must stay first there.
    /// </summary>
    public Scenes GetBarnFindScenes() => new(BarnFind);

    public virtual Quaternion StoreRotation => Quaternion.Identity;
    public virtual float StoreScale => 1f;
    public virtual Vector2 StoreOffset => Vector2.Zero;
    public virtual float StoreMinWidth => 800f;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(AvailableSpaces);
        writer.WriteString(UniqueName);
        writer.WriteInt32(Price);
        writer.WriteInt32(Level);
        writer.WriteArrayString(BarnFind);
        writer.WriteArrayString(Garage);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        AvailableSpaces = reader.ReadInt32();
        UniqueName = reader.ReadText();
        Price = reader.ReadInt32();
        Level = reader.ReadInt32();
        BarnFind = reader.ReadTexts();
        Garage = reader.ReadTexts();
    }
}
