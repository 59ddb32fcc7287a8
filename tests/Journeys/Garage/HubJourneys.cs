using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests.Journeys.Garage;

/// <summary>The garage's home screen and what lies around it.</summary>
public sealed class HubJourneys : GarageJourney
{
    [Theory]
    [InlineData("keys", "SingleEventButton", "up")]
    [InlineData("pad", "CareerButton", "right")]
    public void TheIconsLeadBackToWhereThePlayerCameFrom(string device, string button, string way)
    {
        StartInHub();
        Play("use " + device, "focus " + button, way, "right");
        Assert.False(ShownScreens.FindControl(button)!.IsSelected);
        Play("down");
        Assert.True(ShownScreens.FindControl(button)!.IsSelected);
    }

    [Fact]
    public void TheNewestPhotoComesFirstInTheGalleryAndEachHangsInTheFrameThatThePlayerChose()
    {
        StartInHub();
        for (int photo = 0; photo < 2; photo++) Play("choose ScreenshotButton", "wait 1");
        Play("use pad", "choose GalleryButton", "wait phase Gallery", "wait 1", "submit", "wait 0.5", "choose frameButtons[1]", "wait 0.5");
        Play("focus Photo", "right", "submit", "wait 0.5", "choose frameButtons[0]", "wait 0.5", "back", "wait phase GarageEntry");
        string[] taken = [.. Context.Current.Get<Screenshots>().Select(static photo => photo.Name)];
        Assert.Equal($"{taken[0]}, {taken[1]}, ", OnTheWall());
        RestartInGarage();
        Assert.Equal($"{taken[0]}, {taken[1]}, ", OnTheWall());

        static string OnTheWall() => string.Join(", ", Screen<PhotoFrameCollectionEntity>().frames.Select(static frame => frame.ScreenshotData?.Name));
    }

    [Fact]
    public void PausedMusicStaysWithinReachAndGoesOnInPractice()
    {
        StartInHub();
        var audio = Context.Current.Get<IAudio>();
        Do(audio.PlayNextTrack);
        Play("choose PausePlayButton");
        Vector2 title = SceneObject.FindFirst<TrackSelectorPopupUI>()!.TrackText.Rect.GetScreenCentre();
        Play($"mouse move {title.X:0} {title.Y:0}", "mouse click left", "wait 6", "choose PausePlayButton");
        Assert.True(audio.isPlaying);

        Play("choose PausePlayButton", "choose SingleEventButton", "choose selectButton", "choose practiceIcon", "wait 1", "choose selectButton",
            "patience 300", "wait phase Practice");
        Assert.True(audio.isPlaying);
    }

    [Fact]
    public void WhoHangsUpAPhotoThatWontStayReadsIt()
    {
        StartInHub();
        Play("choose ScreenshotButton", "wait 5");
        KeptFile.TryWriteAll();
        Directory.Delete(Folders.Settings, recursive: true);
        File.WriteAllText(Folders.Settings, "in the way");
        Play("choose GalleryButton", "choose frameButtons[0]", "wait text only until you leave", "choose continueButton", "choose backButton");
    }
}
