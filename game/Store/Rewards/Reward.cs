/*
 * Gives rewards a common base, with a helper that puts the money sprite before the localised
 * amount.
 */
using JUXFramework;

namespace FOZ;

public abstract class Reward : IReward
{
    public abstract int Value { get; }
    public abstract string Description { get; }

    public abstract void ApplyReward(Profile profile);

    protected static string DescribeCash(int cash) => "<sprite name=money>" + Language.LocalizeNumber(cash);
}
