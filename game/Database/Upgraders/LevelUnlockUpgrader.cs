/*
 * Upgrades rows under "Indexes." that hold a profile or a level pass, and leaves other rows as
 * they are, except those ending in "_prev", which are removed. A pass stored on its own is marked
 * as won by playing, one inside a profile as purchased.
 */
using System;
using System.IO;
using System.Linq;
using JUXFramework;
using static FOZ.LevelUnlockPassData;

namespace FOZ.DatabaseUpgraders;

/// <summary>Adds to level passes how the player got them, and to profiles when their subscription ends.</summary>
public class LevelUnlockUpgrader : PreStructuredUpgrader
{
    public override int Version => 7;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        // Tested before the check for "Indexes.", so it also removes such keys elsewhere.
        if (storageKey.EndsWith("_prev", "/"))
            return Result.Remove;
        if (!storageKey.IsIn("Indexes."))
            return Result.Keep;
        return ReadFlat(input, type => type == typeof(ProfileData) || type == typeof(LevelUnlockPassData)) switch
        {
            ProfileData profile => WriteFlat(Upgrade_ProfileData(profile), output),
            LevelUnlockPassData pass => WriteFlat(Upgrade_LevelUnlockPassData(pass, UnlockMethod.Playing), output),
            _ => Result.Keep,
        };
    }

    // Before this version, profiles only held the passes that were paid for.
    private static ProfileData Upgrade_ProfileData(ProfileData profile)
    {
        profile.SubscriptionExpireDate = DateTime.MinValue;
        // A missing list counts as empty, and OfType skips null entries. The result of the call is
        // dropped, as the pass is changed in place.
        foreach (var pass in profile.LevelUnlockPasses?.OfType<LevelUnlockPassData>() ?? [])
            Upgrade_LevelUnlockPassData(pass, UnlockMethod.Purchase);
        return profile;
    }

    private static LevelUnlockPassData Upgrade_LevelUnlockPassData(LevelUnlockPassData pass, UnlockMethod unlockMethod)
    {
        pass.Method = unlockMethod;
        return pass;
    }
}
