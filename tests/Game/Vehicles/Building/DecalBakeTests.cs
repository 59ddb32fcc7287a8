/*
 * Projects decals into a 32-pixel texture that covers a one-metre panel and checks which colours
 * land where. Patch and Sticker make decals with known pictures, Bake runs them through
 * DecalUtility.BuildTexture into the shared texture, and At reads a pixel of its middle row, so a
 * test has to bake before it reads. The constructor prepares the panel, and xUnit creates a new
 * instance for each test case, so panel and texture start afresh, while shader keywords are
 * global.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Bakes onto a square of one metre that faces the projector, and reads the texture back.</summary>
public sealed class DecalBakeTests : WindowedTest
{
    private readonly RenderTexture baked = DecalUtility.CreateTexture(32, "Baked");
    private readonly SceneObject panel = new("Panel");

    public DecalBakeTests()
    {
        GameStartUp.Run();
        panel.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
        panel.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Car/CarShader");
    }

    [Fact]
    public void DecalsAreBakedInPlaceWithLaterOnesOnTop()
    {
        // Both patches cover the middle of the panel, where the later blue one must win. The
        // sticker between them has no picture and must not stop the decals after it.
        Bake(Patch(Color.Red, x: -0.1f), new Sticker(null), Patch(Color.Blue, x: 0.1f));
        Assert.Equal(new Color32(255, 0, 0), At(0.25f));
        Assert.Equal(new Color32(0, 0, 255), At(0.5f));
        // Where no decal lands, the texture stays white with an alpha of 0.
        Assert.Equal(new Color32(255, 255, 255, 0), At(0.9f));
    }

    [Fact]
    public void DecalsDoNotShowOnTheFarSideOrOnChrome()
    {
        // Only the panel turns. The decals hang on an anchor of their own, so they now meet its
        // back.
        panel.Placement.Rotate(0f, 180f, 0f);
        Sticker flat = Patch(Color.Red, x: 0f);
        flat.IsOrthographic = true;
        Bake(flat);
        Assert.Equal(0, At(0.5f).a);

        // The second half turn brings the front back, so only the trim material can keep the decal
        // away now.
        panel.Placement.Rotate(0f, 180f, 0f);
        panel.GetComponent<MeshRenderer>()!.SharedMaterial = new Material("Game/Car/Trim");
        Bake(flat);
        Assert.Equal(0, At(0.5f).a);
    }

    [Fact]
    public void BakedDecalsAreVisibleWithHalfSizeTextures()
    {
        Texture.DroppedMipLevels = 1;
        Bake(Patch(Color.Red, x: 0f));
        var seen = new RenderTexture(8, 8);
        // Drawing the texture into a smaller one samples it as a shader does, whereas At reads its
        // stored pixels.
        EngineLayer.Drawing.Picture(baked, seen);
        Assert.Equal(new Color32(255, 0, 0), seen.Pixels[4 * 8 + 4]);
    }

    [Theory]
    [InlineData(true, 255)]
    [InlineData(false, 0)]
    public void AtFlatAnglesADecalUsesTheViewItWasPlacedIn(bool isOrthographic, int alpha)
    {
        // At 88 degrees the panel is almost edge-on to the projector. The orthographic decal must
        // still be baked at full strength, even though the cutoff keyword is on beforehand.
        panel.Placement.Rotate(0f, 88f, 0f);
        Sticker decal = Patch(Color.Red, x: 0f);
        decal.IsOrthographic = isOrthographic;
        Shader.GlobalKeywords.Set(DecalUtility.AngleCutoffKeyword, isOrthographic);
        Bake(decal);
        Assert.Equal(alpha, At(0.5f).a);
        // Baking must leave the keyword as it found it, on in one row and off in the other.
        Assert.Equal(isOrthographic, Shader.GlobalKeywords.IsOn(DecalUtility.AngleCutoffKeyword));
        // The keyword is global and would otherwise carry over into other tests.
        Shader.GlobalKeywords.Set(DecalUtility.AngleCutoffKeyword, false);
    }

    [Fact]
    public void AHalfTransparentBlackDecalLeavesBlackPaintBlack()
    {
        Camera.Placement.Position = new Vector3(0f, 0f, -1f);
        var renderer = panel.GetComponent<MeshRenderer>()!;
        renderer.SharedMaterial!.Color = Color.Black;
        // Measured before the decal is applied, as the reference for the comparison below.
        Color32 bare = PixelAt(0.5f, 0.5f);
        Bake(Patch(Color.Black.WithAlpha(0.5f), x: 0f));
        // Baking only fills the texture; this puts it on the renderer, so that the second picture
        // shows it. Empty texels are white, so a decal mixed with them would leave a grey film on
        // the black paint.
        DecalUtility.Apply(baked, renderer, new RendererValues());
        Assert.InRange(PixelAt(0.5f, 0.5f).g - bare.g, -12, 12); // foil shines a little otherwise than paint
    }

    [Theory]
    [InlineData(20f, 70f, 15f)]
    [InlineData(90f, 30f, 0f)] // straight down
    public void AMirroredDecalIsReflectedHoweverTheTruckIsRotated(float x, float y, float z)
    {
        Placement anchor = panel.Placement;
        // A crooked pose, so that a reflection in a world axis instead of the truck's own right
        // axis would fail.
        anchor.SetPose(new Vector3(3f, 1f, 2f), Rotations.Euler(5f, 120f, 12f));
        var decal = new Sticker(null) { LocalProjectorRotation = Rotations.Euler(x, y, z) };
        Quaternion own = decal.GetWorldProjectorRotation(anchor),
            twin = decal.GetReflectedWorldProjectorRotation(anchor);
        // Two axes are enough to fix a rotation. The third can't match as well, because a
        // reflection swaps left- and right-handed axes and a rotation doesn't.
        foreach (Vector3 axis in (Vector3[])[Vector3.UnitZ, Vector3.UnitY])
            Assert.Equal(
                0f,
                Vector3.Distance(Vector3.Reflect(own.Rotate(axis), anchor.Right), twin.Rotate(axis)),
                0.001f
            );
    }

    // An arrow points to the front on both sides of the truck, but a number must still be read.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MirroredPicturesAreFlippedButWordsStayReadable(bool isWord)
    {
        DecalInfo info = FOZ.Info.ByType<DecalInfo>().First(decal => decal.DontFlipOnMirror == isWord);
        var decal = new Sticker(new Texture(2, 1, mipmaps: false) { Pixels = [Color.Red, Color.Blue] }, info)
        {
            LocalCameraPosition = new Vector3(-0.25f, 0f, -5f),
            LocalCameraRotation = Quaternion.Identity,
            LocalProjectorRotation = Quaternion.Identity,
            DecalScale = 0.12f,
            Color = Color.White,
            ProjectorColorMode = DecalProjectorColorMode.Color,
            IsMirrored = true,
            IsOrthographic = true,
        };
        Bake(decal);
        // The decal sits at x = -0.25, so its halves lie at u = 0.15 and 0.35 and read RB. Its
        // twin covers 0.65 and 0.85: flipped it reads BR, as a word RB again.
        Assert.Equal(
            isWord ? "RBRB" : "RBBR",
            string.Concat(new[] { 0.15f, 0.35f, 0.65f, 0.85f }.Select(u => At(u).r > At(u).b ? 'R' : 'B'))
        );
    }

    /// <summary>
    /// A single white pixel as the picture leaves the colour of the patch to the color argument.
    /// The decal looks along z from 5 m in front of the panel, moved sideways by x.
    /// </summary>
    private static Sticker Patch(Color color, float x) =>
        new(new Texture(1, 1, mipmaps: false) { Pixels = [Color.White] })
        {
            LocalCameraPosition = new Vector3(x, 0f, -5f),
            LocalCameraRotation = Quaternion.Identity,
            LocalProjectorRotation = Quaternion.Identity,
            DecalScale = 0.2f,
            Color = color,
            ProjectorColorMode = DecalProjectorColorMode.Solid,
        };

    /// <summary>
    /// The anchor is new and unrotated, so turning the panel changes the angle at which decals hit
    /// it. Decals are baked in the order given.
    /// </summary>
    private void Bake(params DecalPlacement[] decals) =>
        DecalUtility.BuildTexture(
            new SceneObject("Anchor").Placement,
            new DecalCollectionData(0, [.. decals]),
            "",
            [panel.GetComponent<MeshHolder>()!],
            baked
        );

    /// <summary>
    /// For u = 0.5 and 32 pixels this is 16 * 32 + 16, the pixel just past the centre. u must stay
    /// below 1, or the index runs into the next row.
    /// </summary>
    private Color32 At(float u) => baked.Pixels[baked.Height / 2 * baked.Width + (int)(u * baked.Width)];

    /// <summary>
    /// Hands back the picture it was given, null included. Without an info of its own it borrows
    /// the first one in the game's data.
    /// </summary>
    private sealed class Sticker(Texture? picture, DecalInfo? info = null)
        : DecalPlacement(info ?? FOZ.Info.ByType<DecalInfo>().First())
    {
        public override Texture? GetDecalTexture() => picture;
    }
}
