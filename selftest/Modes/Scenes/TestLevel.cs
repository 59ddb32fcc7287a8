using EngineLayer;

namespace FOZ.Tests;

/// <summary>Marks three places of a test ground.</summary>
public class TestLevel : Component
{
    public Placement first = null!,
        second = null!,
        third = null!;
}
