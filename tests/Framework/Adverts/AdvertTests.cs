/*
 * Drives Advert with the test class itself as listener: each callback adds a short text to one
 * list, which the assertions compare whole. A missing, wrong or second report therefore fails the
 * test. Tasks go through RunUntilDone before the list is read.
 */
using System;
using System.Collections.Generic;
using JUXFramework;
using Xunit;
using Outcome = JUXFramework.IAdvertPlatform.Outcome;

namespace FOZ.UnitTests;

public sealed class AdvertTests : HeadlessTest, IAdvertRewardAdListener, IAdvertInterstitialAdListener
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData(Outcome.Watched, "reward True")]
    [InlineData(Outcome.Skipped, "cancelled")]
    [InlineData(Outcome.Failed, "reward False")]
    public void AnAdvertReportsExactlyOneOutcome(Outcome outcome, string expected)
    {
        Assert.True(
            RunUntilDone(
                new Advert(new StandInAdvertPlatform { NextOutcome = outcome }).WaitForAndShowRewardAd(
                    this,
                    TimeSpan.FromSeconds(3)
                )
            )
        );
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void WithoutAPlatformAdvertsFailAtOnce()
    {
        // The factory's platform is expected to have no adverts here, so both kinds must end in
        // their failure callbacks.
        var adverts = new Advert(AdvertPlatformFactory.Create());
        // The hour is never waited for: the task must already be complete when the call returns.
        Assert.True(adverts.WaitForRewardAd(TimeSpan.FromHours(1)).IsCompleted);
        RunUntilDone(adverts.ShowRewardAd(this));
        adverts.ShowInterstitial(this);
        Assert.Equal(["reward False", "failed"], heard);
    }

    /// <summary>
    /// The platform stays unready, so the 0.2-second limit ends the wait and the task yields False.
    /// </summary>
    [Fact]
    public void WaitingForAnAdvertTimesOut() =>
        Assert.False(
            RunUntilDone(
                new Advert(new StandInAdvertPlatform { IsReady = false }).WaitForAndShowRewardAd(
                    this,
                    TimeSpan.FromSeconds(0.2)
                )
            )
        );

    void IAdvertRewardAdListener.OnReward(bool success) => heard.Add($"reward {success}");

    void IAdvertRewardAdListener.OnCancelled() => heard.Add("cancelled");

    void IAdvertInterstitialAdListener.OnAdClosed() => heard.Add("closed");

    void IAdvertInterstitialAdListener.OnAdFailed() => heard.Add("failed");
}
