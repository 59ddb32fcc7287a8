/*
 * Declares calls that each carry one graphics choice as its new value: a bool for a switch, a
 * float for a value without fixed steps, and a whole number or an enumeration for a choice from a
 * list.
 */
namespace FOZ;

public partial class OptionsGraphicsMenu
{
    /// <summary>Resolution and refresh rate are places in the platform's lists; other whole numbers are those of the settings' enumerations.</summary>
    public interface IListener
    {
        void QualityPreset(QualityPreset preset);
        void Resolution(int value);
        void RefreshRate(int value);
        void RenderScale(float value);
        void FullScreen(bool value);
        void TruckLOD(int value);
        void DecalDetail(int value);
        void DrawDistance(float value);
        void FogQuality(int value);
        void TextureResolution(int value);
        void Trees(int value);
        void Grass(int value);
        void Driver(bool value);
        void Terrain(int value);
        void Shader(int value);
        void Effects(int value);
        void ShadowQuality(int value);
        void ShadowType(int value);
        void AntiAliasing(int value);
        void ReflectionProbes(bool value);
        /// <summary>
        /// Takes one preset for the effects together, while each of the seven calls below switches
        /// a single effect.
        /// </summary>
        void PostProcessingAll(QualitySettingsData.AllPostProcessingPreset graphicsPreset);
        void PostProcessingAmbientOcclusion(bool enabled);
        void PostProcessingScreenSpaceReflection(bool enabled);
        void PostProcessingEyeAdaption(bool enabled);
        void PostProcessingBloom(bool enabled);
        void PostProcessingMotionBlur(bool enabled);
        void PostProcessingDepthOfField(bool enabled);
        void PostProcessingColorGrading(bool enabled);
        /// <summary>
        /// Carries no value, as it stands for a press and not for a setting.
        /// </summary>
        void RestoreDefaults();
        void Benchmark();
        /// <summary>
        /// Hands over the menu itself instead of a choice.
        /// </summary>
        void OnCreate(OptionsGraphicsMenu menu);
    }
}
