/*
 * Checks the decal records of the game. One test walks through the decals with fixed pictures,
 * loading the picture and icon of each; the other counts the records that take the player's own
 * text.
 */
using System.Collections;
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace FOZ.Tests;

[TestFixture("DecalsTests", 0, TestDomain.Editor)]
public sealed class DecalsTests
{
    [Test("Validates all decals exist", 500f)]
    public IEnumerator ValidateDecalData()
    {
        Info.Setup();
        foreach (var info in Info.ByType<DecalInfo>().Where(info => !info.IsCustomizableDecal))
        {
            var decal = new DecalPlacement(info);
            Texture? picture = decal.GetDecalTexture(),
                icon = decal.GetIconTexture();
            picture.Should().NotBeNull($"{info.Source} needs a picture");
            // A missing icon is recognised by the name of a substitute texture, not by null.
            icon!.Name.Should().NotContain("Decal_Missing_Icon", $"{info.Source} needs an icon");
            // Hands a frame back to the engine for each decal, and the textures are unloaded
            // before the next pair is loaded, so they do not pile up.
            yield return null;
            AssetStore.Unload(picture);
            AssetStore.Unload(icon);
        }
    }

    [Test("Exactly one decal can hold the player's own text")]
    public void Test2() => Info.ByType<DecalInfo>().Should().ContainSingle(info => info.IsCustomizableDecal);
}
