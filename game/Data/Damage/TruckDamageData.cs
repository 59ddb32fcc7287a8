using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;

namespace FOZ;

/// <summary>The damage of a truck, by the ids of its parts. Each part's is saved as a row of its own.</summary>
public class TruckDamageData : IEnumerable<MudDamageReplayData>, ICloneable
{
    public TruckDamageData() { }

    /// <summary>Keeps what belongs to parts that the truck owns.</summary>
    public TruckDamageData(ITruckInventory inventory, IEnumerable<MudDamageReplayData> panelDamage) =>
        Damage = OfParts(panelDamage, inventory.AllParts()).ToDictionary(replay => replay.PartID);

    public Dictionary<long, MudDamageReplayData> Damage { get; set; } = [];

    [DisallowNull]
    public MudDamageReplayData? this[long partID]
    {
        get => Damage.GetValueOrDefault(partID);
        set => Damage[partID] = value;
    }

    public IEnumerable<MudDamageReplayData> GetActiveReplays(IEnumerable<PartData?> parts) => OfParts(this, parts);

    /// <summary>The mean damage of those parts that have a record; 0 when none has.</summary>
    public float AverageOf(PartCollection<PartData> parts)
    {
        float total = 0f;
        int count = 0;
        foreach (var part in parts)
            if (part is not null && this[part.PartID] is { } replay)
                (total, count) = (total + replay.DamageAverage, count + 1);
        return count == 0 ? 0f : total / count;
    }

    public virtual object Clone() =>
        new TruckDamageData
        {
            Damage = Damage.ToDictionary(entry => entry.Key, entry => (MudDamageReplayData)entry.Value.Clone()),
        };

    public IEnumerator<MudDamageReplayData> GetEnumerator() => Damage.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static IEnumerable<MudDamageReplayData> OfParts(
        IEnumerable<MudDamageReplayData> replays,
        IEnumerable<PartData?> parts
    ) => replays.Where(replay => parts.Any(part => part?.PartID == replay.PartID));
}
