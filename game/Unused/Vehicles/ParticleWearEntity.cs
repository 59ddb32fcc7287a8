using System;
using EngineLayer;

namespace FOZ;

/// <summary>Particles coloured by the wear of a part. None are emitted until they are asked for.</summary>
public class ParticleWearEntity : ParticleEntity
{
    [Stored]
    internal Color minWearColor,
        maxWearColor;

    private float wear;

    public float Wear
    {
        get => wear;
        set => (wear, startColor) = (value, Color.Lerp(minWearColor, maxWearColor, value));
    }

    /// <exception cref="ArgumentException">There is no such template, or it is something else.</exception>
    public static new ParticleWearEntity Create(string location)
    {
        ParticleWearEntity entity = Make<ParticleWearEntity>(location)
            ?? throw new ArgumentException(
                $"Attempted to Create a ParticleWearEntity from source: {location}. Prefab does not exist or doesn't have a ParticleColorLerpEntity attached"
            );
        entity.Wear = 0f;
        return entity;
    }

    protected override void OnStarted() => SetEmission(0f);
}
