/*
 * Tests how the game's globals, content and settings behave across restarts and changes of
 * options. Restart boots the game again, and the action passed to it prepares files or engine
 * state that the new start has to deal with. The option tests share one pattern: clone the live
 * settings, change them, then hand both to Globals, which applies the difference. Results are
 * mostly read from static engine state such as Quality, EngineLoop and Language, so what one step
 * sets is still there for the next.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;
using File = System.IO.File;

namespace FOZ.UnitTests;

public sealed class GameGlobalsTests : GameTest
{
    [Fact]
    public void ARestartResetsTheTimeScaleAndServices()
    {
        var saves = Saves;
        var globals = Globals;
        // This request to stop time is deliberately never disposed. If it outlived the restart,
        // disposing of the later 0.5 would bring the scale back to 0 instead of 1.
        Timescale.Set(0f);
        Restart();
        Timescale.Set(0.5f).Dispose();
        Assert.Equal(1f, Clock.TimeScale);
        Assert.NotSame(saves, Saves);
        Assert.NotSame(globals, Globals);
    }

    [Fact]
    public void TheGameCanBeginAgainOnceItsContentIsMended()
    {
        // The second pass loads the game in a process where the first load has already left its
        // state behind.
        for (int i = 0; i < 2; i++)
            RunUntilDone(new GameModeStartGame().Load(null!));
    }

    [Fact]
    public void EverySoundThatHasANameCanBePlayed() =>
        Assert.All(typeof(GameAudio.Clips).GetFields().Where(field => field.IsLiteral), static field =>
            Assert.True(SoundGroups.Has((string)field.GetValue(null)!), field.Name)
        );

    [Fact]
    public void TheAutomaticPresetReplacesTheEnginesEarlierSettings()
    {
        Restart(() =>
        {
            // Both values differ from what the preset should give, so a setting that the start
            // failed to replace would show in the comparison.
            Quality.Use(QualityLevel.Low);
            EngineLoop.FrameCap = 10;
        });
        Assert.Equal(
            (1000, 2, 1f, ShadowKind.Soft, 60),
            (Quality.ShaderLevel, Quality.Samples, Quality.RenderScale, Quality.Shadows, EngineLoop.FrameCap)
        );
    }

    [Fact]
    public void GrassThatIsLoadedLaterHasTheSavedDensity()
    {
        // The density is changed without telling Globals, and the meadow is created afterwards, so
        // the grass has to take the value from the saved settings by itself.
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
    public void EachShadowTypeReplacesThePreviousOne(ShadowsType type, int projectors, ShadowKind sun)
    {
        // Starts from hard shadows each time, so that anything they leave behind is caught after
        // the switch to the tested type.
        foreach (var next in new[] { ShadowsType.Hard, type })
        {
            var before = Saves.QualitySettings.Clone();
            Saves.QualitySettings.ShadowType = next;
            Globals.OnQualityOptionsChanged(before, Saves.QualitySettings, shouldSave: false);
            EngineLoop.Frame(0.02);
        }
        // Inactive projectors are counted too, so a type without projected shadows must remove
        // them and not just switch them off.
        Assert.Equal(
            (projectors, sun),
            (SceneObject.FindAll<ProjectedShadow>(includeInactive: true).Length, Quality.Shadows)
        );
    }

    /// <summary>How finely the engine draws, and the player's settings for that, from the coarsest on.</summary>
    private static readonly (string Option, Func<float> Fineness, Action<QualitySettings>[] Steps)[] graphics =
    [
        (
            "render scale",
            () => Quality.RenderScale,
            [s => s.RenderScale = 0f, s => s.RenderScale = 0.5f, s => s.RenderScale = 1f]
        ),
        (
            "frame rate",
            () => EngineLoop.FrameCap,
            [s => s.TargetRefreshRate = 30, s => s.TargetRefreshRate = 60, s => s.TargetRefreshRate = 144]
        ),
        (
            "textures",
            () => -Texture.DroppedMipLevels,
            Each<TextureResolution>((s, share) => s.TextureResolution = share)
        ),
        ("edges", () => Quality.Samples, Each<Antialiasing>((s, smoothing) => s.AntiAliasing = smoothing)),
        (
            "reflections",
            () => Number(Quality.RefreshesReflection),
            [s => s.RealtimeReflectionProbes = false, s => s.RealtimeReflectionProbes = true]
        ),
        ("fog", () => Quality.Haze, Each<FogQuality>((s, quality) => s.FogQuality = quality)),
        (
            "grass",
            () => Quality.VegetationDistance,
            [s => s.GrassDensity = GrassDensity.Low, s => s.GrassDensity = GrassDensity.Medium]
        ),
        (
            "ground",
            () =>
                Array.FindIndex(["LOW", "MEDIUM", "HIGH"], level =>
                    Shader.GlobalKeywords.IsOn("TERRAIN_QUALITY_" + level)
                ),
            Each<TerrainQuality>((s, quality) => s.TerrainQuality = quality)
        ),
        ("shaders", () => Quality.ShaderLevel, Each<ShaderQuality>((s, quality) => s.ShaderQuality = quality)),
        (
            "effects",
            () => Number(Quality.Effects),
            [s => s.ShaderQuality = ShaderQuality.Low, s => s.ShaderQuality = ShaderQuality.Medium]
        ),
        (
            "mirrors",
            () => Number(Quality.ReflectsPlace),
            [s => s.ShaderQuality = ShaderQuality.Medium, s => s.ShaderQuality = ShaderQuality.High]
        ),
        (
            "forms",
            () => -LevelGroup.FinestLevel,
            [s => s.ShaderQuality = ShaderQuality.Low, s => s.ShaderQuality = ShaderQuality.Medium]
        ),
        ("shadows", () => Quality.ShadowDistance, Each<ShadowsQuality>((s, quality) => s.ShadowQuality = quality)),
        (
            "shadow maps",
            () => Quality.ShadowMapSize,
            [s => s.ShadowQuality = ShadowsQuality.Low, s => s.ShadowQuality = ShadowsQuality.Medium]
        ),
    ];

    /// <summary>
    /// Walks through the table above, where each row pairs a reading with steps that must go from
    /// coarse to fine. The reading has to grow with quality, so counts of which fewer is better,
    /// such as dropped mip levels, are negated. Some rows use only two values of an option, because
    /// the increase must be strict and their effect changes at one threshold. Nothing is reset
    /// between rows, so each starts from the settings that the earlier ones left.
    /// </summary>
    [Fact]
    public void EachStepUpInAGraphicsOptionRaisesTheQuality()
    {
        foreach (var (option, fineness, steps) in graphics)
        {
            // Takes the steps upwards first and then back down. For the frame rate, up is 30, 60,
            // 144 and down is 144, 60, 30. The order matters because each step changes the shared
            // settings.
            float[] up = [.. steps.Select(Take)],
                down = [.. steps.Reverse().Select(Take)];
            // Pairs each reading with the next, as in (30, 60) and (60, 144), so two equal
            // neighbours fail just like a drop.
            Assert.True(
                up.Zip(up[1..]).All(static pair => pair.First < pair.Second),
                $"{option}: {string.Join(", ", up)}"
            );
            // Equal readings in both directions show that the result depends on the chosen value
            // alone and not on the one before it.
            Assert.Equal(up, down.Reverse());

            float Take(Action<QualitySettings> step)
            {
                // The copy has to be taken before the step, since the step changes the live object
                // and Globals would otherwise see no difference.
                var before = Saves.QualitySettings.Clone();
                step(Saves.QualitySettings);
                Globals.OnQualityOptionsChanged(before, Saves.QualitySettings, shouldSave: false);
                return fineness();
            }
        }
    }

    [Fact]
    public void UnitsLanguageAndCloudSavingChangeIndependently()
    {
        // The same settings object is changed throughout, so each expected text builds on the
        // choices before it and the order of the checks matters.
        var general = Saves.GeneralSettings;
        general.SettingsState = UnitSettingsState.Metric;
        Assert.Equal("km kW kPa True", Change(() => general.DoesCloudSave = true));
        Assert.Equal("mi kW kPa True", Change(() => general.Distance = DistanceUnitSystem.Imperial));
        Assert.Equal("mi hp kPa True", Change(() => general.Power = PowerUnitSystem.Imperial));
        Assert.Equal(
            "mi hp psi False",
            Change(() => (general.Pressure, general.DoesCloudSave) = (PressureUnitSystem.Imperial, false))
        );
        // Choosing a whole system overrides the three units picked one by one, while cloud saving
        // keeps its last value.
        Assert.Equal("km kW kPa False", Change(() => general.SettingsState = UnitSettingsState.Metric));
        // The language comes last because the unit names above are compared in translation. The
        // text returned here would be in German and is not used.
        Change(() => general.CurrentLanguage = SystemLanguage.German);
        Assert.Equal(SystemLanguage.German, Language.Current);

        // Applies one choice as the options menu would and returns the distance, power and
        // pressure units and the cloud saving flag as one line, for example "mi hp psi False".
        string Change(Action choose)
        {
            var before = general.Clone();
            choose();
            Globals.OnGeneralOptionsChanged(before, general);
            IUnitNames[] names =
            [
                Units.Distance.FromMeters(1f).MajorName,
                Units.Power.FromKilowatts(1f).MedianName,
                Units.Pressure.FromPascal(1f).MedianName,
            ];
            return string.Join(
                ' ',
                [
                    .. names.Select(name => Language.GetTranslation(name.Short)),
                    Globals.RemoteStorage.AllowAutomaticCloudSaves,
                ]
            );
        }
    }

    [Fact]
    public void OneBrokenOverrideDoesNotBlockTheOthers()
    {
        // The garage override is no list of garages, whereas the profile beside it is valid. A
        // frame cap of 90 proves that the second was still applied.
        Restart(() =>
            File.WriteAllText(
                IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName),
                """
                { "info_override_garageinfo": "mud", "graphics_profile_automatic": "{ \"TargetRefreshRate\": 90 }" }
                """
            )
        );
        Assert.Equal(90, EngineLoop.FrameCap);
    }

    [Fact]
    public void ContentIsCachedOnlyWhileItIsOverridden()
    {
        string config = IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName);
        // Read before the override is in place, so its price remains the regular one for the
        // comparison at the end.
        var garage = Info.ByType<GarageInfo>().Last();
        // The value of the override is itself JSON inside a JSON string, hence the escaped quotes.
        // Doubled braces mark what C# fills in, so single ones stay literal.
        Restart(() =>
            File.WriteAllText(
                config,
                $$"""{ "info_override_garageinfo": "[{ \"id\": {{garage.Id}}, \"Price\": 7 }]" }"""
            )
        );
        Assert.Equal(7, Info.ById<GarageInfo>(garage.Id).Price);
        // The cache file may appear only some time after the start, so the test waits for it.
        // Without this, its absence at the end would prove nothing.
        RunUntil(() => GameDatabase.GetCachedInfoFile() is not null);

        Restart(() => File.Delete(config));
        Assert.Equal(garage.Price, Info.ById<GarageInfo>(garage.Id).Price);
        Assert.Null(GameDatabase.GetCachedInfoFile());
    }

    private static float Number(bool isOn) => isOn ? 1f : 0f;

    /// <summary>
    /// Makes one step for each value of an enum, in the ascending order of Enum.GetValues. The
    /// numbers of the enum must therefore run from coarse to fine, or the test of the steps fails.
    /// </summary>
    private static Action<QualitySettings>[] Each<T>(Action<QualitySettings, T> set)
        where T : struct, Enum =>
        [.. Enum.GetValues<T>().Select<T, Action<QualitySettings>>(value => settings => set(settings, value))];
}
