namespace FOZ;

/// <summary>A wheel's own buttons answer like those of a pad.</summary>
public sealed class GearboxWheelController(bool enabled, GearboxController.IGearboxTarget target)
    : GearboxGamepadController(enabled, target);
