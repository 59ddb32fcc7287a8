namespace FOZ;

/// <summary>Whatever the store can charge for.</summary>
public interface IPurchasable
{
    /// <summary>In game cash.</summary>
    int Price { get; }

    /// <summary>Sold for real money.</summary>
    bool IsIAP { get; }
    string IAPcode { get; }
    int Id { get; }
}
