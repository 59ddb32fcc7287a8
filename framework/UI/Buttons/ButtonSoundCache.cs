using EngineLayer;

namespace JUXFramework;

/// <summary>The sounds that a family of buttons shares, by the names of their groups. Empty is silent.</summary>
public sealed class ButtonSoundCache : DataAsset
{
    [field: Stored]
    public string OnClick { get; init; } = "";

    [field: Stored]
    public string OnPointerEnter { get; init; } = "";

    [field: Stored]
    public string OnPointerExit { get; init; } = "";

    [field: Stored]
    public string OnPointerDown { get; init; } = "";

    [field: Stored]
    public string OnPointerUp { get; init; } = "";
}
