/*
 * Declares the rows of two tables linked by TruckID, where the part row's TruckID carries a
 * foreign key to the truck row's. The classes mark their stored properties with Saved and copy
 * themselves through MemberwiseClone, a shallow copy that suffices because they hold just numbers
 * and immutable strings.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.UnitTests;

/// <summary>Two tables for the tests of the database.</summary>
public interface ITruckRow : IIndex
{
    long TruckID { get; }
}

public interface IPartRow : IIndex
{
    [ForeignKey(typeof(ITruckRow), nameof(ITruckRow.TruckID))]
    long TruckID { get; }
}

public class TruckRow : ITruckRow, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long TruckID { get; set; }

    [Saved]
    public string Name { get; set; } = "";

    public object Clone() => MemberwiseClone();
}

public sealed class FastTruckRow : TruckRow;

public sealed class PartRow : IPartRow, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long TruckID { get; set; }

    [Saved]
    public int Round { get; set; }

    [Saved]
    public string Filling { get; set; } = "";

    public object Clone() => MemberwiseClone();
}
