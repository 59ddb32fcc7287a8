/*
 * Tests the runner for scripted steps that the other journeys rely on. Play runs lines of text
 * against a started game, while Journey.Parse reads them without one. The tests then look at the
 * effect inside the game, or at the exception, whose message has to name the faulty line or the
 * logged error.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class JourneyStepTests : EventJourney
{
    [Theory]
    [InlineData("mouse", "noButton")]
    [InlineData("touch", "ConfirmDialog.noButton")]
    [InlineData("keys", "No")]
    [InlineData("pad", "noButton")]
    public void EachDeviceReachesAControlByItsName(string device, string name)
    {
        Start();
        Play("start");
        string answers = "";
        // The answers are joined in one string, so a second press would give "nono" and the wrong
        // button "yes".
        new YesNoConfirmDialog("tip_repair", () => answers += "no", () => answers += "yes").SetActive(true);
        Play($"use {device}", "wait screen ConfirmDialog", $"choose {name}");
        Assert.Equal("no", answers);
    }

    [Fact]
    public void AJourneyFailsOnMissingControlsAndLoggedErrors()
    {
        Start();
        Play("start", "patience 1");
        Assert.Contains(
            "Line 2",
            Assert.Throws<JourneyException>(() => Play("wait 0.1", "choose Teleport")).Message,
            StringComparison.Ordinal
        );

        // Posted, so that the error is logged while the next Play is waiting and that call is the
        // one to throw.
        MainThread.Post(() => EngineLog.Error("The wheels are square."));
        Assert.Contains(
            "square",
            Assert.Throws<JourneyException>(() => Play("wait 1")).Message,
            StringComparison.Ordinal
        );
    }

    [Fact]
    public void AScriptedStuntCountsAsItsTrick()
    {
        StartInHub();
        var info = Info.ByType<FreestyleEventInfo>().First();
        Enter(() => new GameModeFreestyle(info, Easy(info), false));
        Play(
            "wait phase FreestyleStandings",
            "choose next",
            "wait phase Freestyle",
            "stunt height 8 speed 6 flip 320",
            "patience 5",
            "wait text Backflip"
        );
    }

    [Theory]
    [InlineData("stunt height")]
    [InlineData("stunt hight 3")]
    [InlineData("1 key press Retrun")]
    [InlineData("wait scren Hub")]
    [InlineData("pad axis leftx far")]
    [InlineData("choose")]
    public void AMisspeltStepIsFoundBeforeTheGameStarts(string line) =>
        Assert.Contains(
            "Line 2",
            Assert.Throws<FormatException>(() => Journey.Parse("start\n" + line)).Message,
            StringComparison.Ordinal
        );
}
