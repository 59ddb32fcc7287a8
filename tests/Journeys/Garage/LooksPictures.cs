using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What the player has paid for must be seen, not only stored.</summary>
public sealed class LooksPictures : LooksJourney
{
    private const float Noticeable = 0.1f; // of the full strength of a colour

    protected override bool IsDrawn => true;

    [Fact]
    public void BoughtPaintAndDecalsAreVisibleOnTheTruck()
    {
        StartInHub();
        // How rusty a first truck is depends on chance, and rust lies over its decals.
        Truck truck = TestTrucks.Middling();
        Player.AddTruck(truck);
        Player.Trucks.SelectedIndex = 1;
        Saves.SaveTruck(truck);
        Saves.SaveProfile();
        RestartInGarage();
        GiveCash(200_000);
        Play("use keys", "choose UpgradesButton", "choose Paint", "wait 1");
        Color32[] bare = PictureFromWorkshop();
        Assert.InRange(Difference(bare, PictureFromWorkshop()), 0f, 0.0005f);
        Play(
            "choose Decals",
            "choose addButton",
            "wait 1",
            "submit",
            "wait 1",
            "submit",
            "wait phase DecalAddPhase",
            "wait 1",
            "choose buyButton",
            "wait phase DecalMenu"
        );
        Color32[] decorated = PictureFromWorkshop();
        Assert.InRange(Difference(bare, decorated), 0.01f, 0.2f); // the decal is small

        Play("choose Paint", "wait 1", "submit", "wait phase PaintWithRepair", "wait 0.5");
        PickColour(new Vector2(0f, -300f));
        Play("submit", "choose yesButton", "wait 1", "choose continueButton", "wait phase PaintableCategorySelection");
        Assert.InRange(Difference(decorated, PictureFromWorkshop()), 0.03f, 0.5f);
    }

    /// <summary>The share of the picture that has changed.</summary>
    private static float Difference(Color32[] before, Color32[] after) =>
        before
            .Zip(after)
            .Count(static pair =>
                Math.Max(
                    Math.Abs(pair.First.r - pair.Second.r),
                    Math.Max(Math.Abs(pair.First.g - pair.Second.g), Math.Abs(pair.First.b - pair.Second.b))
                )
                > 255f * Noticeable
            ) / (float)before.Length;

    /// <summary>The middle of the screen, above the tiles and between title and figures.</summary>
    private Color32[] PictureFromWorkshop()
    {
        while (Phase.GetActivePhase() is not Phases.UpgradesCategorySelection)
            Play("back", "wait 1");
        Play("wait 3");
        Color32[] screen = EngineLayer.Drawing.ReadScreen();
        var (width, height) = (Window.Width, Window.Height);
        return
        [
            .. Enumerable
                .Range(height * 4 / 10, height / 2)
                .SelectMany(row => screen.Skip(row * width + width * 35 / 100).Take(width * 3 / 10)),
        ];
    }
}
