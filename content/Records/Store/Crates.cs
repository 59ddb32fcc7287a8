using System.Collections.Generic;
using FOZ.MysteryBox;

namespace FOZ.Content.Records;

/// <summary>Mystery boxes, and the cash that they may hold.</summary>
internal sealed class Crates : IRecordTable
{
    public IEnumerable<Info> Records =>
        [
            new CrateInfo
            {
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
            // By the player's championship level: weight, then cash.
            new CashOfferingInfo
            {
                Id = 1,
                Key = "cash_0",
                ChampionshipLevel = 0,
                WeightedCash = new()
                {
                    { 0.6f, 250 },
                    { 0.3f, 600 },
                    { 0.1f, 1500 },
                },
            },
            new CashOfferingInfo
            {
                Id = 2,
                Key = "cash_1",
                ChampionshipLevel = 1,
                WeightedCash = new()
                {
                    { 0.6f, 500 },
                    { 0.3f, 1200 },
                    { 0.1f, 3000 },
                },
            },
            new CashOfferingInfo
            {
                Id = 3,
                Key = "cash_2",
                ChampionshipLevel = 2,
                WeightedCash = new()
                {
                    { 0.6f, 900 },
                    { 0.3f, 2200 },
                    { 0.1f, 5500 },
                },
            },
            new CashOfferingInfo
            {
                Id = 4,
                Key = "cash_3",
                ChampionshipLevel = 3,
                WeightedCash = new()
                {
                    { 0.6f, 1500 },
                    { 0.3f, 3600 },
                    { 0.1f, 9000 },
                },
            },
            new CashOfferingInfo
            {
                Id = 5,
                Key = "cash_4",
                ChampionshipLevel = 4,
                WeightedCash = new()
                {
                    { 0.6f, 2400 },
                    { 0.3f, 6000 },
                    { 0.1f, 15000 },
                },
            },
            new CashOfferingInfo
            {
                Id = 6,
                Key = "cash_5",
                ChampionshipLevel = 5,
                WeightedCash = new()
                {
                    { 0.6f, 3500 },
                    { 0.3f, 9000 },
                    { 0.1f, 25000 },
                },
            },
        ];
}
