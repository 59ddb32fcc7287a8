/*
 * Builds options pages over settings records, moves their rows as arrow keys would and compares
 * the resulting text with expected text. Step serves the first test: while Walk pauses at a value,
 * it takes a snapshot of the record, and from the snapshots it finds the members that a row
 * changes. Shown turns a row's state into text and Lines picks the active rows; the other tests
 * use these helpers to check the reset to defaults and which rows are visible. The settings must
 * write into the very record that is passed to Step, or no change would be seen there.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;
using File = System.IO.File;

namespace FOZ.UnitTests;

/// <summary>
/// Leads each line of the options through its values as the arrow keys do, and checks what that changes in the saved
/// record.
/// </summary>
public sealed class OptionsPageTests : GameTest
{
    /// <summary>
    /// The lazy match takes one tag at a time, so an opening tag, Low and a closing tag become Low.
    /// A greedy match would swallow the word between the tags too.
    /// </summary>
    private static readonly Regex tags = new("<.*?>");
    /// <summary>
    /// Each line holds the row's name, the changed member or the number of changed ones, and then
    /// label = recorded value. The order is that of Step, with the bottom row of the page first.
    /// Mixed = Imperial/Mixed means that the three units keep the Imperial of the value before
    /// while the state becomes Mixed, so four members show two distinct values.
    /// </summary>
    private const string General = """
        options_auto_cloud_save: DoesCloudSave, Off = False, On = True
        options_units_pressure: PressureUnits, Metric = Metric, Imperial = Imperial
        options_units_power: PowerUnits, Metric = Metric, Imperial = Imperial
        options_units_distance: DistanceUnits, Metric = Metric, Imperial = Imperial
        options_units: 4 settings, Metric = Metric, Imperial = Imperial, Mixed = Imperial/Mixed
        options_language: Language, English = English, Français = French, Deutsch = German, Español = Spanish, Русский = Russian, 한국어 = Korean, 日本語 = Japanese, עברית = Hebrew, 简体中文 = ChineseSimplified, العربية = Arabic, ไทย = Thai
        """;
    /// <summary>
    /// Labels and recorded values differ here: Low decals are recorded as 1024 and High truck
    /// detail as 0. A label may itself contain a comma, so the shadow type has four values, two of
    /// which begin with Truck. The preset row changes QualityPreset alone in the record.
    /// </summary>
    private const string Graphics = """
        options_post_processing_color_grading: PostProcessingColorGrading, Off = False, On = True
        options_post_processing_depth_of_field: PostProcessingDepthOfField, Off = False, On = True
        options_post_processing_motion_blur: PostProcessingMotionBlur, Off = False, On = True
        options_post_processing_screen_reflection: PostProcessingScreenSpaceReflection, Off = False, On = True
        options_post_processing_eye_adaption: PostProcessingEyeAdaption, Off = False, On = True
        options_post_processing_ambient_occlusion: PostProcessingAmbientOcclusion, Off = False, On = True
        options_post_processing_bloom: PostProcessingBloom, Off = False, On = True
        options_post_processing: 7 settings, On = True, Off = False
        options_effects: EffectsQuality, Off = Off, Low = Low, High = High
        options_fog_quality: FogQuality, Off = Off, Medium = Medium, High = High
        options_grass: GrassDensity, Off = None, Low = Low, Medium = Medium, High = High, Full = Full
        options_trees: TreeDensity, Off = None, Low = Low, Medium = Medium, High = High, Full = Full
        options_terrain: TerrainQuality, Low = Low, Medium = Medium, High = High
        options_draw_distance: DrawDistance, 0.3 = 0.3, 1.0 = 1
        options_display_driver: DisplayDriver, Off = False, On = True
        options_decal_detail: DecalResolution, Low = 1024, Medium = 2048, High = 4096
        options_truckdetail: TruckLOD, High = 0, Low = 1
        options_textures: TextureResolution, Quarter = Quarter, Half = Half, Full = Full
        options_reflection_quality: RealtimeReflectionProbes, Low = False, High = True
        options_shadow_distance: ShadowQuality, Low = Low, Medium = Medium, High = High
        options_shadow_type: ShadowType, Off = Off, Truck, hard = Hard, Truck, soft = Soft, Everything = Realtime
        options_shader_quality: ShaderQuality, Low = Low, Medium = Medium, High = High, Ultra = Advanced
        options_antialiasing: AntiAliasing, Off = Off, On = On
        options_renderscale: RenderScale, 0.0 = 0, 1.0 = 1
        options_refreshrate: TargetRefreshRate, 30 = 30, 60 = 60, 90 = 90, 120 = 120, 144 = 144
        options_fullscreen: FullScreen, Window = False, Full screen = True
        options_quality_preset: QualityPreset, Automatic = Automatic, Low = Low, Medium = Medium, High = High, Ultra = Advanced, Custom = Custom
        """;
    /// <summary>
    /// Sliders list just their two ends, with one decimal in the label and the plain number from
    /// the record. Steering stops at 0.3, while the menu goes down to 0.
    /// </summary>
    private const string Controls = """
        options_invert_y_menu: InvertYAxis, Off = False, On = True
        options_sensitivity_menu: MenuSensitivity, 0.0 = 0, 1.0 = 1
        options_sensitivity: SteeringSensitivity, 0.3 = 0.3, 1.0 = 1
        """;
    private const string Audio = """
        options_music: MusicVolume, 0.0 = 0, 1.0 = 1
        options_sound: SfxVolume, 0.0 = 0, 1.0 = 1
        options_mute: Mute, Off = False, On = True
        """;

    [Fact]
    public void EachOptionChangesItsOwnSettingAndLabelsItsValues()
    {
        ScreenStage.Prepare();
        // Mixed is needed for the rows of distance, power and pressure to be shown. With Metric or
        // Imperial, the page would have three lines fewer than expected.
        var general = new GeneralSettingsData
        {
            Language = SystemLanguage.English,
            SettingsState = UnitSettingsState.Mixed,
            DistanceUnits = DistanceUnitSystem.Metric,
            PowerUnits = PowerUnitSystem.Metric,
            PressureUnits = PressureUnitSystem.Metric,
        };
        // The same object goes into the settings and into Step, which reads the changes from it
        // and not from the page.
        Assert.Equal(
            General,
            Step(
                new OptionsGeneralMenu(
                    GeneralSettings.CreateFromData(general),
                    ScreenTemplate.Nobody<OptionsGeneralMenu.IListener>()
                ),
                general
            )
        );
        var audio = new AudioSettingsData { MusicVolume = 0.5f, SfxVolume = 0.5f };
        Assert.Equal(
            Audio,
            Step(
                new OptionsAudioMenu(new AudioSettings(audio), ScreenTemplate.Nobody<OptionsAudioMenu.IListener>()),
                audio
            )
        );
        var controls = new ControlsSettingsData { MenuSensitivity = 0.5f, SteeringSensitivity = 0.5f };
        Assert.Equal(Controls, Step(new OptionsControlsMenu(new ControlsSettings(controls)), controls));
        // A clone, because walking the rows writes into the record and would otherwise alter the
        // shared preset.
        var quality = (QualitySettingsData)QualitySettings.QualityPresetAutomatic.Clone();
        quality.QualityPreset = QualityPreset.Custom;
        var settings = QualitySettings.CreateFromData(quality);
        settings.PostProcessingAll = QualitySettingsData.AllPostProcessingPreset.Off;
        Assert.Equal(
            Graphics,
            Step(new OptionsGraphicsMenu(settings, ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>()), quality)
        );
    }

    /// <summary>
    /// Pages are compared as text with names and values, so a row that is missing after the reset
    /// counts as a difference just like a wrong value.
    /// </summary>
    [Fact]
    public void RestoringDefaultsUpdatesAllGraphicsOptions()
    {
        ScreenStage.Prepare();
        var own = QualitySettings.CreateFromData((QualitySettingsData)QualitySettings.QualityPresetAutomatic.Clone());
        string usual = Read(new OptionsGraphicsMenu(own, ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>()));
        own.PostProcessingAll = QualitySettingsData.AllPostProcessingPreset.Off;
        own.ShadowType = ShadowsType.Off;
        own.GrassDensity = GrassDensity.Low;
        own.TruckLOD = 1;
        own.RenderScale = 0.4f;
        var page = new OptionsGraphicsMenu(own, ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>());
        // Without this check, the test would also pass if the changes above never reached the
        // page.
        Assert.NotEqual(usual, Read(page));
        page.rectTransform.GetComponentInChildren<OptionsGraphicsMenuUI>()!.restoreDefaults.Clicked!();
        EngineLoop.Advance(0.1f);
        Assert.Equal(usual, Read(page));

        static string Read(IMenu page) => string.Join('\n', Lines(page).Select(row => $"{row.Name} {Shown(row)}"));
    }

    [Fact]
    public void OnlyAvailableOptionsAreShown()
    {
        ScreenStage.Prepare();
        var general = new OptionsGeneralMenu(
            Saves.GeneralSettings,
            ScreenTemplate.Nobody<OptionsGeneralMenu.IListener>()
        );
        Assert.Equal("options_upload options_restore options_credits", Offered(general));
        var units = Lines(general).Single(static row => row.Name == "options_units");
        // Walk is lazy, so the lines are counted while the row stands at the value named, before
        // its next step. The three unit rows make the difference between 3 and 6.
        Assert.Equal(
            ["Metric, 3 lines", "Imperial, 3 lines", "Mixed, 6 lines"],
            Walk(units)
                .Select(shown =>
                {
                    EngineLoop.Advance(0.1f);
                    return $"{shown}, {Lines(general).Count()} lines";
                })
        );
        var graphics = new OptionsGraphicsMenu(
            Saves.QualitySettings,
            ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>()
        );
        Assert.Equal("options_restore_defaults menu_benchmark", Offered(graphics));
        graphics.DisableMenuBenchmark();
        Assert.Equal("options_restore_defaults", Offered(graphics));
        // Three addresses are written, but two buttons are added: those for rating and privacy
        // have https addresses, while the one for more games has a file address and gets no
        // button.
        Restart(() =>
            File.WriteAllText(
                IOPath.Combine(DataFolder, FirebaseServerPrefs.FileName),
                """{ "privacy_url": "https://privacy.example", "rate_game_url": "https://rate.example", "more_games_url": "file:///etc/passwd" }"""
            )
        );
        ScreenStage.Prepare();
        general = new OptionsGeneralMenu(Saves.GeneralSettings, ScreenTemplate.Nobody<OptionsGeneralMenu.IListener>());
        Assert.Equal(
            "options_upload options_restore options_credits options_rate_game options_privacy_policy",
            Offered(general)
        );

        // Button rows are looked up in the whole page, since they aren't among the rows that Lines
        // returns.
        static string Offered(IMenu page) =>
            string.Join(
                ' ',
                page.rectTransform.GetComponentsInChildren<OptionsMenuRowButton>()
                    .Where(static row => row.SceneObject.Active)
                    .Select(static row => row.Name)
            );
    }

    /// <summary>
    /// With Low surfaces the row isn't shown at all, hence the empty text. Otherwise its values end
    /// at the level of the surfaces, so Medium leaves out High.
    /// </summary>
    [Theory]
    [InlineData(ShaderQuality.Low, "")]
    [InlineData(ShaderQuality.Medium, "Low Medium")]
    [InlineData(ShaderQuality.High, "Low Medium High")]
    public void GroundDetailOffersOnlyWhatOtherSurfacesAllow(ShaderQuality surfaces, string offered)
    {
        ScreenStage.Prepare();
        Saves.QualitySettings.ShaderQuality = surfaces;
        var page = new OptionsGraphicsMenu(
            Saves.QualitySettings,
            ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>()
        );
        // Where and not Single, because the row may be hidden. No row then gives an empty text
        // instead of an exception.
        var ground = Lines(page).Where(static row => row.Name == "options_terrain");
        Assert.Equal(offered, string.Join(' ', ground.SelectMany(Walk)));
    }

    /// <summary>Goes from the last line up, since the first ones change others.</summary>
    /// <returns>
    /// For each line that is shown the members that it has changed, and what it calls each of their values.
    /// </returns>
    private static string Step(IMenu page, object record)
    {
        var lines = new List<string>();
        // Reverse collects the active rows before the first one is walked, so rows that appear or
        // vanish on the way don't alter the set.
        foreach (var row in Lines(page).Reverse())
        {
            (string Shown, string[] Values)[] steps = [.. Walk(row).Select(shown => (shown, Values()))];
            string[] names = [.. RecordSample.Members(record.GetType()).Select(member => member.Name)];
            // A member counts as changed if its text differs between two steps. One that has the
            // same value at all steps stays out, even if the first step has set it.
            int[] changed =
            [
                .. Enumerable
                    .Range(0, names.Length)
                    .Where(member => steps.DistinctBy(step => step.Values[member]).Count() > 1),
            ];
            // A single changed member is named, otherwise their number is given, so a row without
            // effect would read 0 settings. Equal values are merged: four members that are all
            // Metric show Metric once.
            lines.Add(
                $"{row.Name}: {(changed is [var only] ? names[only] : $"{changed.Length} settings")}, "
                    + string.Join(
                        ", ",
                        steps.Select(step =>
                            $"{step.Shown} = {string.Join('/', changed.Select(member => step.Values[member]).Distinct())}"
                        )
                    )
            );
        }

        page.Destroy();
        return string.Join("\n", lines);

        // Runs once for each value that Walk yields, before Walk moves on. The texts follow the
        // order of the members, so an index means the same member here and in names.
        string[] Values() =>
            [.. RecordSample.Members(record.GetType()).Select(member => RecordSample.Tell(member.GetValue(record)))];
    }

    /// <summary>Leads a line through all its values, or a slider to both ends.</summary>
    /// <returns>The text that it shows at each value.</returns>
    private static IEnumerable<string> Walk(OptionsMenuRowComponent row)
    {
        if (row is OptionsMenuRowList list)
        {
            // Goes to the last item without telling the settings, so the first move to the right
            // wraps to the first item and records it. The list must not be empty.
            list.SetValue(list.ListItems[^1], invoke: false);
            // Ends when a label comes round again, which leaves the list on its first item. Two
            // items with the same label would cut the walk short.
            for (var seen = new HashSet<string>(); ; )
            {
                list.MoveRight();
                if (!seen.Add(Shown(row)))
                    yield break;
                yield return Shown(row);
            }
        }

        // Ten steps are enough to cross a range from 0 to 1 by tenths, wherever the slider stands.
        // A toggle is Off after the moves to the left and On after those to the right.
        for (int step = 0; step < 10; step++)
            row.MoveLeft();
        yield return Shown(row);
        for (int step = 0; step < 10; step++)
            row.MoveRight();
        yield return Shown(row);
    }

    /// <summary>
    /// A toggle gives the caption that is lit, so both at once would read Off+On and neither an
    /// empty text. The invariant culture keeps 0.5 from becoming 0,5.
    /// </summary>
    private static string Shown(OptionsMenuRowComponent row) =>
        row switch
        {
            OptionsMenuRowList list => tags.Replace(list.listText.Text, ""),
            OptionsMenuRowToggle toggle => string.Join(
                '+',
                new[] { toggle.OffText, toggle.OnText }.Where(IsLit).Select(text => text.Text)
            ),
            OptionsMenuRowSlider slider => slider.slider.Value.ToString("0.0", CultureInfo.InvariantCulture),
            _ => "",
        };

    /// <summary>
    /// Just pure black counts, so a colour that is still fading would not.
    /// </summary>
    private static bool IsLit(UiText text) => text.Color == Color.Black;

    /// <summary>
    /// The filter runs anew each time the result is enumerated, so it reflects the rows that are
    /// active at that moment.
    /// </summary>
    private static IEnumerable<OptionsMenuRowComponent> Lines(IMenu page) =>
        page.rectTransform.GetComponentInChildren<OptionsPageUI>()!.options.Where(row => row.SceneObject.Active);
}
