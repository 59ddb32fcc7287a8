/*
 * Checks that a view at rest gets smoother edges, and that any of the tried changes ends that rest
 * without delay. The constructor builds one lit box; a test usually calls Rest, reads the middle
 * pixel, changes one thing and reads again with no further Rest. A stale picture would give the
 * old value, so most checks ask for a difference of more than 50 out of 255. CountShades judges
 * edges instead: hard ones leave few distinct reds on the screen, smooth ones add steps between.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// A view in which nothing moves is no longer drawn. Whatever changes in it must show in the very next frame.
/// </summary>
public sealed class StillPictureTests : WindowedTest
{
    private readonly MeshRenderer thing;
    private readonly SceneLight lamp;
    /// <summary>
    /// Kept in a field so that a change can replace its pixels in place, while the material goes on
    /// holding the same texture object.
    /// </summary>
    private readonly Texture picture = new(1, 1, mipmaps: false) { Pixels = [new Color32(255, 255, 255)] };

    /// <summary>
    /// Ambient light and haze are zero, which leaves the lamp to light the box; putting it out or
    /// dimming it must therefore darken the middle pixel.
    /// </summary>
    public StillPictureTests()
    {
        (Surroundings.AmbientIntensity, Surroundings.HazeDensity) = (0f, 0f);
        thing = Show(new Vector3(0f, 0f, 4f));
        thing.SharedMaterial!.Values.SetTexture("_MainTex", picture);
        lamp = new SceneObject("Lamp").AddComponent<SceneLight>();
        (lamp.Intensity, lamp.Range) = (20f, 30f);
    }

    [Theory]
    [InlineData("Standard")]
    [InlineData("Game/Foliage")] // at plain settings the wind drops
    public void EdgesGetSmoothWhileNothingMoves(string shader)
    {
        thing.SharedMaterial = new Material(shader);
        Quality.ShaderLevel = 250;
        // With the lamp off and a glowing material the box has one flat colour, so further shades
        // can come only from its edges.
        lamp.Enabled = false;
        thing.SharedMaterial!.Values.SetColor("_EmissionColor", Color.White);
        // Turned about the line of sight, the edges run aslant across the pixel rows and show
        // stairs until they are smoothed.
        thing.Placement.Rotation = Rotations.Euler(0f, 0f, 20f);
        Assert.True(CountShades() <= 3);
        Rest();
        Assert.True(CountShades() > 5, "There are stairs along the edges.");
    }

    /// <summary>
    /// A truck that settles on its springs is nearly still again and again. If that counted, the picture would flicker.
    /// </summary>
    [Fact]
    public void AnObjectThatBarelyMovesIsNotStill()
    {
        Quality.ShaderLevel = 250;
        lamp.Enabled = false;
        thing.SharedMaterial!.Values.SetColor("_EmissionColor", Color.White);
        thing.Placement.Rotation = Rotations.Euler(0f, 0f, 20f);
        // As many frames as Rest runs, after which a box at rest would have smooth edges. Here it
        // moves before each frame, 0.000075 in all, too little to alter the picture but enough
        // that smoothing must not begin.
        for (int i = 0; i < 15; i++)
        {
            thing.Placement.Position += new Vector3(0.000005f, 0f, 0f);
            Assert.True(CountShades() <= 3, "The edges have become smooth.");
        }
    }

    /// <summary>
    /// The data is static and has no test instance at hand, so each entry is handed the running
    /// test and reaches its private members. Every entry must darken the middle pixel: "bent", for
    /// example, puts all vertices at zero and so collapses the box, and "covered" sets a black box
    /// at 2.5, in front of the one at 4.
    /// </summary>
    public static TheoryData<string, Action<StillPictureTests>> Changes =>
        new()
        {
            { "moved", test => test.thing.Placement.Position = new Vector3(20f, 0f, 4f) },
            { "painted", test => test.thing.SharedMaterial!.Values.SetColor("_Color", Color.Black) },
            { "another picture", test => test.picture.Pixels = [new Color32(0, 0, 0)] },
            { "values of its own", test => test.thing.SetValues(Black()) },
            {
                "bent",
                test =>
                    test.thing.SceneObject.GetComponent<MeshHolder>()!.Mesh!.Positions = new Vector3[
                        MeshShapes.Box.VertexCount
                    ]
            },
            { "hidden", test => test.thing.Enabled = false },
            {
                "covered",
                test => test.Show(new Vector3(0f, 0f, 2.5f)).SharedMaterial!.Values.SetColor("_Color", Color.Black)
            },
            { "lamp out", test => test.lamp.Enabled = false },
            { "lamp dimmed", test => test.lamp.Intensity = 0.001f },
            { "camera turned", test => test.Camera.Placement.Rotation = Rotations.Euler(0f, 90f, 0f) },
            {
                "lens",
                test => (test.Camera.FieldOfView, test.thing.Placement.Position) = (2f, new Vector3(1f, 0f, 4f))
            },
        };

    /// <summary>
    /// Delegates cannot be serialised for test discovery, so the rows are listed only when the test
    /// runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void EveryChangeToTheSceneShowsAtOnce(string change, Action<StillPictureTests> make)
    {
        // Without this rest the view would still be drawn anew, and the test would pass even if a
        // change went unnoticed.
        Rest();
        int before = PixelAt(0.5f, 0.5f).r;
        make(this);
        Assert.True(PixelAt(0.5f, 0.5f).r < before - 50, $"It still looks as before: {change}.");
    }

    /// <summary>A decal is projected as long as the player is placing it.</summary>
    [Fact]
    public void AViewWithAProjectedPictureRestsUntilThePictureMoves()
    {
        Quality.ShaderLevel = 250;
        thing.Placement.Rotation = Rotations.Euler(0f, 0f, 20f);
        var projector = new SceneObject("Projector").AddComponent<Projector>();
        projector.Material = new Material("Hidden/Game/Shadow/Projected/Projector");
        projector.Material.Values.SetTexture("_ShadowTex", picture);
        // The direction is given to the shader by hand and points along z, from the projector at
        // the origin towards the box.
        projector.Material.Values.SetVector("_ProjectorDir", new Vector4(Vector3.UnitZ, 0f));
        Rest();
        Assert.True(CountShades() > 5, "There are stairs along the edges.");
        int shaded = PixelAt(0.5f, 0.5f).r;
        // Only the projector moves, 20 to the side; the box must lose the darkening although
        // nothing about it has changed.
        projector.Placement.Position = new Vector3(20f, 0f, 0f);
        Assert.True(PixelAt(0.5f, 0.5f).r > shaded + 50, "The picture has stayed behind.");
    }

    [Fact]
    public void AChangedTextureResolutionShowsAtOnce()
    {
        var spot = new Texture(4, 4, Spot);
        thing.SharedMaterial!.Values.SetTexture("_MainTex", spot);
        Rest();
        int before = PixelAt(0.5f, 0.5f).r;
        // Dropping two levels takes the 4 by 4 texture past 2 by 2 down to 1 by 1. Only 4 of its
        // 16 texels are white, so the middle turns from white to a much darker mean.
        Texture.DroppedMipLevels = 2;
        Assert.True(PixelAt(0.5f, 0.5f).r < before - 50, "It still shows the fine picture.");
    }

    /// <summary>A photo that fills the screen would otherwise be blurred.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PicturesOnScreensAreSharpAtAnyTextureResolution(bool isSprite)
    {
        Texture.DroppedMipLevels = 2;
        var spot = new Texture(4, 4, Spot);
        thing.SharedMaterial!.Values.SetTexture("_MainTex", spot);
        Rest(); // only the coarsest level is on the graphics card now
        // The pane is made only after the texture has been cut down for the box, so showing it on
        // a screen must bring the fine level back.
        SceneObject pane = Lay(new SceneObject("Screen", isRect: true).AddComponent<Canvas>().Rect);
        if (isSprite)
            pane.AddComponent<UiImage>().Sprite = Sprite.Of(spot);
        else
            pane.AddComponent<UiPicture>().Picture = spot;
        // The pane fills the screen: the middle falls on the white texels and 0.1 on a black
        // corner texel. The 1 by 1 level would give the same grey at both points.
        Assert.Equal((255, 0), (PixelAt(0.5f, 0.5f).r, PixelAt(0.1f, 0.1f).r));
    }

    /// <summary>
    /// "another picture" draws into the render texture that is already shown, so the component's
    /// own properties stay the same and only the content differs. "hidden" switches off the pane's
    /// parent, which is the canvas.
    /// </summary>
    public static TheoryData<string, Action<UiImage, UiPicture>> ScreenChanges =>
        new()
        {
            { "tinted", (pane, _) => pane.Color = Color.Black },
            { "another pane over it", (pane, _) => Lay(pane.Rect.Parent!).AddComponent<UiImage>().Color = Color.Black },
            { "moved", (pane, _) => pane.Rect.AnchoredPosition += new Vector2(500f, 0f) },
            {
                "another picture",
                (_, drawn) =>
                    EngineLayer.Drawing.Picture(
                        new Texture(1, 1, mipmaps: false) { Pixels = [new Color32(0, 0, 0)] },
                        (RenderTexture)drawn.Picture!
                    )
            },
            { "hidden", (pane, drawn) => pane.Rect.Parent!.SceneObject.SetActive(false) },
        };

    /// <summary>Where the whole screen rests, not even its finished picture is shown again.</summary>
    [Theory]
    [MemberData(nameof(ScreenChanges), DisableDiscoveryEnumeration = true)]
    public void EveryChangeToAMenuShowsAtOnce(string change, Action<UiImage, UiPicture> make)
    {
        thing.Enabled = false;
        var canvas = new SceneObject("Screen", isRect: true).AddComponent<Canvas>();
        var pane = Lay(canvas.Rect).AddComponent<UiImage>();
        var drawn = Lay(canvas.Rect).AddComponent<UiPicture>();
        // Half transparent, so the pane beneath counts as well. White over white gives 255;
        // turning either the pane or the picture black leaves roughly 128, a drop well over 50.
        drawn.Color = new Color(1f, 1f, 1f, 0.5f);
        var texture = new RenderTexture(1, 1);
        EngineLayer.Drawing.Picture(
            new Texture(1, 1, mipmaps: false) { Pixels = [new Color32(255, 255, 255)] },
            texture
        );
        drawn.Picture = texture;
        Rest();
        int before = PixelAt(0.5f, 0.5f).r;
        make(pane, drawn);
        Assert.True(PixelAt(0.5f, 0.5f).r < before - 50, $"It still looks as before: {change}.");
    }

    /// <summary>Shadow maps are kept as long as nothing in them changes.</summary>
    [Fact]
    public void AShadowMovesWithTheObjectThatCastsIt()
    {
        // The lamp aims from (3, 0, 0) at (0, 0, 3.5), just before the box. The second box stands
        // at (1.5, 0, 1.75), exactly halfway along that line, and so shades the middle.
        lamp.Placement.SetPose(new Vector3(3f, 0f, 0f), Rotations.Look(new Vector3(-3f, 0f, 3.5f)));
        lamp.CastsShadows = true;
        var between = Show(new Vector3(1.5f, 0f, 1.75f));
        between.Placement.LocalScale = new Vector3(0.6f);
        Rest();
        int shaded = PixelAt(0.5f, 0.5f).r;
        between.Placement.Position = new Vector3(1.5f, 10f, 1.75f);
        Assert.True(PixelAt(0.5f, 0.5f).r > shaded + 50, "The shadow has stayed behind.");
        between.Placement.Position = new Vector3(1.5f, 0f, 1.75f);
        // Moving back must restore the shadow as well; the last argument allows a difference of 3.
        Assert.Equal(shaded, PixelAt(0.5f, 0.5f).r, 3.0);
    }

    // White in the middle, and mostly black on the whole.
    private static Color32[] Spot() =>
        [
            .. Enumerable
                .Range(0, 16)
                .Select(i => i is 5 or 6 or 9 or 10 ? new Color32(255, 255, 255) : new Color32(0, 0, 0)),
        ];

    /// <summary>
    /// Values for a single renderer, which leave the shared material untouched; a change to these
    /// alone must be noticed too.
    /// </summary>
    private static RendererValues Black()
    {
        var values = new RendererValues();
        values.SetColor("_Color", Color.Black);
        return values;
    }

    /// <summary>
    /// Anchors from corner to corner with no extra size stretch the pane over its whole parent, so
    /// it covers the middle pixel whatever the window size.
    /// </summary>
    private static SceneObject Lay(Placement over)
    {
        var rect = new SceneObject("Pane", isRect: true).Rect!;
        rect.SetParent(over, keepWorldPlacement: false);
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        return rect.SceneObject;
    }

    /// <summary>
    /// Fifteen frames make a quarter of a second, which these tests take as enough for the picture
    /// to settle.
    /// </summary>
    private static void Rest()
    {
        for (int i = 0; i < 15; i++)
            EngineLoop.Frame(1.0 / 60.0);
    }

    /// <summary>
    /// Runs one frame itself before reading, so a caller that moves something before each call
    /// moves it once per frame.
    /// </summary>
    private static int CountShades()
    {
        EngineLoop.Frame(1.0 / 60.0);
        return EngineLayer.Drawing.ReadScreen().Select(pixel => pixel.r).Distinct().Count();
    }

    /// <summary>
    /// Each box gets a material of its own, so painting one, as "covered" does, leaves the others
    /// as they were.
    /// </summary>
    private MeshRenderer Show(Vector3 position)
    {
        var shown = new SceneObject("Box");
        shown.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        shown.Placement.Position = position;
        var renderer = shown.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = new Material("Standard");
        return renderer;
    }
}
