namespace FOZ;

/// <summary>Something that the store can charge for.</summary>
public interface IPurchasable
{
    /// <summary>In game cash.</summary>
    int Price { get; }

    /// <summary>Whether it is sold for real money.</summary>
    bool IsIAP { get; }
    string IAPcode { get; }
    int Id { get; }
}
