/*
 * Declares the save tables as index interfaces whose properties name the keys of each table. Most
 * are keyed by profile alone, while trucks, parts, damage, decals and careers use other or
 * additional ids.
 */
using JUXFramework;

// The tables of the save database. Their full names and the names of their keys are on the players' disks.
namespace FOZ.Indexes;

public interface Profile : IIndex
{
    long ProfileID { get; }
}

public interface Audio : IIndex
{
    long ProfileID { get; }
}

public interface General : IIndex
{
    long ProfileID { get; }
}

public interface Quality : IIndex
{
    long ProfileID { get; }
}

public interface Controls : IIndex
{
    long ProfileID { get; }
}

public interface Developer : IIndex
{
    long ProfileID { get; }
}

public interface Statistics : IIndex
{
    long ProfileID { get; }
}

public interface HighScores : IIndex
{
    long ProfileID { get; }
}

public interface Trucks : IIndex
{
    long ProfileID { get; }
    long TruckID { get; }
}

/// <summary>
/// Keyed by truck and not by profile; the profile is reached through the Trucks table, which holds
/// both ids.
/// </summary>
public interface Parts : IIndex
{
    long TruckID { get; }
    long PartID { get; }
}

/// <summary>
/// Pairs a panel with a part and holds neither truck nor profile id.
/// </summary>
public interface Damage : IIndex
{
    long PanelID { get; }
    long PartID { get; }
}

public interface Decals : IIndex
{
    long TruckID { get; }
}

public interface Careers : IIndex
{
    long ProfileID { get; }
    long PlayerTruckID { get; }
    long CareerID { get; }
}
