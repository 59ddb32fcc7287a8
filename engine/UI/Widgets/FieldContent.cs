namespace EngineLayer;

/// <summary>Which characters an input field takes.</summary>
public enum FieldContent
{
    Any,
    WholeNumber,
    Number,
    Alphanumeric,
    Name,
    Email,
    Password,
    Pin,
}
