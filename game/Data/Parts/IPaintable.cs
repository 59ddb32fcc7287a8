namespace FOZ;

/// <summary>A part with one coat of paint.</summary>
public interface IPaintable : IColorable
{
    PaintData? Paint { get; set; }
}
