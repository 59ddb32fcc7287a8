using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The colour wheel. Colours are not calculated, but read from the picture under the marker.</summary>
public class PaintColourPicker : Selectable, IInitializePotentialDragHandler, IDragHandler, IBlockable
{
    public Texture reference = null!;

    /// <summary>The radii of the ring that the marker keeps to, in the units of the wheel's area.</summary>
    public float innerRadius,
        outerRadius;

    public RectPlacement wheelArea = null!;
    public ColourPickerMarker colourMarker = null!;

    private Vector2[] markerPositions = new Vector2[2];
    private Color32[]? palette; // kept, because a texture may let go of its pixels and read them anew each time
    private Canvas? _canvas;

    public delegate void ColourChangedDelegate(Color colour, Vector2 markerPosition, int markerIndex);

    public event ColourChangedDelegate? OnColourChanged;

    public enum PaintingMode
    {
        Primary = 0,
        Alternate = 1,
    }

    public ColourPickerMarker Marker => colourMarker;

    /// <summary>The <see cref="PaintingMode"/> that the marker stands for now.</summary>
    public int ColorIndex { get; set; }

    public Navigation navigation => Navigation;
    public RectPlacement rectTransform => Rect;
    public Canvas canvas =>
        _canvas.Exists() ? _canvas : _canvas = GetComponentInParents<Canvas>(includeInactive: true)!;

    public Vector2 GetMarkerPosition(PaintingMode mode) => markerPositions[(int)mode];

    public Color GetColour() => GetColourAtPosition(colourMarker.canvasPosition);

    public void RemoveAllColourListeners() => OnColourChanged = null;

    public void SetPosition(Vector2 colorWheelLocalPosition) => SetPosition(colorWheelLocalPosition, ColorIndex);

    /// <summary>Moves the marker. For the colour that is not being edited, the place is only stored.</summary>
    public void SetPosition(Vector2 colorWheelLocalPosition, int index)
    {
        Vector2 position = markerPositions[index] = ClampPosition(colorWheelLocalPosition);
        if (index != ColorIndex)
            return;
        colourMarker.canvasPosition = position;
        OnColourChanged?.Invoke(GetColourAtPosition(position), position, index);
    }

    public void RestoreMarkerPositions(Vector2[] newPositions)
    {
        markerPositions = [.. newPositions];
        SetPosition(newPositions[ColorIndex]);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable || !IsOnRing(pointer.Position, out Vector2 position))
            return;
        SetPosition(position);
        UiEvents.Current?.Tell(PressEffect.View); // players want to see a colour on the truck before they buy it
    }

    public void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    /// <summary>
    /// A drag that began beside the ring steers the marker from where it is, so a finger need not cover it.
    /// </summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (!IsInteractable || !wheelArea.TryScreenToLocal(pointer.Position, out Vector2 now))
            return;
        if (IsOnRing(pointer.PressPosition, out _))
            SetPosition(now);
        else if (wheelArea.TryScreenToLocal(pointer.Position - pointer.Delta, out Vector2 before))
            SetPosition(markerPositions[ColorIndex] + now - before);
    }

    private bool IsOnRing(Vector2 screenPoint, out Vector2 position) =>
        wheelArea.TryScreenToLocal(screenPoint, out position) && ClampPosition(position) == position;

    private Vector2 ClampPosition(Vector2 current)
    {
        Vector2 centre = wheelArea.Pivot; // saved places are measured from here, half a unit beside the middle
        float distance = Vector2.Distance(current, centre);
        if (distance >= innerRadius && distance <= outerRadius)
            return current;
        Vector2 outwards = distance > 0f ? (current - centre) / distance : Vector2.UnitY;
        return centre + outwards * Math.Clamp(distance, innerRadius, outerRadius);
    }

    private Color GetColourAtPosition(Vector2 position)
    {
        Vector2 share = position / wheelArea.Rect.Size + new Vector2(0.5f);
        int column = Math.Clamp((int)(reference.Width * share.X), 0, reference.Width - 1);
        int row = Math.Clamp((int)(reference.Height * share.Y), 0, reference.Height - 1);
        palette ??= reference.Pixels;
        return palette[row * reference.Width + column];
    }
}
