/*
 * Records an unlock by the key that the caller passes.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class LevelUp : Analytic
{
    public LevelUp(string unlock)
        : base("level_up") => Add("unlock", unlock);
}
