using System.Linq;
using EngineLayer;
using FOZ.Content.Records;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TextDecalTests : WindowedTest
{
    public TextDecalTests()
    {
        ThemeFonts.Register();
        Info.Setup(GameRecords.Write([new DecalInfo { Id = 21001 }]));
    }

    [Fact]
    public void TextDecalsFillTheirTexture()
    {
        var decal = new DecalTextPlacement("FOZ 88");
        var picture = (RenderTexture)decal.GetDecalTexture();
        Color32[] pixels = picture.Pixels;
        int[] columns = Enumerable
            .Range(0, picture.Width)
            .Where(x => Enumerable.Range(0, picture.Height).Any(y => pixels[y * picture.Width + x].a > 128))
            .ToArray();
        Assert.InRange(columns[0], 0, 8);
        Assert.InRange(columns[^1], picture.Width - 9, picture.Width - 1);
        Assert.Equal(default, pixels[0]); // clear between and around the letters

        Assert.Same(picture, decal.GetIconTexture());
        decal.Text = "";
        var empty = (RenderTexture)decal.GetDecalTexture();
        Assert.All(empty.Pixels, pixel => Assert.Equal(0, pixel.a));
        Assert.True(empty.Height <= 64 && !picture.IsCreated);
    }
}
