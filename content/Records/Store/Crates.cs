/*
 * Lists three mystery boxes and six cash offers as records. Each box is written out in full, while
 * Cash derives an offer's id, key and weights from its level, so that the rows differ only in
 * their amounts. A box carries its generator as a type, not as an instance.
 */
using System.Collections.Generic;
using System.Globalization;
using FOZ.MysteryBox;

namespace FOZ.Content.Records;

/// <summary>Mystery boxes, and the cash that they may hold.</summary>
internal sealed class Crates : IRecordTable
{
    /// <summary>
    /// Each read builds the list and its records anew, so a change to one record doesn't show in
    /// the next read.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            new CrateInfo
            {
                // Ids count within one kind of record: the cash offer of level 0 also gets id 1 (0
                // + 1). Keys must tell boxes apart, as the tutorial's box shares its name and icon
                // with the first.
                Id = 1,
                Key = "mysterybox_airfreight",
                NameKey = "mysterybox_airfreight",
                IconName = "crate_airfreight",
                GeneratorType = typeof(RewardGenerator),
                AlwaysVisible = true,
            },
            new CrateInfo
            {
                Id = 2,
                Key = "mysterybox_premium",
                NameKey = "mysterybox_premium",
                IconName = "crate_premium",
                GeneratorType = typeof(PremiumRewardGenerator),
                Purchasable = true,
            },
            new CrateInfo
            {
                Id = 3,
                Key = "mysterybox_airfreight_tutorial",
                NameKey = "mysterybox_airfreight",
                IconName = "crate_airfreight",
                GeneratorType = typeof(TutorialRewardGenerator),
            },
            Cash(level: 0, 250, 600, 1500),
            Cash(level: 1, 500, 1200, 3000),
            Cash(level: 2, 900, 2200, 5500),
            Cash(level: 3, 1500, 3600, 9000),
            Cash(level: 4, 2400, 6000, 15000),
            Cash(level: 5, 3500, 9000, 25000),
        ];

    /// <summary>What a box may hold for players who have reached a championship level.</summary>
    private static CashOfferingInfo Cash(int level, int usual, int good, int best) =>
        new()
        {
            Id = level + 1,
            Key = "cash_" + level.ToString(CultureInfo.InvariantCulture),
            ChampionshipLevel = level,
            WeightedCash = new()
            {
                { 0.6f, usual },
                { 0.3f, good },
                { 0.1f, best },
            },
        };
}
