/*
 * Shows one entry of a list with its model and an overlay for lock and loading. Update places the
 * model and, if the settings differ from the last ones, cancels the running load and starts
 * another. LoadInternal waits for the model and swaps it in, unless it was cancelled meanwhile.
 * Derived classes supply the loader and may override Load to use LoadWhenDrawn, which puts the
 * load off until the entry is drawn.
 */
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// An entry of a list that shows a model, which it loads in the background. Its hooks run before a derived
/// constructor's body.
/// </summary>
public abstract class MenuListItem<T, V> : GameMenu<T>, IMenuComponent<V>
    where T : MenuListItemUI
    where V : ListItemSettings
{
    /// <summary>
    /// Belongs to the latest load only. Cancelling it before it is replaced keeps an older, slower
    /// load from overwriting a newer model.
    /// </summary>
    private CancellationTokenSource? cancellationSource;

    protected MenuListItem(V listItem, string assetPath)
        : base(assetPath, GameMenuOption.VisibleByDefault)
    {
        overlay.rectTransform.AffixToAndFill(UI.OverlayAnchor);
        Update(listItem);
    }

    protected V settings { get; private set; } = null!;

    /// <summary>
    /// Created by an initializer, so it exists even before the base constructor shows the screen.
    /// </summary>
    protected UpgradeItemOverlay overlay { get; } = new();

    protected SceneObject? displayItem { get; private set; }

    /// <summary>Shows new settings. The model is kept if they equal the last ones.</summary>
    public virtual void Update(V newSettings)
    {
        // Null only on the first call, from the constructor; the lock below and OnUpdate use this
        // to recognise it.
        V? previous = settings;
        settings = newSettings;
        UI.DisplayPanel.InnerPadding = newSettings.StoreScale;
        UI.DisplayPanel.ItemOffset = new Vector3(newSettings.StoreOffset, 0f);
        UI.DisplayPanel.ItemRotation = newSettings.StoreRotation;
        // Equality decides only about loading. The panel values above are applied each time.
        if (!newSettings.Equals(previous))
        {
            cancellationSource?.Cancel();
            cancellationSource = new CancellationTokenSource();
            Load(newSettings, cancellationSource.Token);
        }

        if (previous is null)
            overlay.ShowLock(newSettings.IsLocked);
        overlay.ShowNone(false);
        // Runs after the load has been started, so the model may not be there yet. Work that needs
        // it belongs in OnDisplayObjectLoaded.
        OnUpdate(newSettings, previous);
    }

    protected abstract IGameObjectLoader GetDisplayLoader(V settings);

    protected virtual void OnUpdate(V settings, V? previousSettings) { }

    protected virtual void Load(V settings, CancellationToken token) =>
        AsyncErrorHandling.WrapErrors(LoadInternal(settings, token));

    protected virtual void OnDisplayObjectLoaded(SceneObject obj) { }

    protected async Task LoadInternal(V settings, CancellationToken token)
    {
        overlay.ShowLoadingIcon(true);
        var loaded = await GetDisplayLoader(settings).LoadGameObject(token, Async.Priority.Background);
        // A model can still arrive after the cancel. Nothing else refers to it then, so it is
        // destroyed here, and the model shown before stays.
        if (token.IsCancellationRequested || !loaded.Exists())
        {
            loaded.SafeDestroy();
            return;
        }

        // The old model goes only now that its successor is ready, so the panel isn't empty during
        // the load.
        displayItem.SafeDestroy();
        displayItem = loaded;
        loaded.SetActive(true);
        UI.DisplayPanel.DisplayItem = loaded;
        UI.SceneObject.SetAllChildrenToLayer("UI", LayerTable.Shadow);
        overlay.ShowLoadingIcon(false);
        OnDisplayObjectLoaded(loaded);
    }

    /// <summary>Loads the model only once the entry has come into sight, so that a long list opens at once.</summary>
    protected void LoadWhenDrawn(OnWillRenderListener renderChecker, V settings, CancellationToken token)
    {
        AsyncErrorHandling.WrapErrors(WaitAndLoad());

        async Task WaitAndLoad()
        {
            // Must be active to be drawn at all, which is what the wait below depends on.
            renderChecker.SceneObject.SetActive(true);
            // A cancelled wait ends without an exception, hence the check of the token afterwards.
            // The rest continues on the captured context, since it touches scene objects.
            await renderChecker
                .AwaitOnWillRender(token)
                .ConfigureAwait(
                    ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing
                );
            // Leaves the checker active, as a newer load may be waiting for it to be drawn.
            if (token.IsCancellationRequested)
                return;
            renderChecker.SceneObject.SetActive(false);
            await LoadInternal(settings, token);
        }
    }

    /// <summary>Removes everything from a model that isn't needed to look at it.</summary>
    protected static void MakeStill(SceneObject model, Placement? probeAnchor)
    {
        foreach (var place in model.Placement.GetAllChildrenRecursive())
            if (place.SceneObject.Layer == LayerTable.Shadow)
                EngineObject.Destroy(place.SceneObject);
        // Inactive children are included, so nothing hidden keeps its behaviour. Placements, mesh
        // holders, Vehicle and the renderers stay; renderers also take their light probes from the
        // given anchor.
        foreach (var component in model.GetComponentsInChildren<Component>(includeInactive: true))
        {
            if (component is MeshRenderer renderer)
                renderer.ProbeAnchor = probeAnchor;
            else if (component is not (Placement or MeshHolder or Vehicle))
                EngineObject.Destroy(component);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A load still under way then destroys its own model and does not touch the destroyed
        // screen.
        cancellationSource?.Cancel();
        cancellationSource = null;
    }
}
