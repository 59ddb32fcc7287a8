using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Base of all that goes on in the garage: gives it the store, and one way to finish a purchase.</summary>
public abstract class GaragePhase(IPhaseData data, IPhaseOwner owner) : GameGlobalsPhase(owner)
{
    public GameStore Store { get; set; } = data.Store;
    public Achievements Achievements { get; set; } = data.Achievements;
    public IGlobalSettings Settings { get; set; } = data;
    public IAdvert Adverts { get; set; } = data.Adverts;

    public override void OnDestroy() => Store.Close();

    /// <summary>Only the mode can start a benchmark, so a request for one ends this phase too.</summary>
    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (data is OptionsScreen.Benchmark)
            End(data);
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (QUI.Button(Store.IsAdsRemoved ? "Disable Remove Ads" : "Enable Remove Ads"))
            profile.HasRemoveAds = !profile.HasRemoveAds;
    }

    /// <summary>
    /// Asks the store, and goes on with <see cref="CompleteTransaction"/> or <see cref="OnTransactionFailed"/>.
    /// </summary>
    protected async Task Purchase(IPurchasable product)
    {
        if (await Store.Purchase(product))
            OnTransactionSuccess(product);
        else if (!CancellationToken.IsCancellationRequested)
            OnTransactionFailed(product);
    }

    /// <summary>Called when the store has been paid.</summary>
    protected void OnTransactionSuccess(IPurchasable product)
    {
        int price = product.Price; // first: once it has been used, a repair costs nothing
        CompleteTransaction(product);
        Achievements.CheckBelongings(profile);
        profile.Statistics.AddCashSpent(price);
        Achievements.CheckSplashTheCash(profile.Statistics.TotalCashSpent);
        database.SaveStatistics();
    }

    /// <summary>Puts what was bought to use. This may end the phase.</summary>
    protected virtual void CompleteTransaction(IPurchasable product) { }

    protected virtual void OnTransactionFailed(IPurchasable product) { }
}
