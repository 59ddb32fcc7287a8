using System.Threading.Tasks;

namespace FOZ;

/// <summary>A screen with a row of things to choose from, and a way back.</summary>
public abstract class StoreListMenu<T> : GameMenu<T>
    where T : StoreListMenuUI
{
    protected StoreListMenu(string assetPath, GameMenuOption options = GameMenuOption.None)
        : base(assetPath, options) => UI.BackButton.onClickAsync += Back;

    public abstract Task Back();

    public void SetScrollPosition(int index, bool immediate) => UI.Scroll.MoveTo(index, immediate);

    /// <summary>Keeps the player from scrolling, or no longer does. The list still comes to rest by itself.</summary>
    public void ScrollIgnoreInput(bool ignore) => AllowScrolling(!ignore, snaps: true);

    /// <summary>Sets whether the list stands still where it is.</summary>
    public void LockScrollInput(bool locked) => AllowScrolling(!locked, snaps: !locked);

    protected override void OnSetActive(bool active) => UI.Scroll.SceneObject.SetActive(active);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        UI.Scroll.ClearAllDeselectedEvents();
        UI.Scroll.ClearAllFocusEvents();
        UI.Scroll.ClearAllSelectedEvents();
        UI.Scroll.ClearAllTransitionChangedEvents();
    }

    /// <summary>Makes the two arrows move the list by one.</summary>
    protected void WireArrows()
    {
        UI.LeftButton.Clicked += () => UI.Scroll.MoveLeft();
        UI.RightButton.Clicked += () => UI.Scroll.MoveRight();
    }

    private void AllowScrolling(bool allowed, bool snaps)
    {
        (UI.Scroll.ScrollEnabled, UI.Scroll.AutoSnapEnabled) = (allowed, snaps);
        UI.LeftButton.Interactable = UI.RightButton.Interactable = allowed;
    }
}
