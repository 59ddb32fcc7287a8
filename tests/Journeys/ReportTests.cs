/*
 * Checks that feedback and fatal errors each leave one report folder on disk and that the screen
 * names the place. The form runs as a task beside the script, so the test plays its steps first
 * and then waits for the task to end.
 */
using System.IO;
using System.Threading.Tasks;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ReportTests : GarageJourney
{
    [Fact]
    public void FeedbackGoesIntoAReportAndTheFormSaysWhere()
    {
        StartInHub();
        Task form = Bugsee.ShowFeedbackUI();
        Play("choose field", "text Too much mud", "key press Escape");
        WaitUntil(() => form.IsCompleted);
        form = Bugsee.ShowFeedbackUI(); // the words are still there
        // The new text is added to the words kept from the first form, which gives "Too much mud,
        // really".
        Play(
            "wait control saveButton",
            "wait 1",
            "text , really",
            "key press Return",
            "wait text " + Bug.ReportsFolder,
            "back"
        );
        WaitUntil(() => form.IsCompleted);
        // The form was shown twice but sent once, so leaving it with Escape must not write a
        // report.
        string folder = Assert.Single(Directory.GetDirectories(Bug.ReportsFolder));
        Assert.Contains("Too much mud, really", File.ReadAllText(folder + "/report.txt"));
        Assert.True(File.Exists(folder + "/db.zip"));
    }

    [Fact]
    public void AFatalErrorSaysWhereItsReportIs()
    {
        StartInHub();
        // A logged error makes Play throw, so this one has to be allowed before it is reported.
        Play("allow no_wheels");
        FatalErrorManager.ReportError("no_wheels");
        Play("wait text " + Bug.ReportsFolder, "wait control quitButton");
        Assert.Contains(
            "no_wheels",
            File.ReadAllText(Assert.Single(Directory.GetDirectories(Bug.ReportsFolder)) + "/full_log.log")
        );
    }
}
