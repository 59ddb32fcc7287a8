using EngineLayer;

namespace FOZ;

public class ExhaustEntity : EngineEntity
{
    /// <summary>The mouths of the pipes; smoke and flames leave along z.</summary>
    public Placement[] ParticlePoints = [];
}
