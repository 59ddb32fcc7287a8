namespace FOZ.Phases;

/// <summary>Tells the garage about packs, which the store shows over whatever phase is open.</summary>
public static class IAPPhase
{
    public interface IListener
    {
        void OnIAPPurchased(IPurchasable iap);
        void Back();
    }
}
