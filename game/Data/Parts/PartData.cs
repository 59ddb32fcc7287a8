using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A part that somebody owns.</summary>
public abstract class PartData : PurchasableData, Indexes.Parts, ICameraFocusable
{
    /// <summary>The share of a part's worth that goes with its wear.</summary>
    public const float WearLoss = 0.5f;

    protected PartData() => BaseColor = Color.White;

    protected PartData(PartInfo info)
        : base(info)
    {
        PartID = new UniqueLong();
        Paint = GlossPaintData.PlainWhite;
        BaseColor = Color.White;
    }

    /// <summary>The truck it belongs to, or 0.</summary>
    [Saved]
    public long TruckID { get; set; }

    [Saved]
    public long PartID { get; set; }

    /// <summary>0 is new, 1 fully worn.</summary>
    [Saved]
    public float Wear { get; set; }

    [Saved]
    public PaintData? Paint { get; set; }

    [Saved(since: 8)]
    public Color BaseColor { get; set; }

    /// <summary>Whether it stays with its truck, unless the caller asks for bound parts to go too.</summary>
    [Saved]
    public bool BindOnEquip { get; set; }

    public new PartInfo Info => (PartInfo)base.Info;

    /// <summary>A fully worn part is worth half.</summary>
    public override int Price => PriceAt(this.GetWearOrDefault());

    /// <summary>The least that this copy can have cost.</summary>
    public int WornOutPrice => PriceAt(this is IWearable ? 1f : 0f);

    long Indexes.Parts.TruckID => TruckID;
    long Indexes.Parts.PartID => PartID;

    Type ICameraFocusable.GetFocusType() => GetType();

    string ICameraFocusable.GetFocusVariant() => Info.Id.ToString(CultureInfo.InvariantCulture);

    /// <summary>"frontbumper" for a <see cref="FrontBumperData"/>.</summary>
    public static string PartTypeName(Type partType)
    {
        string name = partType.Name;
        return (name.EndsWith("Data", StringComparison.Ordinal) ? name[..^4] : name).ToLowerInvariant();
    }

    public static string PartTypeLanguageKey(Type partType) => "part_type_" + PartTypeName(partType);

    /// <param name="ordered">By name, abstract classes last; otherwise as the content has them.</param>
    public static IEnumerable<Type> PartTypesFromCategory(PartCategoryInfo category, bool includeAbstract, bool ordered)
    {
        var types = category.Types.Where(type => includeAbstract || !type.IsAbstract);
        return ordered
            ? types.OrderBy(type => type.IsAbstract).ThenBy(type => type.Name, StringComparer.Ordinal)
            : types;
    }

    /// <summary>What the player can set up on this part.</summary>
    public virtual IEnumerable<IAdjustable> GetAdjustables() => [];

    /// <summary>A copy for another truck.</summary>
    public virtual PartData Duplicate()
    {
        var copy = (PartData)MemberwiseClone();
        copy.TruckID = 0;
        return copy;
    }

    /// <summary>Takes over the state of the part that this one was made from by <see cref="CloneAsPart"/>.</summary>
    public virtual void PostProcessClone(PartData originalData) => Wear = originalData.Wear;

    /// <summary>A new part of another class for the same content, such as a rear tyre like this front tyre.</summary>
    public PartData CloneAsPart(Type partType)
    {
        if (!partType.Is<PartData>() || FOZ.Info.TypeFromData(partType) != Info.GetType())
            throw new ArgumentException(null);
        var part = (PartData)Make(partType, Info);
        part.BindOnEquip = BindOnEquip;
        part.Paint = (PaintData?)Paint?.Clone();
        part.PostProcessClone(this);
        return part;
    }

    public T CloneAsPart<T>()
        where T : PartData => (T)CloneAsPart(typeof(T));

    /// <summary>
    /// Whether both are the same piece on the same truck. To compare only the kind, use
    /// <see cref="PartDataExtensions.SafeCompare"/>.
    /// </summary>
    public bool Equals(PartData? other) => base.Equals(other) && other!.TruckID == TruckID && other.PartID == PartID;

    public override bool Equals(object? obj) => Equals(obj as PartData);

    public override int GetHashCode() => base.GetHashCode();

    private int PriceAt(float wear) => (int)(PriceModifier * Info.BasePrice * (1f - WearLoss * wear));
}
