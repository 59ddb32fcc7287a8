namespace EngineLayer;

/// <summary>Places children side by side, from left to right.</summary>
public class LayoutRow : LayoutLine
{
    private protected override int Axis => 0;
}
