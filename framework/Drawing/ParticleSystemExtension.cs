using EngineLayer;

namespace JUXFramework;

/// <summary>Switches for particles that may be missing.</summary>
public static class ParticleSystemExtension
{
    private static readonly KeyCurve always = KeyCurve.Straight((0f, 1f));

    /// <summary>Plays or stops them. What is paused stays so.</summary>
    public static void Enable(this ParticleEmitter? particleSystem, bool enabled)
    {
        if (!particleSystem.Exists() || particleSystem.IsPaused || particleSystem.IsPlaying == enabled) return;
        if (enabled) particleSystem.Play();
        else particleSystem.Stop();
    }

    public static void EnableEmission(this ParticleEmitter? particleSystem, bool enabled)
    {
        if (particleSystem.Exists()) particleSystem.IsEmitting = enabled;
    }

    /// <summary>Particles a second.</summary>
    public static float GetEmissionRate(this ParticleEmitter? particleSystem) => particleSystem.Exists() ? particleSystem.Rate : 0f;

    public static void SetEmissionRate(this ParticleEmitter? particleSystem, float emissionRate)
    {
        if (particleSystem.Exists()) particleSystem.Rate = emissionRate;
    }

    /// <summary>Whether particles begin with the speed of what throws them.</summary>
    public static void InheritVelocity(this ParticleEmitter particleSystem, bool enabled) => particleSystem.InherentVelocity(enabled, always);

    /// <param name="curve">The share of that speed.</param>
    public static void InherentVelocity(this ParticleEmitter particleSystem, bool enabled, KeyCurve curve)
    {
        particleSystem.InheritedOverDuration = curve;
        particleSystem.InheritedVelocity = enabled ? 1f : 0f;
    }
}
