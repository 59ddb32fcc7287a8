namespace FOZ;

/// <summary>What the store pays from. It does not check: whoever removes cash has made sure that there is enough.</summary>
public interface IWallet
{
    long Cash { get; }

    void Add(int amount);
    void Remove(int amount);
}
