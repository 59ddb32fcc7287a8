namespace FOZ;

public interface IPaintExtensions : IPaintUtilityExtension
{
    /// <summary>The working paint itself.</summary>
    PaintData GetPaint();
}
