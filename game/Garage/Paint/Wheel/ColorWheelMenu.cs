using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A colour wheel around an orb. It offers the way back while nothing has changed, and otherwise to buy the change or
/// to drop it.
/// </summary>
public class ColorWheelMenu<T> : GameMenu<T>
    where T : ColorWheelMenuUI
{
    public static readonly Vector2 MARKER_POS_WHITE = new(96.3f, 428.7f),
        MARKER_POS_BLACK = new(354.8f, 248.5f);

    private const float BrightestUnderWhiteText = 0.65f;

    protected readonly Placement? probeAnchor;
    protected readonly PaintUtility utility;

    private readonly bool animateFromLeft;
    private string? shownName;
    private int? shownCost;

    public ColorWheelMenu(PaintUtility utility, IListener listener, bool animateFromLeft, string assetPath)
        : this(utility, listener, Vector3.Zero, animateFromLeft, assetPath) { }

    /// <param name="position">The point from which the orbs take their reflections.</param>
    public ColorWheelMenu(
        PaintUtility utility,
        IListener listener,
        Vector3 position,
        bool animateFromLeft,
        string assetPath
    )
        : this(utility, listener, MakeProbeAnchor(position), animateFromLeft, assetPath) => ownAnchor = probeAnchor;

    /// <param name="animateFromLeft">Whether the wheel stands at the left of the screen, and not at the right.</param>
    public ColorWheelMenu(
        PaintUtility utility,
        IListener listener,
        Placement? probeAnchor,
        bool animateFromLeft,
        string assetPath
    )
        : base(assetPath)
    {
        this.utility = utility;
        this.probeAnchor = probeAnchor;
        this.animateFromLeft = animateFromLeft;
        DisableBuy();

        UI.CentralPaintOrb.Clicked += listener.PaintTypeChanged;
        UI.BuyButton.Clicked += listener.Buy;
        UI.BackButton.onClickAsync += listener.Back;
        UI.CancelButton.Clicked += listener.Cancel;
        UI.ColourPicker.OnColourChanged += listener.PaintColourChanged;

        SetUpOrb(UI.CentralPaintOrb, utility.GetOrbMaterial(0));
        UI.CentralPaintOrb.Interactable = CanSwap;
        UI.PaintType.SceneObject.SetActive(CanSwap);
        UI.PaintTypeHint.SceneObject.SetActive(CanSwap);
        SetText(UI.BuyButton, "menu_buy");
        SetText(UI.CancelButton, "menu_cancel");
        SetText(UI.BackButton, "menu_back");
    }

    /// <summary>Whether there are several types of paint to choose from.</summary>
    protected bool CanSwap => utility.Mode is PaintMode.Panel or PaintMode.Decal;

    /// <summary>An anchor that the screen has made itself, and destroys with itself.</summary>
    protected Placement? ownAnchor { get; init; }

    public void RestorePositions(Vector2[] positions) => UI.ColourPicker.RestoreMarkerPositions(positions);

    public void SetPosition(Vector2 position) => UI.ColourPicker.SetPosition(position);

    public void SetPosition(Vector2 position, int index) => UI.ColourPicker.SetPosition(position, index);

    public Vector2 GetMarkerPosition() => UI.ColourMarker.canvasPosition;

    /// <summary>Offers to buy the change, which may be free.</summary>
    public virtual void UpdatePaintCost(int totalCost)
    {
        if (totalCost == shownCost)
            return; // asked with every move of the marker
        shownCost = totalCost;
        ShowChange(true);
        UI.Price.ShowWithParent(totalCost > 0);
        Set(UI.Price, "game_money", totalCost);
        SetText(UI.BuyButton, totalCost > 0 ? "menu_buy" : "menu_select");
    }

    public void DisableBuy()
    {
        shownCost = null;
        ShowChange(false);
        UI.Price.ShowWithParent(false);
    }

    /// <summary>Keeps the name on the orb readable.</summary>
    public void CheckBrightness(Color primary) =>
        UI.PaintType.Color = primary.PerceivedBrightness() > BrightestUnderWhiteText ? Color.Black : Color.White;

    public void SetPaintName(string? key)
    {
        if (string.IsNullOrEmpty(key) || key == shownName)
            return;
        shownName = key;
        Set(UI.PaintType, key);
    }

    public void SetCentralOrbMaterial(Material material) => UI.CentralPaintOrb.MeshRenderer.SharedMaterial = material;

    public void SetCentralOrbMaterial(Color color) => UI.CentralPaintOrb.MeshRenderer.SharedMaterial!.Color = color;

    /// <summary>Clears the vertex colours of an orb, which paint would show as mud and scratches.</summary>
    public void FixColours(PaintOrb orb)
    {
        Mesh ball = orb.MeshFilter.Mesh!;
        ball.Colors = new Color32[ball.Positions.Length];
    }

    protected static Placement MakeProbeAnchor(Vector3 position)
    {
        Placement anchor = new SceneObject("ProbeAnchor").Placement;
        anchor.Position = position;
        return anchor;
    }

    protected void SetUpOrb(PaintOrb orb, Material material)
    {
        var clean = new RendererValues();
        clean.SetFloat("_MudCoverage", 0f);
        orb.MeshRenderer.SetValues(clean);
        orb.MeshRenderer.SharedMaterial = material;
        orb.MeshRenderer.ProbeAnchor = probeAnchor;
        if (utility.Mode == PaintMode.Panel)
            FixColours(orb); // the plain material of the other orbs would turn black
    }

    protected override void OnSetActive(bool active)
    {
        UI.CentralPaintOrb.MeshRenderer.Enabled = active;
        if (active)
            ColorWheelLayout.MoveDock(UI.Dock, animateFromLeft);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        UI.ColourPicker.RemoveAllColourListeners();
        if (ownAnchor != null)
            EngineObject.Destroy(ownAnchor.SceneObject);
    }

    private void ShowChange(bool hasChanged)
    {
        UI.BackButton.SceneObject.SetActive(!hasChanged);
        UI.CancelButton.SceneObject.SetActive(hasChanged);
        UI.BuyButton.FullyEnabled(hasChanged);
    }

    public interface IListener
    {
        Task Back();
        void Buy();
        void Cancel();

        /// <summary>Called when another area of the parts was chosen.</summary>
        void PaintSwapped(int index);

        void PaintTypeChanged();
        void PaintColourChanged(Color color, Vector2 markerPosition, int markerIndex);
    }
}
