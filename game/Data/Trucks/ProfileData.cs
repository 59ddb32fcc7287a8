using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>What the player has, how far they have come, and what they last looked at. Times are UTC.</summary>
public class ProfileData : Indexes.Profile, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    /// <summary>The id that all other records of the player carry.</summary>
    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public string? Name { get; set; }

    [Saved]
    public long Cash { get; set; }

    /// <summary>Mystery boxes by the id of their content.</summary>
    [Saved]
    public Dictionary<int, int>? CrateCounts { get; set; }

    /// <summary>Those among them that the player has begun to open.</summary>
    [Saved(since: 14)]
    public List<StartedCrateData> StartedCrates { get; set; } = [];

    [Saved]
    public bool RemoveAds { get; set; }

    [Saved]
    public bool StartedTutorial { get; set; }

    [Saved]
    public List<IAPData>? ProcessedIAPs { get; set; }

    [Saved]
    public List<DecalData>? OwnedDecals { get; set; }

    [Saved]
    public DateTime LastLoginTime { get; set; }

    [Saved]
    public DateTime CurrentLoginTime { get; set; }

    [Saved]
    public DateTime LastTruckRefreshTime { get; set; }

    [Saved]
    public DateTime LastItemRefreshTime { get; set; }

    [Saved]
    public DateTime LastOfferRefreshTime { get; set; }

    [Saved]
    public DateTime LastMysteryBoxRefreshTime { get; set; }

    [Saved(since: 7)]
    public DateTime SubscriptionExpireDate { get; set; }

    /// <summary>These keep the rewards of mystery boxes varied.</summary>
    [Saved]
    public int BoxCashCounter { get; set; }

    [Saved]
    public int BoxDecalCounter { get; set; }

    [Saved]
    public int BoxPartCounter { get; set; }

    // Only older saves use these three.
    [Saved]
    public int CurrentStoreTruckLevel { get; set; }

    [Saved]
    public int CurrentStoreMinTruckPriceTarget { get; set; }

    [Saved]
    public int CurrentStoreMaxTruckPriceTarget { get; set; }

    [Saved]
    public Seed? TutorialTruckSeed { get; set; }

    /// <summary>The trucks of the purchase yard, and for each the chance to stay over the next refresh.</summary>
    [Saved]
    public TruckGeneratorData[]? CurrentStoreTruckGeneratorData { get; set; }

    [Saved]
    public float[]? CurrentStoreTruckPersistenceChances { get; set; }

    [Saved]
    public long CurrentCareerID { get; set; }

    [Saved]
    public GarageData? Garage { get; set; }

    [Saved]
    public List<ToolUpgradeData>? OwnedGarageUpgrades { get; set; }

    [Saved]
    public List<LevelUnlockPassData>? LevelUnlockPasses { get; set; }

    /// <summary>Places in the garage; empty ones are null.</summary>
    [Saved]
    public TruckSlotData?[]? TruckSlots { get; set; }

    [Saved]
    public int SelectedTruckIndex { get; set; }

    [Saved]
    public VehicleCameraMode CameraMode { get; set; }

    [Saved]
    public int LastPanelIndex { get; set; }

    [Saved]
    public int LastPartIndex { get; set; }

    [Saved]
    public int LastUpgradeCategoryIndex { get; set; } = (int)UpgradeCategoryType.Parts;

    [Saved]
    public int LastDecalIndex { get; set; }

    [Saved]
    public int LastAdjustmentIndex { get; set; }

    [Saved]
    public int LastLevelIndex { get; set; }

    [Saved]
    public int LastEventTypeIndex { get; set; }

    [Saved]
    public int LastCareerIndex { get; set; }

    [Saved]
    public int LastPaintableIndex { get; set; }

    /// <summary>The column at which each folder of decals was left, by the folder's name.</summary>
    [Saved]
    public Dictionary<string, int>? LastDecalFolderIndex { get; set; }

    /// <summary>Grows with each championship won.</summary>
    [Saved]
    public int DifficultyLevel { get; set; }

    [Saved(since: 8)]
    public bool HasRegisteredEmail { get; set; }

    long Indexes.Profile.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>The copy shares all lists.</summary>
    public virtual object Clone() => MemberwiseClone();

    public static class Factory
    {
        /// <summary>A player who has just begun. The truck generator must be ready.</summary>
        public static ProfileData Default(int Cash, int SelectedTruckIndex)
        {
            DateTime now = DateTime.UtcNow;
            var storeTrucks = TruckGenerator.GetGeneratorDataFromConfig(
                missingPanels: true,
                generateColors: false,
                Seed.Random()
            );
            return new()
            {
                ProfileID = new UniqueLong(),
                SelectedTruckIndex = SelectedTruckIndex,
                Cash = Cash,
                ProcessedIAPs = [],
                OwnedDecals = [],
                LastTruckRefreshTime = now,
                LastItemRefreshTime = now,
                LastOfferRefreshTime = now,
                LastMysteryBoxRefreshTime = now,
                CrateCounts = [],
                Garage = new GarageData(Info.ByKey<GarageInfo>("garage_basic")),
                OwnedGarageUpgrades = [],
                LevelUnlockPasses =
                [
                    new(Info.ByKey<LevelUnlockPassInfo>("venue8_unlockpass"), LevelUnlockPassData.UnlockMethod.Playing),
                ],
                TruckSlots = new TruckSlotData?[1],
                LastDecalFolderIndex = [],
                CurrentStoreTruckGeneratorData = storeTrucks,
                CurrentStoreTruckPersistenceChances = storeTrucks
                    .Select(_ => TruckGenerator.DefaultPersistenceRate)
                    .ToArray(),
                TutorialTruckSeed = Seed.Random(),
            };
        }
    }
}
