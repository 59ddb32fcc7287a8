using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.MysteryBox;

/// <summary>
/// The player opens boxes until one reward has turned up three times. That is always the one drawn beforehand: it lies
/// in four boxes, and each of the others in two.
/// </summary>
public sealed class PickACrate
{
    public const int FindsToWin = 3;

    private readonly TieredReward[] rewards; // the prize comes first
    private readonly int[] boxes; // the index of the reward in each
    private readonly bool[] isOpened;

    public PickACrate(MysteryBoxGenerator generator)
    {
        generator.GetRewards(out TieredReward prize, MysteryBox.FakeRewardCount, out TieredReward[] others);
        rewards = [prize, .. others];
        boxes =
        [
            .. Enumerable.Repeat(0, FindsToWin + 1),
            .. Enumerable.Range(1, others.Length).SelectMany(other => Enumerable.Repeat(other, FindsToWin - 1)),
        ];
        new Random(Numbers.Random.Next()).Shuffle(boxes);
        isOpened = new bool[boxes.Length];
    }

    /// <summary>Goes on with a crate. Each box that is opened from now on is noted in its record.</summary>
    internal PickACrate(StartedCrateData crate, Profile player)
    {
        rewards = Array.ConvertAll(crate.Rewards, reward => reward.ToReward(player));
        boxes = crate.Boxes;
        isOpened = crate.IsOpened;

        // What has turned into cash may now look like another reward, and two that look alike would seem to be one.
        var shown = new HashSet<string>();
        for (int i = 0; i < rewards.Length; i++)
            while (!shown.Add(rewards[i].ToString()!))
                rewards[i] = new CashReward(rewards[i].Value + 10, 1f, rewards[i].Tier);
    }

    /// <summary>Raised once, when the prize has been found.</summary>
    public event Action<IReward>? MysteryBoxRewardObtained;

    public int BoxCount => boxes.Length;
    public bool IsWon => GetWinningIndexes().Length >= FindsToWin;

    /// <summary>A box that is open already, or is opened after the win, only shows what it holds.</summary>
    public TieredReward OpenBox(int index)
    {
        if (IsWon)
            return rewards[boxes[index]];
        isOpened[index] = true;
        if (IsWon)
            MysteryBoxRewardObtained?.Invoke(rewards[0]);
        return rewards[boxes[index]];
    }

    /// <summary>The opened boxes that hold the prize.</summary>
    public int[] GetWinningIndexes() => GetOpened(reward: 0);

    /// <summary>The opened boxes that hold the same as this one.</summary>
    public int[] GetOpenedLike(int index) => GetOpened(boxes[index]);

    internal bool IsOpened(int index) => isOpened[index];

    internal StartedCrateData ToRecord(CrateInfo crateType) =>
        new()
        {
            CrateID = crateType.Id,
            Rewards = Array.ConvertAll(rewards, static reward => new CrateRewardData(reward)),
            Boxes = boxes,
            IsOpened = isOpened,
        };

    private int[] GetOpened(int reward) =>
        [.. Enumerable.Range(0, boxes.Length).Where(box => isOpened[box] && boxes[box] == reward)];
}
