using System.Collections.Generic;
using System.Numerics;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>The dents of a body part, and the mud on it.</summary>
public class MudDamageReplayData : DamageReplayData
{
    [Saved]
    public List<SplatReplay> Splats { get; set; } = [];

    /// <param name="change">
    /// How much mud it has added. When there are too many splashes, the least of them goes.
    /// </param>
    public void OnSplat(Vector3 position, float size, float power, float change = 0f)
    {
        Splats.Add(new SplatReplay(position, size, power) { Change = change });
        if (Splats.Count <= MostMarks)
            return;
        int least = 0;
        for (int i = 1; i < Splats.Count; i++)
            if (Splats[i].Change < Splats[least].Change)
                least = i;
        Splats.RemoveAt(least);
    }

    public void Clean() => Splats.Clear();

    public override void Repair()
    {
        base.Repair();
        Clean();
    }

    public override object Clone()
    {
        var clone = (MudDamageReplayData)base.Clone();
        clone.Splats = Splats.Clone();
        return clone;
    }
}
