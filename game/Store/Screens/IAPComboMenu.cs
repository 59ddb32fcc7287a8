/*
 * Lists the offers as tiles and turns the player's choice into one awaitable result. A tile runs
 * the given purchase callback, and the back button or the menu's destruction ends the wait with
 * false.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>The packs for real money, where a platform sells them.</summary>
public sealed class IAPComboMenu : GameMenu<IAPComboMenuUI>
{
    public const string AssetPath = "UI/IAP/IAPComboMenu";

    /// <summary>
    /// Completed only through TrySetResult, so the first outcome stands and later ones are ignored.
    /// </summary>
    private readonly TaskCompletionSource<bool> closed = new();

    public IAPComboMenu(IEnumerable<(IAPData Pack, string Price)> offers, Func<IPurchasable, Task<bool>> buy)
        : base(AssetPath, GameMenuOption.EnableBlur | GameMenuOption.VisibleByDefault)
    {
        UI.backButton.Clicked += () => closed.TrySetResult(false);
        foreach (var (pack, price) in offers)
            IAPComboMenuTemplate.AddOffer(UI.offers, pack, price).Clicked += () =>
                AsyncErrorHandling.WrapErrors(Buy(pack));

        async Task Buy(IAPData pack)
        {
            // A purchase that returns false leaves the menu open for another try.
            if (await buy(pack))
                closed.TrySetResult(true);
        }
    }

    /// <summary>Completes when the menu closes, and tells whether a pack was bought.</summary>
    public Task<bool> Closed => closed.Task;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        closed.TrySetResult(false);
    }
}
