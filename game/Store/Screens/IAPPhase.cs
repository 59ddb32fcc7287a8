namespace FOZ.Phases;

/// <summary>The store shows its packs over whatever phase is open; this is how the garage hears of them.</summary>
public static class IAPPhase
{
    public interface IListener
    {
        void OnIAPPurchased(IPurchasable iap);
        void Back();
    }
}
