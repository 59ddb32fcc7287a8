/*
 * Holds the state of a truck's chassis: its colours, the suspension heights and the end where the
 * engine sits. The info supplies defaults and limits, while the saved properties keep what the
 * player chose. Adjustables are created on first use and call back into this part through the
 * ITarget interfaces, where the height adjustables are told apart by reference. Duplicate and
 * PostProcessClone carry the state over to another part without sharing colour storage.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

public class ChassisData
    : BodyData,
        IChanelColorable,
        IWearable,
        AdjustableFloat.ITarget,
        ChassisMountAdjustable.ITarget
{
    /// <summary>
    /// Sizes both swatches and the marker array, which are indexed by the same channel number from
    /// 0 to 3.
    /// </summary>
    private const int ChannelCount = 4;

    private static readonly Color defaultChassisColor = new(0.118f, 0.118f, 0.118f);
    private static readonly Vector2 defaultWheelPosition = new(215.6f, 212.5f);

    /// <summary>
    /// These two are also the identity by which the ITarget methods know front from rear, so they
    /// must not be replaced while a caller still holds one.
    /// </summary>
    private SuspensionHeightAdjustable? frontSuspensionDistAdjustable;
    private SuspensionHeightAdjustable? rearSuspensionDistAdjustable;
    private ChassisMountAdjustable? chassisOrientationAdjustable;

    public ChassisData() { }

    /// <summary>
    /// The base constructor has to store the info first, because the heights and the default
    /// orientation are read from it. Link rod colours are left as the new swatch has them.
    /// </summary>
    public ChassisData(ChassisInfo info)
        : base(info)
    {
        FrontSuspensionDistance = RearSuspensionDistance = info.DefaultSuspensionDistance;
        SetChassisOrientation(DefaultOrientation);
        for (int chanel = 0; chanel < ChannelCount; chanel++)
            SetColor(chanel, defaultChassisColor, defaultWheelPosition);
    }

    [Saved]
    public ColorSwatch Colors { get; set; } = new(ChannelCount);

    [Saved]
    public ColorSwatch LinkRodColors { get; set; } = new(ChannelCount);

    /// <summary>Where each of <see cref="Colors"/> was picked on the colour wheel.</summary>
    [Saved]
    public Vector2[] WheelPositions { get; set; } = new Vector2[ChannelCount];

    /// <summary>In metres.</summary>
    [Saved]
    public float FrontSuspensionDistance { get; set; }

    [Saved]
    public float RearSuspensionDistance { get; set; }

    [Saved]
    public ChassisType ChassisOrientation { get; set; }

    public new ChassisInfo Info => (ChassisInfo)base.Info;
    public SuspensionHeightAdjustable FrontSuspensionDistAdjustable =>
        frontSuspensionDistAdjustable ??= new(this, new("front_suspension_distance"));
    public SuspensionHeightAdjustable RearSuspensionDistAdjustable =>
        rearSuspensionDistAdjustable ??= new(this, new("rear_suspension_distance"));
    public ChassisMountAdjustable ChassisOrientationAdjustable => chassisOrientationAdjustable ??= new(this);
    /// <summary>
    /// Front wins when the chassis takes the engine at both ends.
    /// </summary>
    public ChassisType DefaultOrientation =>
        Info.Compatibility.FastCheckFlag(Compatibility.FrontMount) ? ChassisType.Front : ChassisType.Rear;

    int IChanelColorable.Channels => Colors.Count;
    bool IColorable.CanColor => true;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.BodyCollisionWearFactor => 0.5f;

    ChassisType ChassisMountAdjustable.ITarget.Value
    {
        get => ChassisOrientation;
        set => ChassisOrientation = value;
    }

    ChassisType ChassisMountAdjustable.ITarget.DefaultOrientation => DefaultOrientation;

    public Color GetColor(int chanel) => Colors[chanel];

    public Vector2 GetMarkerPosition(int chanel) => WheelPositions[chanel];

    /// <summary>
    /// Sets the colour and its marker together, so that the colour wheel shows the spot that
    /// belongs to the colour.
    /// </summary>
    public void SetColor(int chanel, Color color, Vector2 markerPosition) =>
        (Colors[chanel], WheelPositions[chanel]) = (color, markerPosition);

    public void SetLinkRodColor(int chanel, Color color) => LinkRodColors[chanel] = color;

    /// <summary>Leaves the engine where it is when the chassis has no place for it there.</summary>
    public void SetChassisOrientation(ChassisType value)
    {
        // Without an info there is nothing to check against, so the value is accepted. With one,
        // the matching mount flag decides, and a value outside the enum is refused.
        bool isAllowed =
            base.Info is null
            || value switch
            {
                ChassisType.Front => Info.Compatibility.FastCheckFlag(Compatibility.FrontMount),
                ChassisType.Rear => Info.Compatibility.FastCheckFlag(Compatibility.RearMount),
                _ => false,
            };
        if (isAllowed)
            ChassisOrientation = value;
    }

    /// <summary>Sets it up like the chassis that it may replace.</summary>
    public void SetupAdjustables(ChassisType mountOrientation, float frontSuspensionHeight, float rearSuspensionHeight)
    {
        // The orientation may be refused, but the heights are stored as given; GetValue brings
        // them into this chassis's range when they are read.
        SetChassisOrientation(mountOrientation);
        (FrontSuspensionDistance, RearSuspensionDistance) = (frontSuspensionHeight, rearSuspensionHeight);
    }

    public override IEnumerable<IAdjustable> GetAdjustables()
    {
        // The choice of engine position is offered only if the check for the two mount flags
        // together passes; the heights are always offered.
        if (Info.Compatibility.FastCheckFlag(Compatibility.FrontMount | Compatibility.RearMount))
            yield return ChassisOrientationAdjustable;
        yield return FrontSuspensionDistAdjustable;
        yield return RearSuspensionDistAdjustable;
    }

    public override PartData Duplicate()
    {
        var copy = (ChassisData)base.Duplicate();
        // Adjustables are built for one particular part. Dropping them makes the copy create its
        // own, so that moving its sliders doesn't change the original.
        copy.frontSuspensionDistAdjustable = copy.rearSuspensionDistAdjustable = null;
        copy.chassisOrientationAdjustable = null;
        // Separate swatches and a separate array let the copy be repainted without recolouring the
        // original. Vector2 is a value type, so Clone copies the positions themselves.
        copy.Colors = new ColorSwatch(Colors);
        copy.LinkRodColors = new ColorSwatch(LinkRodColors);
        copy.WheelPositions = (Vector2[])WheelPositions.Clone();
        return copy;
    }

    public override void PostProcessClone(PartData originalData)
    {
        base.PostProcessClone(originalData);
        // Any other kind of part has nothing more to hand over, and this chassis keeps its own
        // settings.
        if (originalData is not ChassisData original)
            return;
        // Goes through the orientation check, because this chassis may lack the mount that the
        // original used; it then keeps its present orientation.
        SetupAdjustables(
            original.ChassisOrientation,
            original.FrontSuspensionDistance,
            original.RearSuspensionDistance
        );
        Colors = new ColorSwatch(original.Colors);
        LinkRodColors = new ColorSwatch(original.LinkRodColors);
        // Fills the existing array, which must be at least as long as the original's, or CopyTo
        // throws.
        original.WheelPositions.CopyTo(WheelPositions, 0);
    }

    /// <summary>
    /// The limits apply on reading and leave the stored height alone. With a range of 0.3 to 0.6, a
    /// stored 0.8 is given as 0.6. An adjustable of another part makes IsFront throw.
    /// </summary>
    float AdjustableFloat.ITarget.GetValue(AdjustableFloat adjustable) =>
        Math.Clamp(
            IsFront(adjustable) ? FrontSuspensionDistance : RearSuspensionDistance,
            Info.MinSuspensionDistance,
            Info.MaxSuspensionDistance
        );

    /// <summary>
    /// Stores the value unclamped, and does nothing for an adjustable that matches neither field,
    /// unlike GetValue, which throws.
    /// </summary>
    void AdjustableFloat.ITarget.SetValue(float value, AdjustableFloat adjustable)
    {
        if (adjustable == frontSuspensionDistAdjustable)
            FrontSuspensionDistance = value;
        else if (adjustable == rearSuspensionDistAdjustable)
            RearSuspensionDistance = value;
    }

    float AdjustableFloat.ITarget.GetDefault(AdjustableFloat adjustable) => Info.DefaultSuspensionDistance;

    float AdjustableFloat.ITarget.GetMin(AdjustableFloat adjustable) => Info.MinSuspensionDistance;

    float AdjustableFloat.ITarget.GetMax(AdjustableFloat adjustable) => Info.MaxSuspensionDistance;

    float AdjustableFloat.ITarget.GetIncrement(AdjustableFloat adjustable) => Info.SuspensionDistanceIncrement;

    /// <summary>
    /// The heights are stored on the chassis, but the parts they affect are the suspensions.
    /// </summary>
    Type AdjustableFloat.ITarget.GetAffectedPartType(AdjustableFloat adjustable) =>
        IsFront(adjustable) ? typeof(SuspensionFrontData) : typeof(SuspensionRearData);

    /// <summary>
    /// Compares with the fields, not the properties, so that asking doesn't create an adjustable.
    /// </summary>
    private bool IsFront(AdjustableFloat adjustable)
    {
        if (adjustable == frontSuspensionDistAdjustable)
            return true;
        return adjustable == rearSuspensionDistAdjustable
            ? false
            : throw new InvalidOperationException("Argument adjustable does not belong to this part.");
    }
}
