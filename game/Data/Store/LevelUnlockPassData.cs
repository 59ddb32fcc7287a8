using JUXFramework.Serialization;

namespace FOZ;

public class LevelUnlockPassData : PurchasableData
{
    public LevelUnlockPassData() { }

    public LevelUnlockPassData(LevelUnlockPassInfo info)
        : base(info) { }

    public LevelUnlockPassData(LevelUnlockPassInfo info, UnlockMethod method)
        : base(info) => Method = method;

    [Saved(since: 7)]
    public UnlockMethod Method { get; set; }

    /// <summary>Whether the player has yet to be told that the level is open.</summary>
    [Saved(since: 14)]
    public bool IsNews { get; set; }

    public new LevelUnlockPassInfo Info => (LevelUnlockPassInfo)base.Info;

    /// <summary>How the player came by it.</summary>
    public enum UnlockMethod
    {
        Playing = 0,
        Purchase = 1,
        Subscription = 2,
    }
}
