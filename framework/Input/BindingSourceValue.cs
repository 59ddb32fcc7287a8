namespace JUXFramework;

/// <summary>A number that the game sets itself, such as a button on the screen. One can move several actions.</summary>
public sealed class BindingSourceValue
{
    public float Value { get; set; }
}
