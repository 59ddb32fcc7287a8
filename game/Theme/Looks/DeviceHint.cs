using System.Linq;
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>
/// Shows the key for something, or the button of the pad: whichever the player has used last. Fingers need neither.
/// </summary>
internal sealed class DeviceHint : Component
{
    public SceneObject keyCap = null!;
    public UiText print = null!; // on the key
    public UiImage padIcon = null!;
    public ActionableType button;
    public Key[] keys = [];

    /// <summary>What is left out while fingers are used, or null where the keys must be known even then.</summary>
    public RectPlacement? forKeysOnly;

    /// <summary>
    /// A text beside the hint. While fingers are used it takes the hint's room too, and keeps as far from the left edge
    /// as from the right one.
    /// </summary>
    public RectPlacement? neighbour;

    private (InputDevice Device, bool IsPad, int Layout)? shown;
    private float? neighbourLeft;

    // A list shows another button so late in the frame that the first picture would have an empty key.
    protected override void OnEnabled()
    {
        if (keyCap is not null) // else it is only just being made
            Show();
    }

    protected override void OnLateFrame() => Show();

    private void Show()
    {
        var now = (Devices.Active, Devices.IsPadInUse, Devices.KeyboardLayout);
        if (shown == now || shown is not null && Devices.Touches.Count > 0)
            return; // a button must not slide away from under the first finger
        shown = now;
        if (forKeysOnly is not null)
            Leave(forKeysOnly, Devices.IsFingerInUse);
        if (neighbour is not null)
        {
            neighbourLeft ??= neighbour.OffsetMin.X;
            neighbour.OffsetMin = neighbour.OffsetMin with
            {
                X = Devices.IsFingerInUse ? -neighbour.OffsetMax.X : neighbourLeft.Value,
            };
        }
        bool showsPad = now.IsPadInUse && button != ActionableType.None;
        keyCap.SetActive(!now.IsPadInUse && keys.Length > 0);
        print.Text = string.Join("  ", keys.Select(NameOf));
        padIcon.SceneObject.SetActive(showsPad);
        if (showsPad)
            padIcon.Sprite = Actionables.GetDeviceIconSet(Devices.Active)!.GetIcon(button);
    }

    private static string NameOf(Key key) =>
        key switch
        {
            Key.Return => "ENTER",
            Key.Escape => "ESC",
            Key.Delete => "DEL",
            Key.Shift => "SHIFT",
            Key.LeftArrow => "←",
            Key.RightArrow => "→",
            Key.UpArrow => "↑",
            Key.DownArrow => "↓",
            _ => Devices.PrintOn(key).ToUpperInvariant(),
        };

    // Menus show and hide some hints themselves, so they stay active, and only the row closes up.
    private static void Leave(RectPlacement piece, bool isGone)
    {
        piece.SceneObject.GetOrAddComponent<LayoutElement>().Ignored = isGone;
        piece.SceneObject.GetOrAddComponent<UiGroup>().Alpha = isGone ? 0f : 1f;
    }
}
