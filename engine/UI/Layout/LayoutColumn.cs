namespace EngineLayer;

/// <summary>Children one below the other.</summary>
public class LayoutColumn : LayoutLine
{
    private protected override int Axis => 1;
}
