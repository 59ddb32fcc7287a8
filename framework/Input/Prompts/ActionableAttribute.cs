using System;

namespace JUXFramework;

/// <summary>Puts the picture of a pad's button beside a control, which that button then triggers.</summary>
/// <param name="isDefaultActionable">
/// Whether the button does this with the control anyway. The control then never gets a picture.
/// </param>
/// <param name="priority">The highest wins among the controls for one button.</param>
/// <param name="offsetX">In heights of the canvas, like the other offsets; Y points down.</param>
/// <param name="anchorToText">Whether the picture keeps clear of the control's text.</param>
/// <param name="ignoreBlocks">Whether the button works even below another screen.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class ActionableAttribute(
    ActionableType action,
    bool isDefaultActionable = false,
    int priority = 0,
    RectTransformAnchor anchor = RectTransformAnchor.Right,
    float scale = 1f,
    float offsetX = 0f,
    float offsetY = 0f,
    float offsetZ = 0f,
    bool anchorToText = true,
    bool onlyShowOnObjectSelect = false,
    bool canShowIcon = true,
    bool ignoreBlocks = false
) : Attribute
{
    public bool IsDefaultActionable => isDefaultActionable;
    public int PriorityValue => priority;
    public RectTransformAnchor Anchor => anchor;
    public float Scale => scale;
    public ActionableType Action => action;
    public bool IgnoreBlocks => ignoreBlocks;
    public bool AnchorToText => anchorToText;
    public bool OnlyShowOnObjectSelect => onlyShowOnObjectSelect;
    public bool CanShowIcon => canShowIcon;
    public float OffsetX => offsetX;
    public float OffsetY => offsetY;
    public float OffsetZ => offsetZ;
}
