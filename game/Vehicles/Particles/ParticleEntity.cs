using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Smoke, flames, dust or mud. Until <see cref="Setup"/> has found an emitter, it does nothing.</summary>
public class ParticleEntity : Entity
{
    private const float LeastColorChange = 0.1f;

    private ParticleEmitter? particles;
    private Color previousMaterialColor = Color.Black;

    /// <summary>Particles a second.</summary>
    public float EmissionRateOverTimeConstantMax => particles == null ? 1f : particles.Rate;

    /// <summary>The start speed of the fastest particles.</summary>
    public float startSpeed
    {
        get => particles == null ? 1f : particles.Speed.Max;
        set
        {
            if (particles != null)
                particles.Speed = particles.Speed with { Max = value };
        }
    }

    /// <summary>The start size of the largest particles.</summary>
    public float startSize
    {
        get => particles == null ? 1f : particles.Size.Max;
        set
        {
            if (particles != null)
                particles.Size = particles.Size with { Max = value };
        }
    }

    public Color startColor
    {
        get => particles == null ? Color.White : particles.Color.Max;
        set
        {
            if (particles != null)
                particles.Color = value;
        }
    }

    /// <summary>
    /// Makes the particles of a template. Returns null and logs an error when there is no such template, or it is
    /// something else.
    /// </summary>
    public static ParticleEntity? Create(string location) =>
        Create<ParticleEntity>(location, "Attempted to create a ParticleEntity");

    public void Setup() => particles = GetComponent<ParticleEmitter>();

    /// <summary>Gives all particles the same start speed.</summary>
    public void SetStartSpeed(float speed)
    {
        if (particles != null)
            particles.Speed = speed;
    }

    /// <summary>Scales the particles by the middle of the two: each has a size of its own already.</summary>
    public void SetSizeOverLifeTime(float min, float max)
    {
        if (particles != null)
            particles.SizeFactor = (min + max) / 2f;
    }

    /// <summary>Tints the particles, including those in the air. Changes that nobody would see are ignored.</summary>
    public void SetMaterialColor(Color color, bool includeChildEmiters)
    {
        Color last = previousMaterialColor;
        if (
            particles == null
            || Maths.Max(MathF.Abs(color.r - last.r), MathF.Abs(color.g - last.g), MathF.Abs(color.b - last.b))
                < LeastColorChange
        )
            return;
        particles.SetTint(color, includeChildEmiters);
        previousMaterialColor = color;
    }

    public void EnableEmission(bool enabled) => particles.EnableEmission(enabled);

    public void SetEmission(float emissionRate)
    {
        particles.EnableEmission(emissionRate != 0f);
        particles.SetEmissionRate(emissionRate);
    }

    public void Play(bool withChildren = true)
    {
        if (particles != null)
            particles.Play(withChildren);
    }

    public void Stop()
    {
        if (particles != null)
            particles.Stop();
    }

    public void Simulate(float time)
    {
        if (particles != null)
            particles.Advance(time);
    }

    private protected static T? Create<T>(string location, string attempt)
        where T : ParticleEntity
    {
        T? entity = Make<T>(location);
        if (entity == null)
            EngineLog.Error(
                $"{attempt} from source: {location}. Prefab does not {(TemplateStore.Has(location) ? "contain ParticleEntity" : "exist")}"
            );
        return entity;
    }

    /// <summary>Makes particles that are ready for use, or returns null and leaves nothing in the scene.</summary>
    private protected static T? Make<T>(string location)
        where T : ParticleEntity
    {
        if (Assets.Load<Template>(location) is not { } template)
            return null;
        SceneObject made = template.Make();
        T? entity = made.GetComponent<T>();
        if (entity == null)
            DestroyNow(made);
        else
            entity.Setup();
        return entity;
    }
}
