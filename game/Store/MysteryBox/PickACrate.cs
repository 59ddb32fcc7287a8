using System;
using System.Linq;

namespace FOZ.MysteryBox;

/// <summary>
/// The player opens boxes until one reward has turned up three times. That is always the one drawn beforehand: it lies
/// in four boxes, and each of the others in two.
/// </summary>
public sealed class PickACrate
{
    public const int FindsToWin = 3;

    private readonly TieredReward prize;
    private readonly TieredReward[] boxes;
    private readonly bool[] isOpened;

    public PickACrate(MysteryBoxGenerator generator)
    {
        generator.GetRewards(out prize, MysteryBox.FakeRewardCount, out TieredReward[] others);
        boxes =
        [
            .. Enumerable.Repeat(prize, FindsToWin + 1),
            .. others.SelectMany(other => Enumerable.Repeat(other, FindsToWin - 1)),
        ];
        Random.Shared.Shuffle(boxes);
        isOpened = new bool[boxes.Length];
    }

    /// <summary>Raised once, when the prize has been found.</summary>
    public event Action<IReward>? MysteryBoxRewardObtained;

    public int BoxCount => boxes.Length;
    public bool IsWon => GetWinningIndexes().Length >= FindsToWin;

    /// <summary>A box that is open already, or is opened after the win, only shows what it holds.</summary>
    public TieredReward OpenBox(int index)
    {
        if (IsWon)
            return boxes[index];
        isOpened[index] = true;
        if (IsWon)
            MysteryBoxRewardObtained?.Invoke(prize);
        return boxes[index];
    }

    /// <summary>The opened boxes that hold the prize.</summary>
    public int[] GetWinningIndexes() => GetOpenedLike(Array.IndexOf(boxes, prize));

    /// <summary>The opened boxes that hold the same as this one.</summary>
    public int[] GetOpenedLike(int index) =>
        [.. Enumerable.Range(0, boxes.Length).Where(other => isOpened[other] && boxes[other] == boxes[index])];
}
