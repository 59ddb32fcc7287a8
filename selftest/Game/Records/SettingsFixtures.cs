/*
 * Fills the saved audio, control, general, developer and quality settings for the inherited
 * serialization checks. Each fixture lets the base draw AutoId first, then sets its own members,
 * either by drawing from a range or with fixed values. The Draw helpers find members by name, so a
 * renamed setting must be changed in these strings as well.
 */
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The saved settings.

[TestFixture]
public sealed class SerializationTests_AudioSettingsData : SerializationTests_DatabaseIndexes<AudioSettingsData>
{
    protected override void PopulateTestData(AudioSettingsData data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100_000, "ProfileID");
        DrawFractions(data, 0f, "MusicVolume", "SfxVolume");
        // True, because false is the default of a bool and would not show whether the flag was
        // stored.
        data.Mute = true;
    }
}

[TestFixture]
public sealed class SerializationTests_ControlsSettingsData : SerializationTests_DatabaseIndexes<ControlsSettingsData>
{
    protected override void PopulateTestData(ControlsSettingsData data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100_000, "ProfileID");
        DrawFractions(data, 0f, "SteeringSensitivity", "MenuSensitivity");
        // The upper bound is exclusive, so this casts 1 or 2 and leaves out 0, the default value
        // of an enum.
        data.ControlType = (ControlType)random.Next(1, 3);
        // Digits from "0" to "99999", so the text is neither null nor empty.
        data.SteeringWheelProfile = $"{random.Next(100_000)}";
        data.Vibrate = data.InvertYAxis = true;
    }
}

[TestFixture]
public sealed class SerializationTests_GeneralSettingsData : SerializationTests_DatabaseIndexes<GeneralSettingsData>
{
    protected override void PopulateTestData(GeneralSettingsData data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100_000, "ProfileID");
        // The three unit systems and SettingsState below are set separately but agree on Imperial;
        // keep them matching if one changes.
        data.DistanceUnits = DistanceUnitSystem.Imperial;
        data.PowerUnits = PowerUnitSystem.Imperial;
        data.PressureUnits = PressureUnitSystem.Imperial;
        data.SettingsState = UnitSettingsState.Imperial;
        data.Language = SystemLanguage.Bulgarian;
        data.IsTouch = data.DoesCloudSave = true;
    }
}

[TestFixture]
public sealed class SerializationTests_DeveloperSettingsData : SerializationTests_DatabaseIndexes<DeveloperSettingsData>
{
    /// <summary>
    /// Besides the inherited AutoId, ProfileID is the one member given a value here.
    /// </summary>
    protected override void PopulateTestData(DeveloperSettingsData data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100_000, "ProfileID");
    }
}

[TestFixture]
public sealed class SerializationTests_QualitySettingsData : SerializationTests_DatabaseIndexes<QualitySettingsData>
{
    protected override void PopulateTestData(QualitySettingsData data)
    {
        base.PopulateTestData(data);
        // Just above 2147483647, the largest signed 32-bit integer, so narrowing to that type
        // would change it.
        data.ProfileID = 2348973948;
        data.QualityPreset = QualityPreset.Custom;
        data.ScreenResolution = new Resolution(1000, 1000, 0);
        data.AntiAliasing = Antialiasing.On;
        data.DecalResolution = 34;
        data.DrawDistance = 4534f;
        data.EffectsQuality = EffectsQuality.High;
        data.ShadowQuality = ShadowsQuality.High;
        data.ShadowType = ShadowsType.Hard;
        data.TextureResolution = TextureResolution.Full;
        data.TreeDensity = TreeDensity.Full;
        data.GrassDensity = GrassDensity.Low;
        data.TerrainQuality = TerrainQuality.High;
        data.ShaderQuality = ShaderQuality.High;
        data.FogQuality = FogQuality.Medium;
        data.TruckLOD = 1;
        data.TruckResolution = 1024;
        data.MaxDecalCount = 23897;
        // A float holds 0.75 exactly, so no rounding arises from the literal.
        data.RenderScale = 0.75f;
        data.TargetRefreshRate = 60;
        data.RemoteConfigVersion = "sdjfqewproijoooadsfju";
        // These chained assignments set each named switch to true, so one that is lost and falls
        // back to false differs from the filled record.
        data.FullScreen = data.DisplayDriver = data.RealtimeReflectionProbes = true;
        data.PostProcessingAmbientOcclusion = data.PostProcessingBloom = data.PostProcessingEyeAdaption = true;
        data.PostProcessingScreenSpaceReflection = data.PostProcessingMotionBlur = true;
        data.PostProcessingDepthOfField = data.PostProcessingColorGrading = true;
    }
}
