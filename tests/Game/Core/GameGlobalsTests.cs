using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;
using File = System.IO.File;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Saving;

public sealed class GameGlobalsTests : GameTest
{
    [Fact]
    public void NothingOfARunOutlivesIt()
    {
        var (saves, globals) = (Saves, Globals);
        Timescale.Set(0f);
        Restart();
        Timescale.Set(0.5f).Dispose();
        Assert.Equal(1f, Clock.TimeScale);
        Assert.NotSame(saves, Saves);
        Assert.NotSame(globals, Globals);
    }

    [Fact]
    public void EverySoundThatHasANameCanBePlayed() =>
        Assert.All(typeof(GameAudio.Clips).GetFields().Where(field => field.IsLiteral),
            static field => Assert.True(SoundGroups.Has((string)field.GetValue(null)!), field.Name));

    [Fact]
    public void TheAutomaticPresetReachesAnEngineThatWasSetOtherwise()
    {
        Restart(() =>
        {
            Quality.Use(QualityLevel.Low);
            EngineLoop.FrameCap = 10;
        });
        Assert.Equal((1000, 2, 1f, ShadowKind.Soft, 60), (Quality.ShaderLevel, Quality.Samples, Quality.RenderScale, Quality.Shadows, EngineLoop.FrameCap));
    }

    [Fact]
    public void GrassThatIsLoadedLaterHasTheSavedDensity()
    {
        Saves.QualitySettings.GrassDensity = GrassDensity.None;
        var meadow = new SceneObject("Meadow").AddComponent<GrassManager>();
        var patch = new SceneObject("Patch").AddComponent<MeshRenderer>();
        patch.Placement.SetParent(meadow.Placement, keepWorldPlacement: false);
        EngineLoop.Frame(0.02);
        Assert.False(patch.Enabled);
    }

    [Theory]
    [InlineData(ShadowsType.Soft, 1, ShadowKind.Off)]
    [InlineData(ShadowsType.Off, 0, ShadowKind.Off)]
    [InlineData(ShadowsType.Realtime, 0, ShadowKind.Soft)]
    public void EachKindOfShadowTakesThePlaceOfTheOneBefore(ShadowsType type, int projectors, ShadowKind sun)
    {
        foreach (var next in new[] { ShadowsType.Hard, type })
        {
            var before = Saves.QualitySettings.Clone();
            Saves.QualitySettings.ShadowType = next;
            Globals.OnQualityOptionsChanged(before, Saves.QualitySettings, shouldSave: false);
            EngineLoop.Frame(0.02);
        }
        Assert.Equal((projectors, sun), (SceneObject.FindAll<ProjectedShadow>(includeInactive: true).Length, Quality.Shadows));
    }

    [Fact]
    public void ABrokenOverrideDoesNotKeepTheOthersFromActing()
    {
        Restart(() => File.WriteAllText(IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName), """
            { "info_override_garageinfo": "mud", "graphics_profile_automatic": "{ \"TargetRefreshRate\": 90 }" }
            """));
        Assert.Equal(90, EngineLoop.FrameCap);
    }

    [Fact]
    public void ContentThatWasOverriddenIsDumpedUntilItNoLongerIs()
    {
        string config = IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName);
        var garage = Info.ByType<GarageInfo>().Last();
        Restart(() => File.WriteAllText(config, $$"""{ "info_override_garageinfo": "[{ \"id\": {{garage.Id}}, \"Price\": 7 }]" }"""));
        Assert.Equal(7, Info.ById<GarageInfo>(garage.Id).Price);
        RunUntil(() => GameDatabase.GetCachedInfoFile() is not null);

        Restart(() => File.Delete(config));
        Assert.Equal(garage.Price, Info.ById<GarageInfo>(garage.Id).Price);
        Assert.Null(GameDatabase.GetCachedInfoFile());
    }
}
