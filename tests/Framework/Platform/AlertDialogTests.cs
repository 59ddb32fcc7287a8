using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AlertDialogTests : UiTest
{
    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    public void ThePressedButtonIsTheAnswer(string pressed, bool expected)
    {
        AlertPopups.Provide();
        Task<bool> answer = AlertDialogUtility.Show("Sell", "Really?", "Yes", "No");
        EngineLoop.Frame(0.02);
        Assert.False(answer.IsCompleted);
        foreach (var button in SceneObject.FindAll<UiButton>())
            if (button.Name == pressed)
                Click(button.Rect);
        Assert.Equal(expected, RunUntilDone(answer));
        Assert.Empty(SceneObject.FindAll<UiButton>());
    }

    [Fact]
    public Task AButtonWithoutTextIsRefused() =>
        Assert.ThrowsAsync<ArgumentException>("positiveText", () => AlertDialogUtility.Show("", "", "   ", ""));
}
