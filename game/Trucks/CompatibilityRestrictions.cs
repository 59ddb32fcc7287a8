/*
 * Gives a reason why a part may not go on a truck: each sealed class hands one fixed text key to
 * Restriction, which turns it into the Reason that ICompatibilityRestriction exposes.
 */
using JUXFramework;

namespace FOZ;

public static class CompatibilityRestrictions
{
    public sealed class MissingMountPoint() : Restriction("part_compatibility_restricted_missingmountpoint");

    public sealed class NoPanels() : Restriction("part_compatibility_restricted_nopanels");

    public sealed class Unavailable() : Restriction("part_compatibility_restricted_unavailable");

    /// <summary>The engine needs a turbocharger.</summary>
    public sealed class RequiresFIEngine() : Restriction("part_compatibility_restricted_requiresfiengine");

    /// <summary>The engine must be naturally aspirated.</summary>
    public sealed class RequiresNAEngine() : Restriction("part_compatibility_restricted_requiresnaengine");

    public abstract class Restriction(string key) : ICompatibilityRestriction
    {
        /// <summary>
        /// Built anew from the key at each read, so an instance holds no other state.
        /// </summary>
        public LanguageKey Reason => new(key);
    }
}
