using EngineLayer;

namespace FOZ;

/// <summary>The colours of all screens. The only loud one marks what the player is about to press.</summary>
public static class ThemeColors
{
    public static readonly Color Panel = Color.Hex(0x14171C, 0.85f);
    public static readonly Color PanelSolid = Color.Hex(0x1B1F26);
    public static readonly Color Well = Color.Hex(0x090B0E, 0.7f); // grooves and wells, which things slide in and fill
    public static readonly Color Key = Color.Hex(0x323944); // buttons on a solid panel
    public static readonly Color Accent = Color.Hex(0xFF6A13);
    public static readonly Color AccentTop = Color.Hex(0xFF8A3A);
    public static readonly Color Text = Color.Hex(0xF5F5F0);
    public static readonly Color TextOnAccent = Color.Hex(0x14171C);
    public static readonly Color Quiet = Color.Hex(0xA9AFB8);
    public static readonly Color Edge = Color.Hex(0x5A626D);
    public static readonly Color Cash = Color.Hex(0xFFC93C);
    public static readonly Color Good = Color.Hex(0x7BD23C);
    public static readonly Color Bad = Color.Hex(0xF0443E);
    public static readonly Color Glass = Color.Hex(0x70757C); // tints the screen behind a popup
}
