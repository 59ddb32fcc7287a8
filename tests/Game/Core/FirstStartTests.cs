using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class FirstStartTests : WindowedTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheFirstQuestionFillsTheScreenUnlessTheWindowHasAGivenSize(bool setsWindow)
    {
        TestContent.Make(); // has the question
        EngineQuality.SetsWindowAtStart = setsWindow;
        // Stays null if no question is asked, which fails the comparison too.
        bool? isFull = null;
        AlertDialogUtility.Presenter = (_, _, _) => isFull = Window.FullScreen;
        _ = new GameModeStartGame().Load(null!);
        Assert.Equal(setsWindow, isFull);
    }
}
