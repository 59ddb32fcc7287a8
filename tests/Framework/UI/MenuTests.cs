/*
 * Follows a menu from loading to destruction and checks showing, scaling and batching of its
 * canvas. The constructor registers templates under paths, and a Sample loads one of them by its
 * path, so registration has to come first. Sample writes down its own callbacks in Heard, which
 * lets the tests count and order them. "UI/Sample" has a canvas, "UI/SamplePiece" has none, and
 * "UI/Empty" lacks the UI component a menu needs.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The life of a screen, and operations on canvases.</summary>
public sealed class MenuTests : ScreenTest
{
    private const string Path = "UI/Sample",
        Piece = "UI/SamplePiece";

    private sealed class SampleUI : UI
    {
        public UiButton button = null!;
    }

    private sealed class Sample(string path = Path, GameMenuOption options = GameMenuOption.None)
        : GameMenu<SampleUI>(path, options)
    {
        public readonly List<string> Heard = [];

        public UiButton Button => UI.button;
        public bool IsInRealTime => animatorInterceptor.UpdateMode == AnimatorUpdateMode.UnscaledTime;

        public void SetLabel(string key, params object[] args) => SetText(UI.button, key, args);

        protected override void OnSetActive(bool active) => Heard.Add(active ? "shown" : "hidden");

        protected override void OnDestroy()
        {
            base.OnDestroy();
            Heard.Add("gone");
        }
    }

    public MenuTests()
    {
        TemplateStore.Register(
            Path,
            static root =>
            {
                var button = root.Screen(order: 10).Button("OK");
                // A test below expects this depth of 5 to be back at 0 after loading and layout.
                button.Rect.At(TextAlign.Center, 0f, 0f, 400f, 100f).LocalPosition += Vector3.UnitZ * 5f;
                root.AddComponent<SampleUI>().button = button;
                root.AddComponent<StateAnimator>();
            },
            isRect: true
        );
        TemplateStore.Register(Piece, static root => root.AddComponent<SampleUI>(), isRect: true);
        TemplateStore.Register("UI/Empty", static _ => { }, isRect: true);
    }

    [Theory]
    [InlineData("UI/Nowhere")]
    [InlineData("UI/Empty")]
    public void LoadingAMenuFromAWrongPathThrowsAndLeavesNothing(string path)
    {
        var error = Assert.Throws<InvalidOperationException>(() => new Sample(path));
        Assert.Equal($"Unable to load entity at path '{path}'. Is the prefab path correct?", error.Message);
        // An object built from the empty template has to be gone at once, with no frame in
        // between.
        Assert.Null(SceneObject.FindByName("Empty"));
    }

    [Fact]
    public void OnlyAShownMenuIsVisibleAndClickable()
    {
        var menu = new Sample();
        int clicks = 0;
        menu.Button.Clicked += () => clicks++;
        // Gives the hidden button its real place, so the click would hit it if hidden menus took
        // input.
        menu.canvas!.LayoutNow();
        Click(menu.Button.Rect);
        Play("key press Return", "key press Return");
        Assert.Equal((false, 0, 0f), (menu.canvas.Enabled, clicks, menu.Button.Rect.LocalPosition.Z));

        menu.SetActive(false);
        menu.SetActive(true); // of two calls in the same frame, the last counts
        Click(menu.Button.Rect);
        Assert.Equal((true, 1), (menu.canvas.Enabled, clicks));
        // Both calls reach OnSetActive, even within one frame; building the menu hidden does not.
        Assert.Equal(["hidden", "shown"], menu.Heard);

        menu.SetInteractable(false);
        Click(menu.Button.Rect);
        Assert.Equal(1, clicks);
        menu.SetAlpha(0f, time: 0.5f);
        EngineLoop.Advance(0.25f);
        Assert.Equal(0.5f, menu.rectTransform.GetComponent<UiGroup>()!.Alpha, 0.05f);
    }

    [Fact]
    public void AMenuWithoutACanvasIsHiddenByDeactivation()
    {
        var piece = new Sample(Piece);
        // Without a canvas to switch off, the object itself is deactivated. That is checked after
        // a frame, while SetActive(true) has to work at once.
        EngineLoop.Frame(0.01);
        Assert.False(piece.rectTransform.SceneObject.Active);
        piece.SetActive(true);
        Assert.True(piece.rectTransform.SceneObject.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMenuIsDestroyedExactlyOnceHoweverItEnds(bool byItsOwner)
    {
        Sample menu = new(),
            other = new();
        // A LanguageKey among the arguments is translated itself before it fills its gap, hence "3
        // m".
        menu.SetLabel("number_units", 3, new LanguageKey("distance_metric_median_short"));
        Assert.Equal("3 m", menu.Button.First<UiText>().Text);
        Assert.True(menu != other && menu != null);

        if (byItsOwner)
            menu!.Destroy();
        else
            EngineObject.Destroy(menu!.rectTransform.SceneObject);
        Assert.NotNull(menu.Button); // until the frame ends
        EngineLoop.Frame(0.01);
        menu.Destroy();
        menu.SafeDestroy();
        Assert.Equal(["gone"], menu.Heard);
        Assert.True(menu.IsDestroyed);
        Assert.Throws<ArgumentNullException>(() => menu.SetActive(true));
        // True although the variable still holds the object: == is overloaded to treat a destroyed
        // menu as null.
        Assert.True(menu == null);
    }

    /// <summary>
    /// The values are flags: 6 is 2 + 4 and 12 is 4 + 8. What they share, 4, shows the menu; 2 adds
    /// a target that reaches the corner of the screen, and 8 takes the animator off real time.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, true)]
    [InlineData(1, false, false, true)]
    [InlineData(6, true, true, true)]
    [InlineData(12, false, true, false)]
    public void MenuOptionsTakeEffectIndependently(int options, bool blocks, bool isShown, bool isInRealTime)
    {
        var menu = new Sample(options: (GameMenuOption)options);
        EngineLoop.Frame(0.01);
        var inTheCorner = GraphicsUtility.Raycast(new Vector3(3f, 3f, 0f)).graphic;
        Assert.Equal((blocks, isShown, isInRealTime), (inTheCorner.Exists(), menu.canvas!.Enabled, menu.IsInRealTime));
        if (isShown)
            Assert.Same(menu.Button.TargetGraphic, GraphicsUtility.Raycast(menu.Button.Rect.Position).graphic);
    }

    /// <summary>
    /// Match 0 follows the width and 1 the height: 2560 / 1920 is 4/3, 1080 / 1080 is 1. At 1280 by
    /// 720 both ratios are 2/3, so the match makes no difference.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 0.5f, 2f / 3f)]
    [InlineData(2560, 1080, 0f, 4f / 3f)]
    [InlineData(2560, 1080, 1f, 1f)]
    [InlineData(0, 0, 1f, 0.5f)] // minimised: as it was
    public void TheCanvasScalesWithTheScreen(int width, int height, float match, float scale)
    {
        var root = new Sample().rectTransform;
        var scaler = root.GetComponent<CanvasScaler>()!;
        scaler.ReferenceSize = new Vector2(1920f, 1080f);
        scaler.Match = match;
        root.GetComponent<UI>()!.ScaleCanvas(width, height);
        Assert.Equal(scale, root.GetComponent<Canvas>()!.ScaleFactor, 0.0001f);
    }

    [Fact]
    public void BatchedScreensStayWhereTheyWereAndCanStillBeHidden()
    {
        var menu = new Sample(options: GameMenuOption.VisibleByDefault);
        Canvas primary = Screen.GetComponent<Canvas>()!;
        // The menu's canvas has been merged by the time primary, passed as its own part, is
        // refused. The checks below rest on that merge, as no other call batches.
        Assert.Throws<InvalidOperationException>(() => CanvasUtility.Batch(primary, menu.canvas!, primary));
        int clicks = 0;
        menu.Button.Clicked += () => clicks++;
        EngineLoop.Frame(0.01);
        Click(menu.Button.Rect);
        Assert.Equal((primary, 1, new Vector2(640f, 360f)), (menu.canvas, clicks, menu.Button.Rect.GetScreenCentre()));
        Assert.Equal(Screen.GetWorldRect(), menu.rectTransform.GetWorldRect());

        // Hiding must now act on the menu's own objects, since switching off the shared canvas
        // would hide the other screen too.
        menu.SetActive(false);
        EngineLoop.Frame(0.01);
        Assert.Equal((true, false), (primary.Enabled, menu.Button.ActiveAndEnabled));
    }
}
