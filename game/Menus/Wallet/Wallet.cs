/*
 * Shows an amount of cash with an icon to match, and slides in and out on request. SetCash sets a
 * target, and the Count routine moves the shown sum there frame by frame through fields that
 * SetCash may change on the way. While the wallet is hidden, SetCash only keeps the newest amount,
 * which ShowOrHide writes without a count at the next showing. The animator plays the motions that
 * WalletTemplate sets up, driven by two triggers and a bool.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The player's cash at the top of the screen. It counts to each new amount.</summary>
public class Wallet : GameMenu<WalletUI>
{
    public const string AssetPath = "UI/Wallet";

    internal const string CASH_CHANGING_VARIABLE = "CashChanging",
        EnterTrigger = "Enter",
        ExitTrigger = "Exit";

    private const int LARGEST_CASH_VALUE = 300000;
    private const float CountSeconds = 2f,
        SecondsForAnotherChange = 1f;

    private readonly IAudio audio;
    /// <summary>
    /// Starts true while internalShownState starts false, so that the constructor's
    /// ShowWallet(true) isn't taken for a repeat. ShowOrHide sets both together.
    /// </summary>
    private bool visible = true;
    private bool internalShownState;
    private long currentCash,
        targetCash,
        countedFrom;
    private long? cashWhileHidden;
    private float tickTime, // the length of the count in seconds
        elapsed; // how much of it has passed
    private Routine? cashTick,
        showHide;

    public Wallet(long startingCash, IAudio audio, bool visibleByDefault)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        this.audio = audio;
        currentCash = targetCash = startingCash;
        Write(startingCash);
        if (visibleByDefault)
            ShowWallet(true);
        else
            EnableGraphics(false);
    }

    /// <param name="instant">
    /// Whether only to write the amount. A count that is running goes on and writes over it.
    /// </param>
    /// <returns>The count that is running, if any.</returns>
    public Routine? SetCash(long cash, bool instant)
    {
        if (instant)
        {
            Write(cash);
            return null;
        }
        if (!visible)
            cashWhileHidden = cash;
        if (!visible || cash == targetCash)
            return cashTick;

        targetCash = cash;
        // A change during a count adds a second to the time left: 0.5 s into a count of 2 s, the
        // new one lasts 2.5 s, from the sum reached so far.
        tickTime = cashTick is null ? CountSeconds : tickTime - elapsed + SecondsForAnotherChange;
        countedFrom = currentCash;
        elapsed = 0f; // also in the middle of a count, which then goes on to the new sum
        // A running routine isn't started again, since it reads the new fields in its next frame.
        return cashTick ??= UI.StartRoutine(Count());
    }

    /// <summary>
    /// Jumps to the target. A running Count then finds its time used up, leaves its loop and stops
    /// the sound and the coin.
    /// </summary>
    public void FinishCount()
    {
        currentCash = targetCash;
        elapsed = tickTime;
        Write(targetCash);
    }

    public Routine? ShowWallet(bool shown)
    {
        if (shown == internalShownState)
            return showHide;
        // Otherwise a hide that is still waiting would switch the graphics off after a new show.
        UI.StopRoutine(showHide);
        return showHide = UI.StartRoutine(ShowOrHide(shown));
    }

    public void EnableGraphics(bool show) => UI.WalletHolder.SceneObject.SetActive(show);

    public void Tutorial_ForceVisible() => animatorInterceptor.Enabled = true;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Count clears this field just after it mutes the sound, so a value here means that the
        // ticker hasn't been muted yet.
        if (cashTick is not null)
            audio.MuteOneShot(GameAudio.Clips.CashTicker);
    }

    private IEnumerator Count()
    {
        animatorInterceptor.SetBool(CASH_CHANGING_VARIABLE, true);
        audio.PlayOneShot(GameAudio.Clips.CashTicker);
        while (elapsed < tickTime)
        {
            elapsed += Clock.Delta;
            // From 1000 to 3000, a quarter of the time gives 1500. The last step takes the target
            // itself, so that no rounding remains.
            currentCash =
                elapsed < tickTime ? countedFrom + (long)(elapsed / tickTime * (targetCash - countedFrom)) : targetCash;
            Write(currentCash);
            yield return null;
        }
        animatorInterceptor.SetBool(CASH_CHANGING_VARIABLE, false);
        audio.MuteOneShot(GameAudio.Clips.CashTicker);
        // Cleared before the last wait, so that a change during it starts a new count.
        cashTick = null;
        yield return WaitForAnimator;
    }

    private IEnumerator ShowOrHide(bool shown)
    {
        internalShownState = visible = shown;
        if (shown)
        {
            EnableGraphics(true);
            if (cashWhileHidden is { } cash)
            {
                targetCash = cash;
                FinishCount();
            }
            cashWhileHidden = null;
        }
        // A trigger left over from a move that was cut short must not start the wrong one now.
        animatorInterceptor.ResetTrigger(shown ? ExitTrigger : EnterTrigger);
        animatorInterceptor.SetTrigger(shown ? EnterTrigger : ExitTrigger);
        yield return null; // the animator takes the trigger in its next frame
        yield return WaitForAnimator;
        if (!shown)
            EnableGraphics(false);
    }

    private void Write(long cash)
    {
        Set(UI.CashAmount, "game_money", cash);
        Sprite[] icons = UI.WalletIcons;
        // With six icons, a step is 50,000, and 248,500 shows the icon at index 4. Debts show the
        // first icon and sums above the largest value the last. There must be at least one icon.
        int step = LARGEST_CASH_VALUE / icons.Length;
        UI.WalletImage.Sprite = icons[(int)Math.Clamp(cash / (float)step, 0f, icons.Length - 1)];
    }
}
