/*
 * Checks that the subclass lists packaged in a TypeCache give the same result as a search through
 * the types themselves, and that a list holding a wrong name gives way to that search. The
 * constructor builds the lookup tables into the test's own packages folder and then fetches the
 * cache from Config, so the build has to come first. A last test compares the profile names in a
 * text asset with the profile classes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TypeCacheTests : HeadlessTest
{
    private readonly TypeCache cache;

    public TypeCacheTests()
    {
        new Workshop(Folders.Packages, [.. new LookupTables().Tasks]).Make();
        cache = Config.Get<TypeCache>();
    }

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Theory]
    [InlineData(typeof(Info))]
    [InlineData(typeof(DataInfo))]
    [InlineData(typeof(Context))]
    [InlineData(typeof(Config))]
    [InlineData(typeof(IIndex))]
    [InlineData(typeof(IDeviceStyleIconSet))]
    [InlineData(typeof(GraphicsProfile<QualitySettingsData>))]
    public void PackagedTypeListsMatchAFullSearch(Type type)
    {
        // A missing list could be hidden by a fallback to the full search, so its presence is
        // checked before the results are compared.
        Assert.NotNull(cache.GetSubclassesOf(type));
        Assert.Equal(Types.FindSubclasses(type, null, cache: null), Types.FindSubclasses(type, null, cache));
    }

    [Theory]
    [InlineData("FOZ.GoneConfig")]
    [InlineData("FOZ.PaintInfo")]
    [InlineData("System.IO.FileInfo")]
    public void ATypeListWithAnUnknownNameIsIgnored(string name)
    {
        var names = cache.SubclassesOf[TypeRegistry.QualifiedName(typeof(Config))].Names;
        names.Remove(typeof(AudioConfig).FullName!);
        // The shortened list is obeyed here, so the equality below shows that one bad name
        // discards the whole list instead of being skipped.
        Assert.DoesNotContain(typeof(AudioConfig), Types.FindSubclasses(typeof(Config), null, cache));
        names.Add(name);
        Assert.Equal(
            Types.FindSubclasses(typeof(Config), null, cache: null),
            Types.FindSubclasses(typeof(Config), null, cache)
        );
    }

    [Fact]
    public void EveryListedGraphicsCardHasAProfile()
    {
        var names = Types
            .GetSubclassesOf(typeof(GraphicsProfile<QualitySettingsData>))
            .Where(type => !type.IsAbstract)
            .Select(type => ((GraphicsProfile<QualitySettingsData>)Activator.CreateInstance(type)!).Name);
        var chips = Json.Deserialize<Dictionary<string, string>>(
            AssetStore.Load<TextAsset>("default_graphics_profile_by_devicename")!.Text
        )!;
        Assert.NotEmpty(chips);
        // Except leaves the profile names that chips use and no class carries; a profile without a
        // chip passes.
        Assert.Empty(chips.Values.Except(names));
    }
}
