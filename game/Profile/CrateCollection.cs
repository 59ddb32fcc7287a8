/*
 * Reads the crate counts straight from the profile's dictionary, so that later changes to it show
 * at once.
 */
using System;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>How many mystery boxes of each kind the player has.</summary>
public class CrateCollection(ProfileData profile)
{
    private readonly ProfileData profile = profile ?? throw new ArgumentNullException(nameof(profile));

    public int this[CrateInfo crate]
    {
        get
        {
            ArgumentNullException.ThrowIfNull(crate);
            // A kind without an entry counts as 0, but a missing dictionary is an error.
            return (
                profile.CrateCounts ?? throw new InvalidNullObjectStateException(nameof(profile.CrateCounts))
            ).GetValueOrDefault(crate.Id);
        }
    }
}
