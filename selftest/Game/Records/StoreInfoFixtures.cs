/*
 * Fills the content records of the store in layers that follow the record classes: prefab, then
 * purchasable, then in-app purchase, then the single fixture. Each PopulateTestData calls its base
 * first, so Order, Id and Key are set at the root before the more specific members. Records that
 * are not prefabs, such as crates and garages, derive straight from SerializationTests_Info. That
 * base then checks that the record is filled and sends it through the binary format. A member
 * added to a record class therefore needs a value at the matching level here.
 */
using JUXFramework;
using JUXFramework.Purchasing;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The content records of everything else that can be bought. Each level fills the members that its record class
// declares.

public abstract class SerializationTests_PrefabInfo<T> : SerializationTests_Info<T>
    where T : PrefabInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // Without a range, Draw picks by its own defaults. It finds members by name, so these
        // strings must follow any renaming.
        Draw(data, "StoreRotation", "StoreScale", "StoreOffset", "StoreMinWidth");
        data.Name = "namekjabsdf";
        data.Source = "source";
    }
}

public abstract class SerializationTests_PurchasableInfo<T> : SerializationTests_PrefabInfo<T>
    where T : PurchasableInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        Draw(data, "BasePrice");
        data.Description = "baskjbdfa";
        data.IAPcode = "lkbqwedf";
        // Set for each purchasable record, including decals, paints and trucks, which do not pass
        // through the IAPInfo level below.
        data.IsIAP = true;
        data.ProductType = ProductType.Subscription;
        // The keys are arbitrary text, not platform names. Two entries make the copy carry more
        // than a single pair.
        data.StoreIDs = new PerPlatform<string>(new() { ["keyA"] = "valA", ["laisbdf"] = "lqbwer" });
        data.Compatibility = Compatibility.CanopyBase;
    }
}

public abstract class SerializationTests_IAPInfo<T> : SerializationTests_PurchasableInfo<T>
    where T : IAPInfo, new()
{
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        // Both are true so that a flag which is not stored, and comes back false, can be told from
        // the filled one.
        data.RemovesAds = data.AlwaysDisplay = true;
    }
}

[TestFixture]
public sealed class SerializationTests_IAPCashInfo : SerializationTests_IAPInfo<IAPCashInfo>
{
    protected override void PopulateTestData(IAPCashInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "CashQuantity");
    }
}

[TestFixture]
public sealed class SerializationTests_IAPComboInfo : SerializationTests_IAPInfo<IAPComboInfo>
{
    protected override void PopulateTestData(IAPComboInfo data)
    {
        base.PopulateTestData(data);
        // This record has both quantities, where the cash and crate fixtures draw one each.
        Draw(data, "CashQuantity", "CrateQuantity");
    }
}

[TestFixture]
public sealed class SerializationTests_IAPCrateInfo : SerializationTests_IAPInfo<IAPCrateInfo>
{
    protected override void PopulateTestData(IAPCrateInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "CrateQuantity");
    }
}

[TestFixture]
public sealed class SerializationTests_IAPRemoveAdInfo : SerializationTests_IAPInfo<IAPRemoveAdInfo>
{
    protected override void PopulateTestData(IAPRemoveAdInfo data)
    {
        base.PopulateTestData(data);
        // RemovesAds needs no line here, because the IAPInfo level has already set it.
        Draw(data, "CrateQuantity");
    }
}

[TestFixture]
public sealed class SerializationTests_IAPSubscriptionInfo : SerializationTests_IAPInfo<IAPSubscriptionInfo>
{
    protected override void PopulateTestData(IAPSubscriptionInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "BonusCash");
    }
}

[TestFixture]
public sealed class SerializationTests_DecalInfo : SerializationTests_PurchasableInfo<DecalInfo>
{
    protected override void PopulateTestData(DecalInfo data)
    {
        base.PopulateTestData(data);
        data.Group = "srnierndggndloudp";
        data.IconPrefab = "asdfasfasdf";
        data.DontFlipOnMirror = data.DefaultSolidMode = data.IsCustomizableDecal = true;
        // Nothing here puts the three scales in order, so do not count on MinScale being below
        // MaxScale.
        Draw(data, "InitialScale", "MinScale", "MaxScale");
    }
}

[TestFixture]
public sealed class SerializationTests_LevelUnlockPassInfo : SerializationTests_PurchasableInfo<LevelUnlockPassInfo>
{
    protected override void PopulateTestData(LevelUnlockPassInfo data)
    {
        base.PopulateTestData(data);
        // Free text: the fixture looks up no level, so the value need not name an existing one.
        data.Level = "gajksbdgkb";
    }
}

[TestFixture]
public sealed class SerializationTests_PaintInfo : SerializationTests_PurchasableInfo<PaintInfo>
{
    protected override void PopulateTestData(PaintInfo data)
    {
        base.PopulateTestData(data);
        data.LanguageKey = "jkbqkrdsajbasdfh";
        Draw(data, "Gloss");
    }
}

[TestFixture]
public sealed class SerializationTests_ToolUpgradeInfo : SerializationTests_PurchasableInfo<ToolUpgradeInfo>
{
    protected override void PopulateTestData(ToolUpgradeInfo data)
    {
        base.PopulateTestData(data);
        // The garage is given as text and not as a GarageInfo, so no garage content has to be
        // loaded.
        data.Garage = "klbhqweorj";
        data.UpgradeLevel = GarageUpgrades.ToolUpgrades;
        data.HideForDecals = data.HideForWheels = true;
    }
}

[TestFixture]
public sealed class SerializationTests_TruckInfo : SerializationTests_PurchasableInfo<TruckInfo>
{
    protected override void PopulateTestData(TruckInfo data)
    {
        base.PopulateTestData(data);
        data.ProTruck = data.Customizable = true;
        data.Truck = TruckType.ZudeziZovadad;
        // This and the following source and collider members are only strings here; no asset is
        // loaded for them, so they can hold any non-empty text.
        data.LogoSource = "ajsbdla";
        data.DecalCollider = "liuaqbwel";
        data.BaseCollider = "qluwhberljhbqwe";
        data.CanopyCollider = ";oiqjpwertn";
        data.DamageSkeletonSource = "alksdblwqd";
        data.NormalMap = "normalmapasbdfkhbasdf";
        Draw(data, "DecalAnchorOffset");
    }
}

[TestFixture]
public sealed class SerializationTests_CashOfferingInfo : SerializationTests_Info<CashOfferingInfo>
{
    protected override void PopulateTestData(CashOfferingInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "ChampionshipLevel");
        // The weights need not add up to 1 for this test: 0.5, 1.2 and 9999 make 10000.7. The keys
        // are the cash amounts, so they must be distinct.
        data.WeightedCash = new ProportionalList<int>(
            new()
            {
                [2] = 0.5f,
                [6] = 1.2f,
                [9] = 9999f,
            }
        );
    }
}

[TestFixture]
public sealed class SerializationTests_CrateInfo : SerializationTests_Info<CrateInfo>
{
    protected override void PopulateTestData(CrateInfo data)
    {
        base.PopulateTestData(data);
        data.NameKey = "WOordsdndsithing";
        data.IconName = "thispathanem";
        // Holds a Type, so the binary format has to bring back a reference to a class and not just
        // plain data.
        data.GeneratorType = typeof(MysteryBoxRewardItem);
        data.Purchasable = data.AlwaysVisible = true;
    }
}

[TestFixture]
public sealed class SerializationTests_DecalCategoryInfo : SerializationTests_Info<DecalCategoryInfo>
{
    protected override void PopulateTestData(DecalCategoryInfo data)
    {
        base.PopulateTestData(data);
        data.Name = "CatNameIFJclia";
        Draw(data, "DisplayedDecalIndex");
    }
}

[TestFixture]
public sealed class SerializationTests_GarageInfo : SerializationTests_Info<GarageInfo>
{
    protected override void PopulateTestData(GarageInfo data)
    {
        base.PopulateTestData(data);
        Draw(data, "AvailableSpaces", "Price", "Level");
        data.UniqueName = "ajihbqsdkrf";
        // BarnFind and Garage have three items each but share none, so reading one in place of the
        // other would give a different record.
        data.BarnFind = ["paoksdjfj", "labgdhf", ".lqkmwej"];
        data.Garage = ["akshdbf", "lajibh", "xzcvbjha"];
    }
}
