/*
 * Marks a tool upgrade as locked when it isn't available and as empty otherwise. Entries are equal
 * when their tools' info ids match, whatever their availability.
 */
namespace FOZ;

/// <param name="available">Whether the player's garage is large enough for it.</param>
public class ToolUpgradeListItemSettings(ToolUpgradeData tool, bool available)
    : ListItemSettings(tool.Info.Source, available ? DisplayState.Empty : DisplayState.Locked, null, tool.Info, tool)
{
    public ToolUpgradeData Tool { get; } = tool;

    public int Price => Tool.Price;

    public override bool Equals(object? obj) =>
        obj is ToolUpgradeListItemSettings other && Tool.Info.Id == other.Tool.Info.Id;

    public override int GetHashCode() => Tool.Info.Id;
}
