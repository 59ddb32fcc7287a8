using EngineLayer;

namespace JUXFramework;

/// <summary>Controls particle emitters that may be null.</summary>
public static class ParticleSystemExtension
{
    private static readonly KeyCurve always = KeyCurve.Straight((0f, 1f));

    /// <summary>Plays or stops the particles. A paused emitter stays paused.</summary>
    public static void Enable(this ParticleEmitter? particleSystem, bool enabled)
    {
        if (!particleSystem.Exists() || particleSystem.IsPaused || particleSystem.IsPlaying == enabled)
            return;
        if (enabled)
            particleSystem.Play();
        else
            particleSystem.Stop();
    }

    public static void EnableEmission(this ParticleEmitter? particleSystem, bool enabled)
    {
        if (particleSystem.Exists())
            particleSystem.IsEmitting = enabled;
    }

    /// <summary>Particles a second.</summary>
    public static float GetEmissionRate(this ParticleEmitter? particleSystem) =>
        particleSystem.Exists() ? particleSystem.Rate : 0f;

    public static void SetEmissionRate(this ParticleEmitter? particleSystem, float emissionRate)
    {
        if (particleSystem.Exists())
            particleSystem.Rate = emissionRate;
    }

    /// <summary>Sets whether particles begin with the speed of their emitter.</summary>
    public static void InheritVelocity(this ParticleEmitter particleSystem, bool enabled) =>
        particleSystem.InherentVelocity(enabled, always);

    /// <param name="curve">The share of that speed, over the emitter's duration.</param>
    public static void InherentVelocity(this ParticleEmitter particleSystem, bool enabled, KeyCurve curve)
    {
        particleSystem.InheritedOverDuration = curve;
        particleSystem.InheritedVelocity = enabled ? 1f : 0f;
    }
}
