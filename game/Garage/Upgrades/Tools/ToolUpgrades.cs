/*
 * Runs the phase in which the player buys tools, between ToolsUpgradeMenu and the listener of the
 * phase. The menu reports previews and presses; OnPreviewTool answers by setting buttons, price
 * and discount. Buy starts the purchase, and CompleteTransaction then marks the tool as owned and
 * refreshes the details. Going back or asking for a larger garage ends the phase with a record
 * that says which it was.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Sells the tools that make repairs cheaper. Some need a larger garage.</summary>
public class ToolUpgrades : GaragePhase, ToolsUpgradeMenu.IListener
{
    private const float DiscountOfAllTools = 0.8f;

    private readonly IListener listener;
    private readonly ToolsUpgradeMenu toolsUpgradeMenu;
    private readonly int totalToolPrice;

    public ToolUpgrades(IPhaseData data, Placement? probeAnchor, IListener listener, IPhaseOwner owner)
        : base(data, owner)
    {
        this.listener = listener;
        // A tool's place in this array is also its index in the menu. CompleteTransaction finds
        // that index again through ByType, so both must give the same order.
        ToolUpgradeInfo[] tools = [.. Info.ByType<ToolUpgradeInfo>()];
        totalToolPrice = tools.Sum(static tool => tool.BasePrice);
        var items = Array.ConvertAll(tools, static tool => new ToolUpgradeListItemSettings(
            new ToolUpgradeData(tool),
            HasRoomFor(tool)
        ));
        toolsUpgradeMenu = new ToolsUpgradeMenu(items, probeAnchor, profile.TotalRepairDiscount, this);
        for (int i = 0; i < tools.Length; i++)
            toolsUpgradeMenu.MarkOwned(i, profile.Owns(tools[i]));
        // Counts the owned tools at the front, which gives the index of the first one still to
        // buy: with tools 0 and 1 owned it is 2. When all are owned it is the length, one past the
        // last entry. The menu field must be set by now, because a selection can lead to
        // OnPreviewTool.
        toolsUpgradeMenu.TrySelectIndex(tools.TakeWhile(profile.Owns).Count());
        toolsUpgradeMenu.SetActive(true);
    }

    public void Buy(ToolUpgradeData tool)
    {
        if (!profile.Owns(tool.Info) && HasRoomFor(tool.Info))
            AsyncErrorHandling.WrapErrors(Purchase(tool));
    }

    public void OnPreviewTool(ToolUpgradeData upgrade, bool focus)
    {
        bool isOwned = profile.Owns(upgrade.Info),
            hasRoom = HasRoomFor(upgrade.Info);
        // With room, the buy button shows for a tool that isn't owned, and no button for one that
        // is. Without room, only the upgrade button shows.
        toolsUpgradeMenu.EnableButtons(buyEnabled: !isOwned && hasRoom, upgradeEnabled: !hasRoom);
        toolsUpgradeMenu.SetInfo(upgrade.Info.Name, isOwned, upgrade.Price);
        // Each tool gets a part of the full discount by its price: one that costs 500 out of a
        // total of 4000 gives 0.8 * 500 / 4000 = 0.1. The float comes first, so nothing is lost to
        // integer division.
        toolsUpgradeMenu.SetDiscount(DiscountOfAllTools * upgrade.Price / totalToolPrice, profile.TotalRepairDiscount);
        if (focus)
            listener.OnToolSelected(upgrade);
    }

    public override void OnShow() => toolsUpgradeMenu.SetActive(true);

    public override void OnHide() => toolsUpgradeMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        toolsUpgradeMenu.Destroy();
    }

    /// <summary>
    /// Implemented explicitly, since the class has nested types called Back and UpgradeGarage and
    /// can't also have methods with those names.
    /// </summary>
    Task ToolsUpgradeMenu.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    void ToolsUpgradeMenu.IListener.UpgradeGarage() => End(new UpgradeGarage());

    protected override void CompleteTransaction(IPurchasable product)
    {
        if (product is not ToolUpgradeData tool)
            return;
        listener.OnToolPurchased(tool);
        ThemeSounds.Play(ThemeSounds.Buy);
        toolsUpgradeMenu.MarkOwned(Info.ByType<ToolUpgradeInfo>().ToList().IndexOf(tool.Info), true);
        // The list hasn't moved, so the details are refreshed without telling the listener of
        // another selection.
        OnPreviewTool(tool, focus: false);
    }

    private static bool HasRoomFor(ToolUpgradeInfo tool) => profile.Garage.Info.Level >= tool.GetGarageInfo().Level;

    public interface IListener
    {
        /// <summary>Called when the list has come to rest on a tool.</summary>
        void OnToolSelected(ToolUpgradeData tool);

        void OnToolPurchased(ToolUpgradeData tool);
    }

    public sealed class Back : PhaseData;

    /// <summary>The record for when the player wants a garage that has room for the tool.</summary>
    public sealed class UpgradeGarage : PhaseData;
}
