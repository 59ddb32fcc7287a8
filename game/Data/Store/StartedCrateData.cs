using System;
using System.Linq;
using FOZ.MysteryBox;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>
/// A crate that the player has begun to open. It is kept until the prize is won, so that leaving the game before that
/// doesn't bring other prizes.
/// </summary>
public class StartedCrateData
{
    /// <summary>The id of its content.</summary>
    [Saved]
    public int CrateID { get; set; }

    /// <summary>The prize comes first.</summary>
    [Saved]
    public CrateRewardData[] Rewards { get; set; } = [];

    /// <summary>For each box, the index of the reward in it.</summary>
    [Saved]
    public int[] Boxes { get; set; } = [];

    /// <summary>For each box, whether it is open.</summary>
    [Saved]
    public bool[] IsOpened { get; set; } = [];

    /// <summary>
    /// Whether opening its boxes leads to the prize. The player can't leave before, so a record that was edited by hand
    /// must not keep them there.
    /// </summary>
    internal bool CanBeWon =>
        Boxes.Length == IsOpened.Length
        && Array.TrueForAll(Boxes, reward => reward >= 0 && reward < Rewards.Length)
        && Boxes.Count(static reward => reward == 0) >= PickACrate.FindsToWin
        && Boxes.Zip(IsOpened).Count(static box => box is (0, true)) < PickACrate.FindsToWin;
}
