using System;
using System.Collections.Generic;
using System.Numerics;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>
/// The damage of one body part, kept as the hits that caused it. They are played again on the panel each time the truck
/// is built, which is far less to store than a bent mesh.
/// </summary>
public class DamageReplayData : Indexes.Damage, ICloneable
{
    /// <summary>
    /// The most marks that are kept, which is more than anyone can tell apart on one part. Without a limit, a truck
    /// that is never repaired would take longer to save and to load after each event.
    /// </summary>
    protected const int MostMarks = 300;

    private List<ITarget>? damages;
    private int piecesCreated;
    private float forgottenDamage; // what the average owes to hits that are no longer on record

    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long PartID { get; set; }

    [Saved]
    public long PanelID { get; set; } = new UniqueLong();

    [Saved]
    public List<ReplayCollision> Collisions { get; set; } = new(10);

    /// <summary>
    /// What broke, and with which hit, in the order of the hits. Null until the hits have first been played on the
    /// panels, as those of a generated truck or of an old save.
    /// </summary>
    [Saved(since: 14)]
    public List<PanelBreak>? Breaks { get; set; }

    /// <summary>For each piece that has broken loose, oldest first: whether it still hangs on its hinge.</summary>
    [Saved]
    public List<bool> PiecesAttached { get; set; } = [];

    /// <summary>
    /// Means of the part's panels as they last stood in a scene: mud from 0 to 255, damage from 0 to 1.
    /// </summary>
    [Saved(since: 8)]
    public float MudPercentage { get; set; }

    [Saved]
    public float DamageAverage { get; set; }

    /// <summary>How many pieces the running replay has come to.</summary>
    public int PiecesCreated => piecesCreated;

    long Indexes.Damage.PanelID => PanelID;
    long Indexes.Damage.PartID => PartID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>The part's panels, while its truck stands in a scene.</summary>
    public List<ITarget> GetDamages() => damages ??= [];

    public void AddTarget(ITarget target) => GetDamages().Add(target);

    public void RemoveTarget(ITarget target) => GetDamages().Remove(target);

    public void OnCollision(int layer, Vector3 position, float deformRadiusModifier, Vector3 velocity, float power)
    {
        Collisions.Add(new ReplayCollision(layer, position, deformRadiusModifier, velocity, power));
        PollStats();
    }

    /// <summary>
    /// Must be called when the last hit has left its marks. When there are too many hits, the least visible one is
    /// forgotten.
    /// </summary>
    /// <param name="change">How visible the marks are.</param>
    public void OnMarked(float change)
    {
        Collisions[^1].Change = change;
        if (Collisions.Count > MostMarks)
            ForgetSlightestCollision();
    }

    /// <summary>Must be called when the last hit has broken something.</summary>
    public void OnBreak(PanelBreak made)
    {
        made.Hit = Collisions.Count - 1;
        (Breaks ??= []).Add(made);
    }

    /// <returns>Null when this isn't known yet, and the panel must find out by itself.</returns>
    public PanelBreak? BreakOf(int hit, int panel)
    {
        if (Breaks is null)
            return null;
        foreach (PanelBreak made in Breaks)
            if (made.Hit == hit && made.Panel == panel)
                return made;
        return PanelBreak.None;
    }

    // What broke must stay broken, so hits that broke something stay.
    private void ForgetSlightestCollision()
    {
        int slightest = -1;
        for (int i = 0; i < Collisions.Count; i++)
            if ((slightest < 0 || Collisions[i].Change < Collisions[slightest].Change) && !HasBroken(i))
                slightest = i;
        if (slightest < 0)
            return;

        Collisions.RemoveAt(slightest);
        foreach (PanelBreak made in Breaks ?? [])
            if (made.Hit > slightest)
                made.Hit--;
    }

    private bool HasBroken(int hit)
    {
        if (Breaks is null)
            return false;
        foreach (PanelBreak made in Breaks)
            if (made.Hit == hit)
                return true;
        return false;
    }

    /// <summary>Recalculates the means. Without panels they stay as they were saved.</summary>
    public void PollStats()
    {
        if (damages is not { Count: > 0 })
            return;
        float mud = 0f,
            wear = 0f;
        foreach (ITarget panel in damages)
            (mud, wear) = (mud + panel.TotalMud, wear + panel.TotalWear);
        (MudPercentage, DamageAverage) = (mud / damages.Count, wear / damages.Count + forgottenDamage);
    }

    public void ResetReplayState() => (piecesCreated, MudPercentage, DamageAverage, forgottenDamage) = (0, 0f, 0f, 0f);

    /// <summary>
    /// Must be called when all hits have been played. Forgotten hits don't make the truck less damaged than it was.
    /// </summary>
    /// <param name="damageBefore">The average as it was saved.</param>
    public void OnReplayed(float damageBefore)
    {
        PollStats();
        forgottenDamage = MathF.Max(0f, damageBefore - DamageAverage);
        DamageAverage += forgottenDamage;
    }

    public virtual void Repair()
    {
        Collisions.Clear();
        Breaks = [];
        PiecesAttached.Clear();
        ResetReplayState();
    }

    /// <summary>Whether the piece that the replay breaks next was still hanging when the truck was saved.</summary>
    public bool ShouldCreatePiece() =>
        PiecesAttached.Count == 0 || PiecesAttached[Math.Min(piecesCreated, PiecesAttached.Count - 1)];

    /// <returns>The piece's slot, for <see cref="OnPieceBreak"/>.</returns>
    public int OnCreatePiece(bool isReplayed)
    {
        if (isReplayed && piecesCreated++ < PiecesAttached.Count)
            return piecesCreated - 1;
        PiecesAttached.Add(true);
        return PiecesAttached.Count - 1;
    }

    public void OnPieceBreak(int slot) => PiecesAttached[slot] = false;

    /// <summary>The copy has hits and pieces of its own, but the same panels.</summary>
    public virtual object Clone()
    {
        var clone = (DamageReplayData)MemberwiseClone();
        clone.Collisions = Collisions.Clone();
        clone.Breaks = Breaks?.Clone();
        clone.PiecesAttached = [.. PiecesAttached];
        return clone;
    }

    public override bool Equals(object? obj) =>
        obj is DamageReplayData other && (AutoId, PanelID, PartID) == (other.AutoId, other.PanelID, other.PartID);

    public override int GetHashCode() => PanelID.GetHashCode();

    /// <summary>A panel in a scene.</summary>
    public interface ITarget
    {
        float TotalMud { get; }
        float TotalWear { get; }
    }
}
