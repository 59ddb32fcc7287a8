using System.Collections.Generic;
using System.Numerics;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>The dents of a body part, and the mud on it.</summary>
public class MudDamageReplayData : DamageReplayData
{
    [Saved] public List<SplatReplay> Splats { get; set; } = [];

    /// <summary>New mud covers the oldest.</summary>
    public void OnSplat(Vector3 position, float size, float power)
    {
        if (Splats.Count >= MostMarks) Splats.RemoveRange(0, Splats.Count - MostMarks + 1);
        Splats.Add(new SplatReplay(position, size, power));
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
