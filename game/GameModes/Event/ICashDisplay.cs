namespace FOZ;

/// <summary>The wallet of an event, as its phases see it.</summary>
public interface ICashDisplay
{
    /// <summary>Counts up or down to an amount.</summary>
    void SetFunds(long cash);
    void ShowWallet(bool visible);

    /// <summary>Ends the count at once, with its final amount.</summary>
    void FinishCount() { }
}
