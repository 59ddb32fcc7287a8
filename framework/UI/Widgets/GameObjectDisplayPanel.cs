/*
 * Hangs a model on a rectangle of its own, the positioner, then scales and moves it to suit the
 * panel. The setters and the start, enable and rectangle events all end in Refit, which works from
 * the current fields.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Fits a model into its rectangle. The model is only drawn below a <see cref="UiModels"/>.</summary>
public class GameObjectDisplayPanel : Component
{
    /// <summary>
    /// Made by the first Refit that finds a model, then used again until the panel is destroyed.
    /// </summary>
    private RectPlacement? positioner;
    private SceneObject? displayItem;
    private float innerPadding = 1f;
    private Quaternion itemRotation = Quaternion.Identity;
    private Vector3 itemOffset;

    public SceneObject? DisplayItem
    {
        get => displayItem;
        set => Change(ref displayItem, value);
    }

    /// <summary>A factor: 1 fits the model exactly.</summary>
    public float InnerPadding
    {
        get => innerPadding;
        set => Change(ref innerPadding, value);
    }

    public Quaternion ItemRotation
    {
        get => itemRotation;
        set => Change(ref itemRotation, value);
    }

    /// <summary>Only its depth counts: the model stays in the middle.</summary>
    public Vector3 ItemOffset
    {
        get => itemOffset;
        set => Change(ref itemOffset, value);
    }

    protected override void OnStarted() => Refit();

    protected override void OnEnabled() => Refit();

    protected override void OnRectChanged() => Refit();

    protected override void OnDestroyed()
    {
        if (positioner.Exists())
            Destroy(positioner.SceneObject);
    }

    /// <summary>
    /// Stores first, because Refit reads the fields. Setting the same value again also refits.
    /// </summary>
    private void Change<T>(ref T field, T value)
    {
        field = value;
        Refit();
    }

    private void Refit()
    {
        if (!displayItem.Exists())
            return;
        var panel = SceneObject.Rect!;
        if (!positioner.Exists())
            positioner = new SceneObject("Positioner", isRect: true) { Layer = SceneObject.Layer }.Rect!;
        positioner.AffixToAndFill(panel);
        positioner.LocalPosition = new Vector3(panel.Rect.Center, itemOffset.Z);
        positioner.LocalRotation = itemRotation;
        var item = displayItem.Placement;
        item.AffixTo(positioner);

        Vector2 room = panel.GetWorldRect().Size;
        // Measured only after the positioner is placed and turned and the model hangs on it, since
        // the steps below rely on that.
        Bounds bounds = displayItem.CalculateCombinedBounds();
        // A model with just one size of 0 goes on: the division gives infinity, and Min takes the
        // other ratio.
        if (room.X <= 0f || room.Y <= 0f || bounds.Size.X <= 0f && bounds.Size.Y <= 0f)
            return;

        // Growing about its origin moves the model's middle by the same factor.
        float scale = MathF.Min(room.X / bounds.Size.X, room.Y / bounds.Size.Y) * innerPadding;
        // A room of 200 by 100 and bounds of 2 by 4 give min(100, 25) = 25; a padding of 0.8 makes
        // it 20.
        item.LocalScale = new Vector3(scale);
        // If the middle lies 1 above the positioner and the scale is 2, the origin goes 2 below
        // it.
        item.Position = positioner.Position + (positioner.Position - bounds.Center) * scale;
    }
}
