/*
 * Records one removed decal by its key alone.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class DecalRemoved : Analytic
{
    public DecalRemoved(string decalKey)
        : base("decal_removed") => Add("decalKey", decalKey);
}
