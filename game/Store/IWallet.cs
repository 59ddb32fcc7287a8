namespace FOZ;

/// <summary>
/// What the store takes cash from. It doesn't check whether there is enough, which the caller must do first.
/// </summary>
public interface IWallet
{
    long Cash { get; }

    void Add(int amount);
    void Remove(int amount);
}
