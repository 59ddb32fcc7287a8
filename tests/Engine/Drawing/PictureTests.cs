/*
 * Draws small scenes and compares single pixels or whole pictures to check light, shadows,
 * effects, reflections and outlines. The constructor sets up a sun, a camera that looks straight
 * down and a ground; each test adds objects with Show and then reads the screen. Positions given
 * to PixelAt are fractions of the screen, with 0.5 in the middle. Limits are mostly relative to a
 * second measurement in the same scene, so that they hold with other drivers.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// Whole pictures, compared loosely: another driver may round differently, but must not lose a light.
/// </summary>
public sealed class PictureTests : WindowedTest
{
    private readonly SceneLight sun = new SceneObject("Sun").AddComponent<SceneLight>();
    private readonly MeshRenderer ground;
    /// <summary>
    /// The renderer that Show made last, through which tests change the object they have just
    /// added. The next call of Show replaces it.
    /// </summary>
    private MeshRenderer last = null!;

    public PictureTests()
    {
        sun.Kind = LightKind.Sun;
        sun.CastsShadows = true;
        sun.Intensity = 3f;
        sun.Placement.Rotation = Rotations.Euler(90f, 0f, 0f);
        Surroundings.HazeDensity = 0f;
        Camera.Placement.Position = new Vector3(0f, 6f, 0f);
        Camera.Placement.Rotation = Rotations.Euler(90f, 0f, 0f); // from above: right is right, forward is up
        Show(MeshShapes.Plane, Vector3.Zero, Vector3.One);
        // Kept now, as the next object shown takes over the field it is read from.
        ground = last;
    }

    [Fact]
    public void ObjectsCastShadowsAwayFromTheSun()
    {
        sun.Placement.Rotation = Rotations.Euler(45f, 90f, 0f); // shines to the right and down
        // The box floats 1 above the ground and the sun slants at 45 degrees, so the shadow falls
        // about 1 to the right of it. The two points measured lie equally far from the middle, one
        // in the shadow and one in the light.
        Show(MeshShapes.Box, new Vector3(0f, 1f, 0f), Vector3.One * 0.8f);
        int right = PixelAt(0.62f, 0.5f).r,
            left = PixelAt(0.38f, 0.5f).r;
        Assert.True(right < left * 0.7f, $"{right} should be much darker than {left}.");
        Quality.Shadows = ShadowKind.Off;
        Assert.InRange(PixelAt(0.62f, 0.5f).r, left - 8, left + 8);
        // Shadows are switched on again, so that in the last check only the ground's own setting
        // can be what removes them.
        Quality.Shadows = ShadowKind.Soft;
        ground.ReceivesShadows = false;
        Assert.InRange(PixelAt(0.62f, 0.5f).r, left - 8, left + 8);
    }

    /// <summary>Each level has shaders and steps of its own, but must show the same place in the same light.</summary>
    [Fact]
    public void EveryQualityLevelShowsTheSameScene()
    {
        sun.Placement.Rotation = Rotations.Euler(45f, 90f, 0f);
        Surroundings.HazeDensity = 0.002f;
        Show(MeshShapes.Box, new Vector3(0f, 1f, 0f), Vector3.One * 0.8f);
        Camera.SceneObject.AddComponent<PostLayer>();
        (int Lit, int Shaded) Measure(QualityLevel level)
        {
            Quality.Use(level);
            return (PixelAt(0.38f, 0.5f).r, PixelAt(0.62f, 0.5f).r);
        }
        // High is the measure for the others. Each may differ from it by less than 15 of 255, both
        // in the light and in the shadow.
        var (lit, shaded) = Measure(QualityLevel.High);
        foreach (var level in (QualityLevel[])[QualityLevel.Low, QualityLevel.Medium, QualityLevel.Ultra])
        {
            var own = Measure(level);
            Assert.True(
                Math.Abs(own.Lit - lit) < 15 && Math.Abs(own.Shaded - shaded) < 15,
                $"{level}: {own}, High: {(lit, shaded)}"
            );
        }
    }

    [Fact]
    public void TheNextStartHasTheUsualQuality()
    {
        Quality.Use(QualityLevel.Low);
        Quality.Haze = 0f;
        Texture.DroppedMipLevels = 2;
        // These settings are static and would otherwise last into the next start, so stopping the
        // engine has to put them back.
        EngineLoop.Stop();
        Assert.Equal((1000, 1f, 0), (Quality.ShaderLevel, Quality.Haze, Texture.DroppedMipLevels));
    }

    /// <summary>On plain settings, the processor sorts out which triangles throw shadows.</summary>
    [Theory]
    [InlineData(1f, 90f, true)] // the quad's solid side faces up, towards the sun
    [InlineData(1f, -90f, false)]
    [InlineData(-1f, 90f, true)] // mirrored
    [InlineData(-1f, -90f, false)]
    public void OnLowQualityOnlySolidSidesCastShadows(float scaleX, float turn, bool throwsShadow)
    {
        sun.Placement.Rotation = Rotations.Euler(45f, 90f, 0f);
        Quality.Use(QualityLevel.Low);
        // Mirroring by a negative scale reverses the winding of the triangles. The expected
        // results are nevertheless the same as without it, so the choice of solid sides must take
        // the scale into account.
        Show(MeshShapes.Quad, new Vector3(0f, 1f, 0f), new Vector3(scaleX, 1f, 1f));
        last.Placement.Rotation = Rotations.Euler(turn, 0f, 0f);
        int right = PixelAt(0.65f, 0.5f).r,
            left = PixelAt(0.3f, 0.5f).r;
        Assert.Equal(throwsShadow, right < left * 0.7f);
        // The shadow has been drawn once by now. With the triangles gone it must vanish, so
        // nothing worked out from the former ones may still be in use.
        last.GetComponent<MeshHolder>()!.Mesh!.Triangles = []; // torn away
        Assert.InRange(PixelAt(0.65f, 0.5f).r, left - 8, left + 8);
    }

    [Theory]
    [InlineData(QualityLevel.Low)]
    [InlineData(QualityLevel.High)]
    public void TheSunShinesThroughWindows(QualityLevel level)
    {
        sun.Placement.Rotation = Rotations.Euler(45f, 90f, 0f);
        Quality.Use(level);
        Show(MeshShapes.Box, new Vector3(0f, 1f, 0f), Vector3.One * 0.8f);
        // This is the box whose shadow darkens the right point in the first test; only the
        // material differs, and now both points must be equally bright.
        last.SharedMaterial = new Material("Game/Car/Glass");
        int left = PixelAt(0.38f, 0.5f).r;
        Assert.InRange(PixelAt(0.62f, 0.5f).r, left - 8, left + 8);
    }

    [Fact]
    public void ASpotlightLightsTheGroundAndCastsShadows()
    {
        // With the sun off, the lamp alone makes the difference between the measurements.
        sun.Enabled = false;
        var lamp = new SceneObject("Lamp").AddComponent<SceneLight>();
        lamp.Kind = LightKind.Spot;
        lamp.Intensity = 60f;
        lamp.Range = 12f;
        lamp.SpotAngle = 80f;
        lamp.CastsShadows = true;
        lamp.Placement.Position = new Vector3(-3f, 3f, 0f);
        lamp.Placement.LookAt(Vector3.Zero);
        int free = PixelAt(0.6f, 0.5f).r;
        // Without the lamp's light, the same point gives the darkness to compare with. The shaded
        // value must come within 25 of it, while the free one must be more than 60 above.
        lamp.Intensity = 0f;
        int dark = PixelAt(0.6f, 0.5f).r;
        lamp.Intensity = 60f;
        // A thin, high wall between the lamp on the left and the measured point on the right.
        Show(MeshShapes.Box, new Vector3(-0.5f, 0.8f, 0f), new Vector3(0.2f, 1.6f, 1f));
        int shaded = PixelAt(0.6f, 0.5f).r;
        Assert.True(free > dark + 60 && shaded < dark + 25, $"free {free}, shaded {shaded}, dark {dark}");
    }

    [Fact]
    public void EachPostEffectChangesThePictureWithoutRuiningIt()
    {
        Show(MeshShapes.Box, new Vector3(0f, 0.5f, 0f), Vector3.One, glow: 3f);
        Camera.Placement.Position = new Vector3(0f, 3f, -4f);
        Camera.Placement.LookAt(Vector3.Zero);
        var layer = Camera.SceneObject.AddComponent<PostLayer>();
        var volume = new SceneObject("Volume").AddComponent<PostVolume>();
        volume.SharedProfile = new EffectProfile();
        // The layer and an empty profile are in place already, so a later difference comes from
        // the effect and not from having a layer.
        Color32[] plain = Picture();
        var lens = new DepthOfField();
        // The camera is 3 up and 4 back, thus 5 from the origin. Focusing at a distance of 1
        // leaves the box blurred, so that the effect shows.
        lens.FocusDistance.Override(1f);
        lens.Aperture.Override(0.5f);
        foreach (
            EffectSettings effect in (EffectSettings[])
                [new AmbientOcclusion(), new Bloom(), new ColorGrading(), new AutoExposure(), lens]
        )
        {
            // A new profile for each round keeps the effects from adding up.
            volume.SharedProfile = new EffectProfile();
            effect.Enabled.Override(true);
            volume.SharedProfile.Set(effect);
            Color32[] changed = Picture();
            // The average over all pixels of the summed differences in red, green and blue. A
            // pixel that goes from (10, 0, 0) to (12, 1, 0) counts 3. Too small a value means no
            // effect, too large a one a ruined picture.
            double difference = plain
                .Zip(changed, (a, b) => Math.Abs(a.r - b.r) + Math.Abs(a.g - b.g) + Math.Abs(a.b - b.b))
                .Average();
            Assert.True(difference is > 0.3 and < 150, $"{effect.GetType().Name}: {difference}");
        }
        EngineObject.Destroy(layer);
    }

    [Fact]
    public void WaterReflectsObjectsAndDryGroundDoesNot()
    {
        Show(MeshShapes.Plane, new Vector3(0f, 0.1f, 0f), Vector3.One);
        var water = last;
        water.SharedMaterial = new Material("Game/Water/Surface");
        water.SharedMaterial.Keywords.Set("STATIC", true);
        Show(MeshShapes.Box, new Vector3(0f, 1f, 2f), new Vector3(4f, 2f, 0.5f), glow: 1f);
        Camera.Placement.Position = new Vector3(0f, 1.2f, -4f);
        Camera.Placement.LookAt(new Vector3(0f, 0.5f, 0f));
        Camera.SceneObject.AddComponent<PostLayer>();
        var profile = new EffectProfile();
        var mirrors = new ScreenReflections();
        profile.Set(mirrors);
        new SceneObject("Volume").AddComponent<PostVolume>().SharedProfile = profile;
        // Measures one pixel with the effect off and then on, so that only the light added by
        // reflections is left.
        int Gain()
        {
            mirrors.Enabled.Override(false);
            int without = PixelAt(0.5f, 0.3f).r;
            mirrors.Enabled.Override(true);
            return PixelAt(0.5f, 0.3f).r - without;
        }
        Assert.InRange(Gain(), 15, 200);
        // With the water hidden, the same pixel shows the dry ground just below it, which may gain
        // next to nothing.
        water.Enabled = false;
        Assert.InRange(Gain(), -2, 2);
    }

    [Fact]
    public void ObjectsTooNearToMirrorAreLeftOutOfReflections()
    {
        Show(MeshShapes.Plane, new Vector3(0f, 0.1f, 0f), Vector3.One);
        last.SharedMaterial = new Material("Game/Water/Surface");
        last.SharedMaterial.Keywords.Set("STATIC", true);
        Show(MeshShapes.Box, new Vector3(0f, 6f, 3f), new Vector3(12f, 12f, 0.5f), glow: 3f);
        Camera.Placement.Position = new Vector3(0f, 1.2f, -4f);
        Camera.Placement.LookAt(new Vector3(0f, 0.5f, 0f));
        Camera.Clear = CameraClear.Sky; // other cameras see no reflections of the place
        int with = PixelAt(0.5f, 0.3f).r;
        last.IsTooNearToMirror = true;
        // The flag is set before the reflection is made anew, so that the glowing box is missing
        // from it and the water gets darker.
        Surroundings.RefreshReflection();
        int without = PixelAt(0.5f, 0.3f).r;
        Assert.True(without < with - 30, $"{without} should be much darker than {with}.");
    }

    [Fact]
    public void ACameraDrawsIntoATextureOfAnySize()
    {
        var picture = new RenderTexture(33, 17, depthBits: 24);
        Camera.Target = picture;
        Camera.Enabled = false;
        Camera.RenderNow();
        // The size is odd on both sides, so this is the exact middle: 8 * 33 + 16 = 280, with 280
        // pixels before it and 280 after. The camera is disabled, but RenderNow draws all the
        // same.
        Assert.True(picture.Pixels[8 * 33 + 16].r > 60);
        // With no layer left to draw, only the clear colour remains, and its alpha of 0 must
        // arrive in the texture too.
        Camera.LayerMask = 0;
        Camera.ClearColor = new Color(0f, 1f, 0f, 0f);
        Camera.RenderNow();
        Assert.Equal(new Color32(0, 255, 0, 0), picture.Pixels[0]);
    }

    [Fact]
    public void ReadLaterCapturesTheScreenAtTheTimeOfTheCall()
    {
        Color32[] now = Picture();
        var read = EngineLayer.Drawing.ReadLater();
        Assert.False(read.Done);
        // The next frame is drawn without the sun, so a read that took place only then would give
        // a darker picture.
        sun.Enabled = false;
        EngineLoop.Frame(1.0 / 60.0);
        Assert.True(read.Done);
        Assert.Equal(now, read.Pixels); // as it was when asked for
    }

    [Fact]
    public void AnOutlineSurroundsAnObjectWithoutCoveringIt()
    {
        Show(MeshShapes.Sphere, new Vector3(0f, 3f, 0f), Vector3.One);
        var values = new RendererValues();
        var plain = PixelAt(0.5f, 0.5f);
        values.SetFloat("_Outline", 0.3f);
        values.SetColor("_OutlineColor", Color.Green);
        last.SetValues(values);
        // The sideways angle is 0.66 / 3 = 0.22, and the edge of the view is at the tangent of 25
        // degrees, about 0.466. Half of their ratio is 0.236, so the point lies at about 0.736 of
        // the height.
        var rim = PixelAt(0.5f, 0.5f + 0.5f * 0.22f / MathF.Tan(25f * MathF.PI / 180f)); // 0.66 m aside, 3 m away
        Assert.True(rim.g > 150 && rim.r < 100, rim.ToString());
        // The outline must stay behind the object, so the middle looks exactly as it did before.
        Assert.Equal(plain, PixelAt(0.5f, 0.5f));
    }

    [Fact]
    public void DrawingMakesNoGarbageAfterTheFirstFrames()
    {
        for (int i = 0; i < 40; i++)
            Show(MeshShapes.Box, new Vector3(i % 8 - 4, 0.2f, i / 8 - 2), Vector3.One * 0.3f);
        // The first frames may still allocate, for example when buffers grow, so they run before
        // counting starts.
        for (int i = 0; i < 5; i++)
            EngineLoop.Frame(1.0 / 60.0);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
            EngineLoop.Frame(1.0 / 60.0);
        // The count covers this thread only and must match exactly, so a single small object in
        // ten frames fails the test.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static Color32[] Picture()
    {
        // Several frames run before reading, so that changes made just before the call are in the
        // picture.
        for (int i = 0; i < 3; i++)
            EngineLoop.Frame(1.0 / 60.0);
        return EngineLayer.Drawing.ReadScreen();
    }

    /// <summary>
    /// Adds an object to those already there and makes it the last one. Each gets a material of its
    /// own, so changing one leaves the others alone; a glow above 1 makes it shine brighter than
    /// white.
    /// </summary>
    private void Show(Mesh mesh, Vector3 position, Vector3 scale, float glow = 0f)
    {
        var thing = new SceneObject("Thing");
        thing.Placement.Position = position;
        thing.Placement.LocalScale = scale;
        thing.AddComponent<MeshHolder>().SharedMesh = mesh;
        var material = new Material("Standard") { Color = Color.Grey };
        material.Values.SetColor("_EmissionColor", Color.White * glow);
        last = thing.AddComponent<MeshRenderer>();
        last.SharedMaterial = material;
    }
}
