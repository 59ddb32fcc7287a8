namespace EngineLayer;

/// <summary>Places children one below the other.</summary>
public class LayoutColumn : LayoutLine
{
    private protected override int Axis => 1;
}
