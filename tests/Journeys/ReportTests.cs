using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Journeys;

public sealed class ReportTests : GarageJourney
{
    [Fact]
    public void FeedbackGoesIntoAReportAndTheFormSaysWhere()
    {
        StartInHub();
        Task form = Bugsee.ShowFeedbackUI();
        Play("choose field", "text Too much mud", "choose saveButton", "wait text " + Bug.ReportsFolder, "back");
        WaitUntil(() => form.IsCompleted);
        string folder = Assert.Single(Directory.GetDirectories(Bug.ReportsFolder));
        Assert.Contains("Too much mud", File.ReadAllText(folder + "/report.txt"));
        Assert.True(File.Exists(folder + "/db.zip"));
    }

    [Fact]
    public void AModeThatCannotLoadEndsOnTheFatalErrorScreen()
    {
        StartInHub();
        Play("allow no wheels", "allow mode_load_failed");
        GameModeMachine.Load(new Broken());
        Play("wait text " + Bug.ReportsFolder, "wait control quitButton");
        Assert.Contains("no wheels", File.ReadAllText(Assert.Single(Directory.GetDirectories(Bug.ReportsFolder)) + "/full_log.log"));
    }

    private sealed class Broken : GameModeBase
    {
        public override Task Load(IProgressEvent progress) => throw new InvalidOperationException("no wheels");
    }
}
