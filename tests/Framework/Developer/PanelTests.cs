using System;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Editor;
using Xunit;
using DiagnosticsPanel = JUXFramework.Diagnostics;

namespace FOZ.UnitTests;

public sealed class PanelTests : GameTest
{
    [Theory]
    [InlineData("**a _b_ c**", "<b>a </b><i><b>b</b></i><b> c</b>")]
    [InlineData("##### A\n#### B\n..* C", "<size=24>A</size>\n<size=16>B</size>\n •  C")]
    public void MarkdownIsConvertedToRichText(string text, string expected) =>
        Assert.Equal(expected, MarkdownEditor.ConvertToRichText(text));

    [Theory]
    [InlineData("H4", "#### a\n##### b\nc", 0, 8, "a\n#### b\nc")]
    [InlineData("B", "a b c", 2, 3, "a **b** c")]
    [InlineData("Clear", "##### **a** _b_", 0, 11, "a _b_")]
    public void MarkdownToolsApplyToTheSelection(string tool, string text, int start, int end, string expected)
    {
        var editor = new DevTextEditor
        {
            Text = text,
            Anchor = end,
            Cursor = start,
        };
        MarkdownEditor.Apply(tool, editor);
        Assert.Equal(expected, editor.Text);
    }

    [Fact]
    public void TheEditorTakesKeysAndClicks()
    {
        string text = "old";
        Declare(() => text = MarkdownEditor.Show(new Rect(600f, 100f, 400f, 300f), text, showPreview: true));
        DevOverlay.Visible = true;
        Click(900, 200);
        Play("text er");
        Click(620, 108);
        DevOverlay.Visible = false;
        Assert.Equal("#### older", text);
    }

    [Fact]
    public void OnlyControlsOnTheOpenTabCanBePressed()
    {
        int presses = 0;
        Declare(() =>
        {
            Development.BeginTab("Tab");
            if (DevOverlay.Button("Press"))
                presses++;
            Development.EndTab();
        });
        Play("key down Home", "key up Home");
        Click(80, 125);
        Assert.Equal(0, presses);
        Click(80, 75);
        Click(80, 125);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void ADiagnosticIsDrawnOnlyWhenSelected()
    {
        var counter = new Counter();
        DiagnosticsPanel.Register(counter);
        Assert.Throws<InvalidOperationException>(() => DiagnosticsPanel.Register(counter, "Again"));
        Play("key down F8", "key up F8");
        Assert.Equal(0, counter.Draws);
        Click(50, 50);
        Assert.NotEqual(0, counter.Draws);
    }

    [Fact]
    public void AColourBarLeavesItsEndsTransparent()
    {
        Color32[] pixels = new ColorBar([
            .. Enumerable.Range(1, 4).Select(i => new ColorRange(new Color32((byte)i, 0, 0), 0.25f)),
        ])
            .GetVertical(100)
            .Pixels;
        Assert.Equal([0, 1, 1, 2, 4, 4, 0], new[] { 4, 5, 29, 30, 80, 94, 95 }.Select(at => (int)pixels[at].r));
    }

    [Fact]
    public void ACapturedLogKeepsBracesInNamesAndLogsASampleOnce()
    {
        var capture = new StringBuilderLogHandler(EngineLog.Handler);
        capture.LogFormat(LogKind.Warning, new SceneObject("{"), "{0}!", 5);
        ILogHandler before = EngineLog.Handler;
        EngineLog.Handler = capture;
        try
        {
            using var sampler = new Sampler("Load", verbose: true);
            sampler.Sample();
            sampler.End();
        }
        finally
        {
            EngineLog.Handler = before;
        }
        Assert.Matches(
            @"^Warning\t\{\t5!\nLog\t\tLoad took \S+ seconds and 0 frames and used \S+ MB of memory.\n$",
            capture.ToString()
        );
    }

    private static void Declare(Action controls) => new SceneObject().AddComponent<Declaring>().Controls = controls;

    private static void Click(int x, int y) =>
        Play($"mouse move {x} {Window.Height - y}", "mouse down left", "mouse up left");

    private static void Play(params string[] events)
    {
        foreach (string happening in events)
        {
            DeviceScript.Send(happening);
            EngineLoop.Advance(0.05f);
        }
    }

    private sealed class Declaring : Component
    {
        public Action? Controls;

        protected override void OnFrame() => Controls!();
    }

    private sealed class Counter : IDiagnostic
    {
        public int Draws;

        public void OnDebugGUI() => Draws++;
    }
}
