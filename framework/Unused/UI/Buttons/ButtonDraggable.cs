using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A button that the player can move about. A drag doesn't count as a click.</summary>
public class ButtonDraggable : ButtonExtended, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>
    /// The area that the button can't leave, in shares of the screen. A button larger than that stays in the middle.
    /// </summary>
    public Rect viewportBounds = new(0f, 0f, 1f, 1f);

    private Vector2 localDragStart; // the point at which it was grabbed

    public override Task OnPointerClickAsync(PointerEvent eventData) =>
        eventData.IsDragging ? Task.CompletedTask : base.OnPointerClickAsync(eventData);

    public void OnBeginDrag(PointerEvent pointer) => Rect.TryScreenToLocal(pointer.PressPosition, out localDragStart);

    public void OnDrag(PointerEvent pointer)
    {
        pointer.IsDragging = true;
        MoveTo(pointer.Position, localDragStart);
        Confine();
    }

    public void OnEndDrag(PointerEvent pointer) => localDragStart = Vector2.Zero;

    private void Confine()
    {
        var camera = SceneObject.GetUIRenderCamera();
        Vector2 low = OnScreen(viewportBounds.Min),
            high = OnScreen(viewportBounds.Max);
        Rect button = Rect.GetScreenCoordinates(camera);
        Vector2 room = Vector2.Max(high - low - button.Size, Vector2.Zero) * 0.5f,
            middle = (low + high) * 0.5f;
        MoveTo(Vector2.Clamp(button.Center, middle - room, middle + room), Rect.Rect.Center);

        Vector2 OnScreen(Vector2 share) =>
            camera.Exists()
                ? camera.ViewportToScreen(new Vector3(share, 0f)).XY()
                : share * new Vector2(Window.Width, Window.Height);
    }

    /// <summary>Slides the button in its plane until one of its points lies under a point of the screen.</summary>
    private void MoveTo(Vector2 screenPoint, Vector2 ownPoint)
    {
        if (Rect.TryScreenToLocal(screenPoint, out Vector2 local))
            Rect.Position += Rect.Vector(new Vector3(local - ownPoint, 0f));
    }
}
