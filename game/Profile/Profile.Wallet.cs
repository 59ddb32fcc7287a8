using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.MysteryBox;
using JUXFramework.Purchasing;

namespace FOZ;

// Cash, crates, and what real money has bought.
public partial class Profile
{
    internal const string TutorialCrate = "mysterybox_airfreight_tutorial";
    private const string AirFreightCrate = "mysterybox_airfreight",
        PremiumCrate = "mysterybox_premium";

    public long Cash
    {
        get => profile.Cash;
        set
        {
            CashPrevious = profile.Cash;
            CashDateTime = DateTime.UtcNow;
            profile.Cash = value;
        }
    }

    /// <summary>The cash before its last change, and when that was. Neither is saved.</summary>
    public long CashPrevious { get; set; }
    public DateTime CashDateTime { get; set; }

    public int BoxCashCounter
    {
        get => profile.BoxCashCounter;
        set => profile.BoxCashCounter = value;
    }
    public int BoxDecalCounter
    {
        get => profile.BoxDecalCounter;
        set => profile.BoxDecalCounter = value;
    }
    public int BoxPartCounter
    {
        get => profile.BoxPartCounter;
        set => profile.BoxPartCounter = value;
    }

    public int TotalMysteryBoxes => CrateCounts.Values.Sum();

    /// <summary>Air freight stops delivering at this many of its crates.</summary>
    public int MaxMysteryBoxCount =>
        Present(Garage.Info).Level * GarageConstants.BoxesPerLevel + GarageConstants.BaseMysteryBoxes;

    public List<IAPData> ProcessedIAPs => Present(profile.ProcessedIAPs);
    public bool HasRemoveAds
    {
        get => profile.RemoveAds;
        set => profile.RemoveAds = value;
    }
    public DateTime SubscriptionExpiration => profile.SubscriptionExpireDate;

    private Dictionary<int, int> CrateCounts => Present(profile.CrateCounts);

    public void AddCash(Cash cash)
    {
        ArgumentNullException.ThrowIfNull(cash);
        Cash = long.CreateSaturating((Int128)Cash + (long)cash);
    }

    /// <summary>Takes cash, even more than there is: the caller must compare the price first.</summary>
    public void Remove(Cash cash)
    {
        ArgumentNullException.ThrowIfNull(cash);
        Cash -= cash;
    }

    public void Add(int amount) => AddCash((Cash)amount);

    public void Remove(int amount) => Remove((Cash)amount);

    public void AddCrate(CrateInfo crateType, int quantity)
    {
        ArgumentNullException.ThrowIfNull(crateType);
        CrateCounts[crateType.Id] = CrateCounts.GetValueOrDefault(crateType.Id) + quantity;
    }

    /// <summary>Removes crates, and first the one that the player has begun to open.</summary>
    public void Remove(CrateInfo crateType, int quantity)
    {
        ArgumentNullException.ThrowIfNull(crateType);
        if (CrateCounts.ContainsKey(crateType.Id))
            CrateCounts[crateType.Id] -= quantity;
        if (FindStarted(crateType) is { } started)
            profile.StartedCrates.Remove(started);
    }

    /// <summary>
    /// The next crate of a kind. What it holds is drawn only once: until the prize is won, each call goes on with the
    /// same crate, even after a restart. So save the profile before the player sees any of it.
    /// </summary>
    public PickACrate StartCrate(CrateInfo crateType)
    {
        ArgumentNullException.ThrowIfNull(crateType);
        StartedCrateData? crate = FindStarted(crateType);
        if (crate is not { CanBeWon: true })
        {
            profile.StartedCrates.RemoveAll(other => other.CrateID == crateType.Id);
            crate = new PickACrate(new MysteryBox.MysteryBox(crateType, this)).ToRecord(crateType);
            profile.StartedCrates.Add(crate);
        }
        return new PickACrate(crate, this);
    }

    public bool HasMaxAirFreightCrates() => Crates[Info.ByKey<CrateInfo>(AirFreightCrate)] >= MaxMysteryBoxCount;

    /// <returns>Whether there was room for it.</returns>
    public bool AddAirFreightCrate()
    {
        if (HasMaxAirFreightCrates())
            return false;
        AddCrate(Info.ByKey<CrateInfo>(AirFreightCrate), 1);
        return true;
    }

    /// <summary>
    /// Replaces the tutorial's crates, which only open there. A player who left it half way gets air-freight ones
    /// instead, even beyond their limit.
    /// </summary>
    public void ExchangeTutorialCrates()
    {
        var fromTutorial = Info.ByKey<CrateInfo>(TutorialCrate);
        int quantity = Crates[fromTutorial];
        if (quantity <= 0)
            return;
        var airFreight = Info.ByKey<CrateInfo>(AirFreightCrate);
        if (FindStarted(fromTutorial) is { } started)
            started.CrateID = airFreight.Id; // the player may have seen what is in it
        Remove(fromTutorial, quantity);
        AddCrate(airFreight, quantity);
    }

    public void AddIAPCash(IAPCashData cashIAP)
    {
        ArgumentNullException.ThrowIfNull(cashIAP);
        Add(Present(cashIAP.Info).CashQuantity);
        RecordIAPPurchase(cashIAP);
    }

    public void AddIAPCrate(IAPCrateData crateIAP)
    {
        ArgumentNullException.ThrowIfNull(crateIAP);
        AddCrate(Info.ByKey<CrateInfo>(PremiumCrate), Present(crateIAP.Info).CrateQuantity);
        RecordIAPPurchase(crateIAP);
    }

    public void AddIAPCombo(IAPComboData comboIAP)
    {
        ArgumentNullException.ThrowIfNull(comboIAP);
        Add(Present(comboIAP.Info).CashQuantity);
        AddCrate(Info.ByKey<CrateInfo>(PremiumCrate), comboIAP.Info.CrateQuantity);
        RecordIAPPurchase(comboIAP);
    }

    public void AddIAPRemoveAds(IAPRemoveAdData removeAdIAP)
    {
        ArgumentNullException.ThrowIfNull(removeAdIAP);
        RecordIAPPurchase(removeAdIAP);
        HasRemoveAds = true;
    }

    /// <summary>Remembers what can be bought only once.</summary>
    public void RecordIAPPurchase(IAPData purchase)
    {
        if (Present(purchase.Info).ProductType == ProductType.NonConsumable && !WasIAPProcessed(purchase))
            ProcessedIAPs.Add(purchase);
    }

    public bool WasIAPProcessed(IAPData iap) => ProcessedIAPs.Contains(iap);

    /// <param name="dt">When it ends.</param>
    public void SetSubscription(DateTime dt)
    {
        profile.SubscriptionExpireDate = dt;
        IsSubbed = true;
    }

    private StartedCrateData? FindStarted(CrateInfo crateType) =>
        profile.StartedCrates.Find(crate => crate.CrateID == crateType.Id);
}
