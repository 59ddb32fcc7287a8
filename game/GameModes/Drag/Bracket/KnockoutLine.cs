using EngineLayer;

namespace FOZ;

/// <summary>The line from a name plate to one of the next round: out, up or down, and in.</summary>
public class KnockoutLine : Component
{
    public Graphic output = null!,
        connector = null!,
        input = null!;
}
