using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A truck with everything that it owns: parts, damage and decals. It changes its records in place and leaves saving
/// them to its owner. Only one thread at a time may use it.
/// </summary>
public partial class Truck
    : ITruck,
        ITruckInventory,
        IPurchasable,
        ISaveable<TruckData>,
        ISaveable<PartData>,
        ISaveable<DamageReplayData>
{
    private readonly TruckData truckData;
    private readonly List<PartData> parts;
    private TruckDamageData? damage;

    public long ProfileID
    {
        get => truckData.ProfileID;
        set => truckData.ProfileID = value;
    }
    public long TruckID => truckData.TruckID;
    public string TruckName
    {
        get => truckData.TruckName;
        set => truckData.TruckName = value;
    }
    public Seed? Seed => truckData.Seed;

    public TruckInfo Info => truckData.Info;
    public string LogoName => Info.LogoSource;
    public Compatibility Compatibility => Info.Compatibility;
    public TruckType TruckType => Info.Truck;
    public string ColliderSource =>
        Info.CanopyCollider.Length > 0 && Canopy is not null ? Info.CanopyCollider : Info.BaseCollider;

    public float PriceModifier
    {
        get => truckData.PriceModifier;
        set => truckData.PriceModifier = value;
    }
    public float ResaleModifier => truckData.ResaleModifier;
    public bool IsIAP => truckData.IsIAP;
    public string IAPcode => truckData.IAPcode;
    public int Id => Info.Id;

    /// <summary>
    /// The price with all parts, including spares. Running gear comes in pairs, and the front part's price covers both.
    /// </summary>
    public int Price => (int)(PriceModifier * (Info.BasePrice + PricedParts.Sum(part => part.Price)));

    /// <summary>
    /// The most that a buyer offers. It is never more than the truck would cost worn out and without a dealer's
    /// mark-up: repairs cost far less than wear takes off, so buying wrecks to sell them mended would pay better than
    /// driving.
    /// </summary>
    public int BestOffer =>
        (int)
            MathF.Min(
                ResaleModifier * Price,
                MathF.Min(PriceModifier, 1f) * (Info.BasePrice + PricedParts.Sum(part => part.WornOutPrice))
            );

    /// <summary>The truck's damage. Null only on a truck that was made without it.</summary>
    public TruckDamageData? Damage
    {
        get => damage;
        set =>
            damage = value ?? throw new ArgumentNullException(nameof(value), "Damage property cannot be set to null");
    }

    public DecalCollectionData? DecalData { get; set; }

    private IEnumerable<PartData> PricedParts =>
        parts.Where(part => part is not (WheelRearData or TyreRearData or AxleRearData or SuspensionRearData));

    public Truck(TruckData truckData, IEnumerable<PartData> parts)
    {
        ArgumentNullException.ThrowIfNull(truckData);
        if (truckData.Info is null)
            throw new InvalidNullObjectStateException(nameof(Info));
        this.truckData = truckData;
        this.parts = [.. parts];
    }

    public Truck(TruckData truckData, IEnumerable<PartData> parts, TruckDamageData damage)
        : this(truckData, parts) => this.damage = damage ?? throw new ArgumentNullException(nameof(damage));

    public Truck(
        TruckData truckData,
        IEnumerable<PartData> parts,
        TruckDamageData damage,
        DecalCollectionData? decalData
    )
        : this(truckData, parts, damage) => DecalData = decalData;

    /// <param name="panelDamage">The saved damage. Damage to parts that the truck doesn't own is dropped.</param>
    public Truck(
        TruckData truckData,
        IEnumerable<PartData> parts,
        IEnumerable<MudDamageReplayData>? panelDamage,
        DecalCollectionData? decalData
    )
        : this(truckData, parts) => (damage, DecalData) = (new TruckDamageData(this, panelDamage ?? []), decalData);

    /// <param name="shallow">
    /// Whether the copy shares all records. Otherwise it is another truck, with copies of them.
    /// </param>
    public Truck Duplicate(bool shallow) =>
        shallow
            ? new(truckData, parts, damage!, DecalData)
            : new(
                truckData.Duplicate(),
                parts.Select(part => part.Duplicate()),
                (TruckDamageData)damage?.Clone()!,
                (DecalCollectionData?)DecalData?.Clone()
            );

    /// <summary>
    /// How unlike two trucks are in body, parts and the colours of their gear. The paint of the panels does not count.
    /// </summary>
    public int GetLevenshteinDistance(Truck other)
    {
        ArgumentNullException.ThrowIfNull(other);
        return GetComparisonString().LevenshteinDistance(other.GetComparisonString());
    }

    public bool Equals(Truck? other) =>
        other is not null && Info.Equals(other.Info) && TruckName == other.TruckName && TruckID == other.TruckID;

    public override bool Equals(object? obj) => Equals(obj as Truck);

    public override int GetHashCode() => TruckID.GetHashCode();

    IEnumerable<TruckData> ISaveable<TruckData>.GetData() => ToSave([truckData]);

    IEnumerable<PartData> ISaveable<PartData>.GetData() => ToSave(parts);

    IEnumerable<DamageReplayData> ISaveable<DamageReplayData>.GetData() => ToSave(ActiveReplays().ToArray());

    private IEnumerable<T> ToSave<T>(IEnumerable<T> records) =>
        modified
            ? throw new InvalidOperationException("Cannot save truck while in a modified state, this is not allowed")
            : records;

    private IEnumerable<MudDamageReplayData> ActiveReplays() => damage?.GetActiveReplays(parts) ?? [];

    private string GetComparisonString()
    {
        // Repeated ten times, so that a different body counts for more than a different part.
        var text = new StringBuilder().Append(
            (char)('0' + Array.IndexOf(Enum.GetValues<TruckType>(), TruckType) % 10),
            10
        );
        foreach (PartData part in EquippedParts().OrderBy(part => part.GetType().Name, StringComparer.Ordinal))
        {
            text.Append(CultureInfo.InvariantCulture, $"{part.GetType().Name}{part.Info.Id}");
            if (part.IsPaintable())
                text.Append(part.Paint);
            else if (part is IChanelColorable { CanColor: true } colored)
                for (int chanel = 0; chanel < colored.Channels; chanel++)
                    text.Append(colored.GetColor(chanel));
        }
        return text.ToString();
    }
}
