/*
 * Puts simple shapes at known places and checks single pixels, given as fractions of the screen,
 * for light or colour. Show makes the shapes glow on a black base, so results do not hang on
 * lamps, and IsLit and Strongest turn a pixel into a clear answer. Most tests also check a place
 * or state that must stay dark, since a picture that is lit all over would pass otherwise.
 */
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Left and right, up and down, front and back: what a single wrong sign would turn over.</summary>
public sealed class WorldTests : WindowedTest
{
    [Fact]
    public void CamerasRestBehindAScreenThatCoversThem()
    {
        Camera.ClearColor = Color.White;
        var elsewhere = new SceneObject("Elsewhere").AddComponent<SceneCamera>();
        elsewhere.Clear = CameraClear.Color;
        elsewhere.ClearColor = Color.White;
        elsewhere.Target = new RenderTexture(4, 4);
        var canvas = new SceneObject("Screen", isRect: true).AddComponent<Canvas>();
        canvas.CoversScene = true;
        // The clear colour is white and the canvas is empty, so a dark pixel shows that the main
        // camera did not draw.
        Assert.False(IsLit(PixelAt(0.5f, 0.5f)));
        Assert.True(IsLit(elsewhere.Target.Pixels[0])); // a picture for later use is made all the same

        canvas.SceneObject.SetActive(false);
        Assert.True(IsLit(PixelAt(0.5f, 0.5f)));
    }

    [Theory]
    [InlineData(1f, 0f, 0.75f, 0.5f)] // x runs to the right
    [InlineData(-1f, 0f, 0.25f, 0.5f)]
    [InlineData(0f, 1f, 0.5f, 0.8f)] // y runs up, and row 0 is the lowest
    [InlineData(0f, -1f, 0.5f, 0.2f)]
    public void ObjectsAppearOnTheCorrectSideOfThePicture(float x, float y, float screenX, float screenY)
    {
        Show(MeshShapes.Box, new Vector3(x, y, 4f), Vector3.One);
        Assert.True(IsLit(PixelAt(screenX, screenY)));
        // The point opposite must be dark: for (0.75, 0.5) that is (0.24, 0.49). A flipped axis
        // would fail both checks.
        Assert.False(IsLit(PixelAt(1f - screenX - 0.01f, 1f - screenY - 0.01f)));
    }

    /// <summary>
    /// A negative scale reverses the winding of the triangles, so culling has to allow for it; the
    /// expected result depends on the turn alone.
    /// </summary>
    [Theory]
    [InlineData(1f, false, true)] // the quad faces back along z, towards the camera
    [InlineData(1f, true, false)]
    [InlineData(-1f, false, true)] // mirrored: still solid on the side it faces
    [InlineData(-1f, true, false)]
    public void OnlyTheSolidSideIsSeen(float scaleX, bool isTurned, bool isSeen)
    {
        var quad = Show(MeshShapes.Quad, new Vector3(0f, 0f, 2f), new Vector3(scaleX, 1f, 1f));
        if (isTurned)
            quad.Placement.Rotation = Rotations.Euler(0f, 180f, 0f);
        Assert.Equal(isSeen, IsLit(PixelAt(0.5f, 0.5f)));
    }

    [Fact]
    public void ThePictureOnASurfaceStandsUpright()
    {
        // Three units wide at a distance of 1, the quad reaches well past the points at 0.4 and
        // 0.6, which lie on either side of its middle and so in different texels.
        var quad = Show(MeshShapes.Quad, new Vector3(0f, 0f, 1f), Vector3.One * 3f);
        var picture = new Texture(2, 2, mipmaps: false) { Filter = TextureFilter.Point };
        Color32 red = new(255, 0, 0),
            green = new(0, 255, 0),
            blue = new(0, 0, 255),
            white = new(255, 255, 255);
        picture.Pixels = [red, green, blue, white]; // the lower row first
        quad.SharedMaterial!.Values.SetTexture("_EmissionMap", picture);
        Assert.Equal(red, Strongest(PixelAt(0.4f, 0.4f)));
        Assert.Equal(green, Strongest(PixelAt(0.6f, 0.4f)));
        Assert.Equal(blue, Strongest(PixelAt(0.4f, 0.6f)));
    }

    [Fact]
    public void NearThingsHideFarOnesWhateverTheOrder()
    {
        Show(MeshShapes.Box, new Vector3(0f, 0f, 3f), Vector3.One, Color.Red);
        // The far box is larger and made last; without a depth test it could paint over the red
        // one.
        Show(MeshShapes.Box, new Vector3(0f, 0f, 6f), Vector3.One * 3f, Color.Green);
        Assert.Equal(new Color32(255, 0, 0), Strongest(PixelAt(0.5f, 0.5f)));
    }

    /// <summary>
    /// The first row expects darkness even with AllLayers: the shadow layer is seen only by a
    /// camera that asks for its bit.
    /// </summary>
    [Theory]
    [InlineData(LayerTable.AllLayers, false)]
    [InlineData(1 << LayerTable.Shadow, true)]
    public void OnlyTheCameraOfAProjectedShadowSeesItsOutlines(int layers, bool isSeen)
    {
        Show(MeshShapes.Box, new Vector3(0f, 0f, 4f), Vector3.One).SceneObject.Layer = LayerTable.Shadow;
        Camera.LayerMask = layers;
        Assert.Equal(isSeen, IsLit(PixelAt(0.5f, 0.5f)));
    }

    [Fact]
    public void ScreenPointsAndWorldPointsMatchThePicture()
    {
        var place = new Vector3(0.7f, -0.4f, 5f);
        // Turn, shift and zoom are set together, so a conversion that leaves one of them out
        // misses the small sphere.
        Camera.Placement.Rotation = Rotations.Euler(4f, -6f, 10f);
        Camera.Shift = new Vector2(-0.1f, 0.2f);
        Camera.Zoom = 0.8f;
        Show(MeshShapes.Sphere, place, Vector3.One * 0.5f);
        Vector3 point = Camera.WorldToViewport(place);
        Assert.True(IsLit(PixelAt(point.X, point.Y)));
        Assert.True(Vector3.Distance(place, Camera.ViewportToWorld(point)) < 0.001f);
        // Viewport points are fractions while this call takes pixels, hence the window size.
        Ray ray = Camera.ScreenToRay(new Vector2(point.X * Window.Width, point.Y * Window.Height));
        // Measured from the ray's own origin, so the test does not demand that rays start at the
        // camera's position.
        Assert.True(Vectors.Angle(ray.Direction, place - ray.Origin) < 0.05f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void AModelOnAScreenLeavesNoTraceWhenItMoves(int samples)
    {
        var screen = new SceneObject("Screen", isRect: true);
        screen.AddComponent<Canvas>();
        var window = new SceneObject("Window", isRect: true);
        window.Placement.SetParent(screen.Placement, keepWorldPlacement: false);
        window.AddComponent<UiModels>();
        window.Rect!.SizeDelta = new Vector2(40f, 40f);
        var model = Show(MeshShapes.Box, default, Vector3.One).SceneObject;
        model.Layer = LayerTable.UI;
        model.Placement.SetParent(window.Placement, keepWorldPlacement: false);
        model.Placement.LocalScale = new Vector3(10f);
        Quality.Samples = samples;
        Assert.True(IsLit(PixelAt(0.5f, 0.5f)));
        // Twelve to the right at a scale of 10 clears the middle but stays inside the window,
        // which reaches 20 to each side. The old place must therefore be wiped, not just left out
        // of view.
        model.Placement.LocalPosition = new Vector3(12f, 0f, 0f);
        Assert.False(IsLit(PixelAt(0.5f, 0.5f)));
    }

    /// <summary>Weak machines draw the world smaller, and lay it beneath the screens at the very end.</summary>
    [Fact]
    public void ScreensAreDrawnOverALowResolutionWorld()
    {
        Camera.Clear = CameraClear.Sky;
        var screen = new SceneObject("Screen", isRect: true);
        screen.AddComponent<Canvas>();
        var pane = new SceneObject("Pane", isRect: true);
        pane.Placement.SetParent(screen.Placement, keepWorldPlacement: false);
        pane.Rect!.SizeDelta = new Vector2(30f, 30f);
        var colour = pane.AddComponent<UiImage>();
        Quality.Use(QualityLevel.Low);
        // An invisible pane first, to read the bare sky as the measure for the checks below.
        colour.Color = Color.Clear;
        Color32 sky = PixelAt(0.5f, 0.5f);
        Assert.True(IsLit(sky));
        colour.Color = Color.Black;
        // Alpha is set to 255 before comparing, so only the colour counts.
        Assert.Equal(new Color32(0, 0, 0), PixelAt(0.5f, 0.5f) with { a = 255 });
        // This point lies above the small pane, where the sky must remain; the wide margin allows
        // for its change of colour with height.
        Assert.InRange(PixelAt(0.5f, 0.95f).b, sky.b - 40, sky.b + 40);
        colour.Color = new Color(0f, 0f, 0f, 0.5f);
        // Half-transparent black halves what lies beneath: a sky blue of 200 must come out between
        // 97 and 103. A world laid over the pane, or missing under it, would fall outside.
        Assert.InRange(PixelAt(0.5f, 0.5f).b, sky.b / 2 - 3, sky.b / 2 + 3);
    }

    /// <summary>The line runs from behind the camera to the left edge, and is cut where it comes into view.</summary>
    [Fact]
    public void DevOverlayLinesAreDrawnInTheWorld()
    {
        Camera.SceneObject.AddComponent<DevLine>();
        // The component is already there, so this shows that nothing is drawn until the overlay is
        // switched on.
        Assert.Equal(0, PixelAt(0.1f, 0.5f).g);
        DevOverlay.Visible = true;
        try
        {
            Assert.True(PixelAt(0.1f, 0.5f).g > 100);
        }
        finally
        {
            // The switch is static and must go back even when the check fails, or later tests
            // would draw the overlay too.
            DevOverlay.Visible = false;
        }
    }

    private sealed class DevLine : Component
    {
        protected override void OnDevDraw() =>
            DevOverlay.Line(new Vector3(-3f, 0f, -10f), new Vector3(-3f, 0f, 10f), Color.Green);
    }

    private static MeshRenderer Show(Mesh mesh, Vector3 position, Vector3 scale, Color? glow = null)
    {
        var thing = new SceneObject("Thing");
        thing.Placement.Position = position;
        thing.Placement.LocalScale = scale;
        thing.AddComponent<MeshHolder>().SharedMesh = mesh;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = new Material("Standard") { Color = Color.Black };
        renderer.SharedMaterial.Values.SetColor("_EmissionColor", glow ?? Color.White);
        return renderer;
    }

    /// <summary>
    /// The sum runs to 765, so a single full channel is enough: pure red gives 255, while a dark
    /// grey of 60 each gives 180 and counts as unlit.
    /// </summary>
    private static bool IsLit(Color32 pixel) => pixel.r + pixel.g + pixel.b > 200;

    /// <summary>
    /// Snaps each channel to 0 or 255, so (200, 90, 10) becomes pure red and small shifts in
    /// shading do not upset an exact comparison.
    /// </summary>
    private static Color32 Strongest(Color32 pixel) =>
        new((byte)(pixel.r > 128 ? 255 : 0), (byte)(pixel.g > 128 ? 255 : 0), (byte)(pixel.b > 128 ? 255 : 0));
}
