using EngineLayer;
using JUXFramework;

namespace FOZ;

public class WalletUI : UI
{
    public UiImage WalletImage { get; internal set; } = null!;
    public UiText CashAmount { get; internal set; } = null!;

    /// <summary>The icons, beginning with that for the smallest fortune.</summary>
    public Sprite[] WalletIcons { get; internal set; } = [];

    public RectPlacement WalletHolder { get; internal set; } = null!;
}
