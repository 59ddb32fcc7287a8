using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using GearMode = FOZ.TruckPhysicsController.GearMode;

namespace FOZ;

/// <summary>
/// The buttons on the screen during a run. They do nothing themselves: each writes into a binding of a controller, so
/// that a finger reaches the game the same way as a key.
/// </summary>
public class InGameControls : GameMenu<InGameControlsUI>, GearboxKeyboardController.IGearboxUITarget
{
    public const string AssetPath = "UI/InGameControls";

    private const float HintSeconds = 6f,
        SecondsUntilStranded = 1.2f;

    private readonly GearboxController.IGearboxTarget? gearboxTarget;
    private readonly LiveText respawnHelp;
    private bool hasPedals;
    private float strandedFor,
        wreckedFor;

    public InGameControls(
        ControlsSettings settings,
        EventTouchController.IEventTouchControllerListener? eventListener,
        VehicleTouchController.IEventTouchControllerListener? controlListener
    )
        : base(AssetPath)
    {
        respawnHelp = new LiveText(UI.respawnText, Localizer);
        if (eventListener is not null)
        {
            Bind(UI.cameraSwitch, eventListener.CameraSwitch);
            Bind(UI.pause, eventListener.Pause);
            Bind(UI.takeScreenshot, eventListener.TakeScreenshot);
        }
        if (controlListener is not null)
        {
            Bind(UI.respawn, controlListener.Respawn);
            Bind(UI.accel, controlListener.Accel);
            Bind(UI.brake, controlListener.Brake);
            if (controlListener is not VehicleTiltController)
                UI.leftRight.onValueChanged += axis => Steer(controlListener, axis);
        }
        SetSettings(settings);
        EnableGearbox(false);
    }

    /// <summary>Creates controls with switches for the gears and the differentials.</summary>
    public InGameControls(
        ControlsSettings settings,
        EventTouchController.IEventTouchControllerListener? eventListener,
        VehicleTouchController.IEventTouchControllerListener? controlListener,
        GearboxTouchController.IGearboxTouchControllerListener gearboxListener,
        GearboxController.IGearboxTarget gearboxTarget
    )
        : this(
            gearboxListener is null
                ? throw new ArgumentException("Cannot pass a null gearbox listener to this constructor")
                : settings,
            eventListener,
            controlListener
        )
    {
        this.gearboxTarget = gearboxTarget;
        (gearboxListener as GearboxKeyboardController)?.SetUITarget(this);
        Bind(UI.frontLock, gearboxListener.FrontLock);
        Bind(UI.rearLock, gearboxListener.RearLock);
        Bind(UI.fourWheelDrive, gearboxListener.FourWheelDrive);
        Bind(UI.low, gearboxListener.GearModeLow);
        Bind(UI.drive, gearboxListener.GearModeDrive);
        Bind(UI.high, gearboxListener.GearModeHigh);
        EnableGearbox(true);
        UI.drive.Toggle(true);
        UI.fourWheelDrive.Toggle(true);
    }

    public void SetSettings(ControlsSettings settings)
    {
        hasPedals = settings.ControlType is ControlType.Touch or ControlType.Tilt;
        UI.leftRight.SceneObject.SetActive(settings.ControlType == ControlType.Touch);
        UI.accel.SceneObject.SetActive(hasPedals);
        UI.brake.SceneObject.SetActive(hasPedals);
        UI.respawn.SceneObject.SetActive(hasPedals);
    }

    public void EnableGearbox(bool enabled) => UI.lockGroup.SceneObject.SetActive(enabled);

    public void EnableRespawnButton(bool enabled)
    {
        UI.respawn.Interactable = enabled;
        UI.respawn.GetComponent<UiGroup>()!.Alpha = (enabled ? UI.respawn.Tints.Normal : UI.respawn.Tints.Disabled).a;
    }

    /// <summary>
    /// Switches everything but the throttle off or on, for the time before the lights of a drag race.
    /// </summary>
    public void SetDragPreLightsMode(bool enabled)
    {
        UI.leftRight.interactable =
            UI.respawn.Interactable =
            UI.cameraSwitch.Interactable =
            UI.pause.Interactable =
            UI.brake.Interactable =
                !enabled;
        UI.lockGroup.Alpha = enabled ? 0.5f : 1f;
        UI.lockGroup.Interactable = !enabled;
    }

    /// <summary>Names the keys for a few seconds, for those who have no pedals on the screen.</summary>
    public void ShowDrivingHints()
    {
        if (hasPedals)
            return;
        UI.drivingHints.Alpha = 1f;
        UI.RunWithDelay(HintSeconds, () => UI.drivingHints.alphaTo(0.5f, 0f, Ease.Linear));
    }

    /// <summary>
    /// Must be called each frame. Once a truck has been stranded for a while, this shows the key that helps it.
    /// </summary>
    /// <param name="help">What the key would do; null while the truck can drive.</param>
    public void SuggestRespawn(LanguageKey? help)
    {
        strandedFor = help is not null && !hasPedals ? strandedFor + Clock.Delta : 0f;
        if (help is not null)
            respawnHelp.Show(help);
        UI.respawnHint.Alpha = (strandedFor - SecondsUntilStranded) * 4f;
    }

    /// <summary>
    /// Must be called each frame. For a wreck that goes nowhere, this shows the key to the pause menu, where the run
    /// can be ended.
    /// </summary>
    public void SuggestEnd(bool isWreck)
    {
        wreckedFor = isWreck && !hasPedals ? wreckedFor + Clock.Delta : 0f;
        UI.endHint.Alpha = (wreckedFor - SecondsUntilStranded) * 4f;
    }

    /// <summary>Says that a screenshot has been taken.</summary>
    public void Flash()
    {
        UI.flash.Alpha = 0.6f;
        UI.flash.alphaTo(0.3f, 0f, Ease.CubicOut);
    }

    public void UpdateState(bool fourWheelDrive, bool frontLock, bool rearLock, GearMode gearMode)
    {
        UI.rearLock.Toggle(rearLock);
        UI.frontLock.Toggle(frontLock);
        UI.fourWheelDrive.Toggle(fourWheelDrive);
        (
            gearboxTarget!.GearMode switch
            {
                GearMode.Low => UI.low,
                GearMode.High => UI.high,
                _ => UI.drive,
            }
        ).Toggle(true);
    }

    private static void Bind(ButtonExtended button, BindingSourceValue binding) =>
        button.onValueChanged += value => binding.Value = value;

    private static void Steer(VehicleTouchController.IEventTouchControllerListener controls, Vector2 axis) =>
        (controls.Left.Value, controls.Right.Value) = (axis.X < 0f ? 1f : 0f, axis.X > 0f ? 1f : 0f);
}
