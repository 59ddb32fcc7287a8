/*
 * Compares the profile's cash with the last amount seen at each step of a routine, and passes a
 * change on to SetCash until the wallet is destroyed.
 */
using System.Collections;
using JUXFramework;

namespace FOZ;

/// <summary>A wallet that follows the profile by itself.</summary>
public class AutoIncrementingWallet : Wallet
{
    private long previousCash;

    public AutoIncrementingWallet(Profile profile, IAudio audio)
        : base(profile.Cash, audio, visibleByDefault: true)
    {
        // The base already starts from this amount, so the first step finds no change.
        previousCash = profile.Cash;
        UI.StartRoutine(Follow(profile));
    }

    private IEnumerator Follow(Profile profile)
    {
        while (!IsDestroyed)
        {
            if (profile.Cash != previousCash)
            {
                previousCash = profile.Cash;
                SetCash(previousCash, instant: false);
            }
            yield return null;
        }
    }
}
