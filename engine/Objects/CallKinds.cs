/*
 * Flags that ComponentType sets for a type and CallPasses tests. Each name except None, with "On"
 * before it, must match a Component method, or the lookup finds no override and the flag stays
 * unset.
 */
using System;

namespace EngineLayer;

/// <summary>The calls that a component type overrides.</summary>
[Flags]
internal enum CallKinds
{
    None = 0,
    Started = 1 << 0,
    InputTick = 1 << 1,
    Step = 1 << 2,
    Frame = 1 << 3,
    LateFrame = 1 << 4,
    ContactBegin = 1 << 5,
    ContactStay = 1 << 6,
    ContactEnd = 1 << 7,
    TriggerBegin = 1 << 8,
    TriggerEnd = 1 << 9,
    JointTorn = 1 << 10,
    ParentChanged = 1 << 11,
    RectChanged = 1 << 12,
    Seen = 1 << 13,
    Unseen = 1 << 14,
    BeforeDrawn = 1 << 15,
    CameraImage = 1 << 16,
    CameraDone = 1 << 17,
    AppFocus = 1 << 18,
    AppPause = 1 << 19,
    AppQuit = 1 << 20,
    DevDraw = 1 << 21,
}
