/*
 * Covers the saved records of garages, store purchases, upgrades, decals and trucks. Fixtures
 * without a body use the inherited steps alone: GetTestData supplies the record, and
 * PopulateTestData draws its AutoId. The others call that base step, and use DrawModifiers for
 * PriceModifier and ResaleModifier.
 */
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The saved records of everything else that a player can own.

[TestFixture]
public sealed class SerializationTests_GarageData : SerializationTests_DatabaseIndexes<GarageData>;

/// <summary>
/// Needs no body while the inherited AutoId is enough to fill the record; a new member that must be
/// filled calls for a PopulateTestData override.
/// </summary>
[TestFixture]
public sealed class SerializationTests_IAPCashData : SerializationTests_DatabaseIndexes<IAPCashData>;

[TestFixture]
public sealed class SerializationTests_IAPComboData : SerializationTests_DatabaseIndexes<IAPComboData>;

[TestFixture]
public sealed class SerializationTests_IAPCrateData : SerializationTests_DatabaseIndexes<IAPCrateData>;

[TestFixture]
public sealed class SerializationTests_IAPRemoveAdData : SerializationTests_DatabaseIndexes<IAPRemoveAdData>;

[TestFixture]
public sealed class SerializationTests_IAPSubscriptionData : SerializationTests_DatabaseIndexes<IAPSubscriptionData>;

[TestFixture]
public sealed class SerializationTests_ToolUpgradeData : SerializationTests_DatabaseIndexes<ToolUpgradeData>;

[TestFixture]
public sealed class SerializationTests_UpgradeCategoryData : SerializationTests_DatabaseIndexes<UpgradeCategoryData>;

[TestFixture]
public sealed class SerializationTests_LevelUnlockPassData : SerializationTests_DatabaseIndexes<LevelUnlockPassData>
{
    /// <summary>
    /// The unlock method is particular to this record, while the modifiers come from the helper
    /// shared with decals and trucks.
    /// </summary>
    protected override void PopulateTestData(LevelUnlockPassData data)
    {
        base.PopulateTestData(data);
        data.Method = LevelUnlockPassData.UnlockMethod.Purchase;
        DrawModifiers(data);
    }
}

[TestFixture]
public sealed class SerializationTests_DecalData : SerializationTests_DatabaseIndexes<DecalData>
{
    protected override void PopulateTestData(DecalData data)
    {
        base.PopulateTestData(data);
        DrawModifiers(data);
    }
}

[TestFixture]
public sealed class SerializationTests_DecalTextData : SerializationTests_DatabaseIndexes<DecalTextData>
{
    protected override void PopulateTestData(DecalTextData data)
    {
        base.PopulateTestData(data);
        DrawModifiers(data);
    }
}

[TestFixture]
public sealed class SerializationTests_TruckData : SerializationTests_DatabaseIndexes<TruckData>
{
    protected override void PopulateTestData(TruckData data)
    {
        base.PopulateTestData(data);
        (data.TruckID, data.ProfileID) = (23894739487234, 29847239482734);
        data.TruckName = "Mabel";
        // Writes one entry, keyed by a type, into a collection that the record must already have;
        // nothing here creates it.
        data.Equipped[typeof(BlockData)] = 3;
        // Random on each run, so a failure that depends on the seed may not repeat.
        data.Seed = Seed.Random();
        DrawModifiers(data);
    }
}
