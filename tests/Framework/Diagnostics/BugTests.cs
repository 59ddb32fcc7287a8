using System;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BugTests : HeadlessTest
{
    public BugTests() => Bug.Initialize();

    [Fact]
    public void ABugReportHoldsBreadcrumbsLogAndAttachments()
    {
        Bug.SetTag("codeRan", true, "RemoteIDE");
        Bug.Breadcrumb("Bought", "what", "tyres");
        Log.Info("a line of the log");
        Bug.AddAttachment(() => throw new InvalidOperationException("broken provider"));
        Bug.AddAttachment(() => new BugReportAttachment("../db.zip", [1, 2]));

        string folder = Bug.Report(new InvalidOperationException("no wheels"), Bug.Severity.Warning)!;

        Assert.Equal(
            ["db.zip", "full_log.log", "report.txt"],
            Directory.GetFiles(folder).Select(file => new FileInfo(file).Name).Order()
        );
        Assert.All(
            ["Warning: no wheels", "device.id = " + ZorvID.ShortID, "RemoteIDE.codeRan = True", "Bought | what=tyres"],
            text => Assert.Contains(text, File.ReadAllText(folder + "/report.txt"))
        );
        Assert.Contains("a line of the log", File.ReadAllText(folder + "/full_log.log"));
    }

    [Fact]
    public void ReportsDoNotPileUp()
    {
        Assert.Equal(Bug.Report("again", "", Bug.Severity.Info), Bug.Report("again", "", Bug.Severity.Info));
        string last = Enumerable.Range(0, 30).Select(i => Bug.Report($"fault {i}", "", Bug.Severity.Info)!).ToList()[
            ^1
        ];
        Assert.Equal(20, Directory.GetDirectories(Bug.ReportsFolder).Length);
        Assert.True(Directory.Exists(last));
    }

    [Fact]
    public void AnUnwritableBugReportReturnsNoFolder()
    {
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(Bug.ReportsFolder, "in the way");
        Assert.Null(Bug.Report("fault", "", Bug.Severity.Error));
    }

    [Fact]
    public void ATweakReachesThroughMethodsAndStructs()
    {
        var target = new Tweaked();
        new TweakRange("Self().size.Y", 0f, 10f).SetValue(target, 12f);
        new TweakRange("Count", 0f, 10f).SetValue(target, 3f);
        Assert.Equal((10f, 3), ((float)new TweakDisplay("size.Y").GetValue(target)!, target.Count));
    }

    private sealed class Tweaked
    {
        public Vector2 size = Vector2.One;

        public int Count { get; set; }

        public Tweaked Self() => this;
    }
}
