using EngineLayer;

namespace FOZ;

/// <summary>The belt of one championship, and what its sponsor pays.</summary>
public sealed class SinglePlayerEventSelectBeltUI : Component
{
    public UiText cash = null!;
    public UiImage beltImage = null!;

    public UiText Cash => cash;
    public UiImage BeltImage => beltImage;

    public void SetEnabled(bool enabled) => cash.Color = Color.White.WithAlpha(enabled ? 1f : 0.4f);
}
