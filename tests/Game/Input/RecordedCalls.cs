/*
 * Keeps one list of calls, each with a short name and a vector, in the order they came. The
 * interface methods add to it through Note; a test reads it with Take, which also empties it, or
 * with Sum, which leaves it as it is. Some names are shared by calls from different controllers,
 * so a test that runs several of them on one recorder gets their values added together.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>Stands in for whatever a controller acts on, and records the calls.</summary>
internal sealed class RecordedCalls
    : DecalController.IDecalTarget,
        CameraController.ICameraTarget,
        PaintColorWheelController.IPaintTarget,
        EventController.IEventTarget,
        DeviceManager.IListener
{
    /// <summary>
    /// The entries are value tuples stored in the list's own array, so adding one allocates nothing
    /// until the array is full.
    /// </summary>
    private readonly List<(string Name, Vector2 Value)> calls = new(10_000); // room enough to measure garbage

    /// <summary>Returns the names of all calls so far, and forgets these.</summary>
    public string Take()
    {
        string names = string.Join(" ", calls.Select(call => call.Name));
        calls.Clear();
        return names;
    }

    /// <summary>The sum of the values of all calls of a name.</summary>
    public Vector2 Sum(string name) =>
        calls.Where(call => call.Name == name).Aggregate(Vector2.Zero, (sum, call) => sum + call.Value);

    public void MoveDecal(Vector2 delta) => Note("move", delta);

    /// <summary>
    /// Single numbers go into X, with Y left at zero.
    /// </summary>
    public void RotateDecal(float delta) => Note("turn", new(delta, 0f));

    public void RotateDecal(Vector2 delta, Vector2 currentPointerPosition) => Note("turn by drag", delta);

    public void RotateDecal(Vector2 delta) => Note("turn", delta);

    public void ScaleDecal(Vector2 delta, Vector2 currentPointerPosition, bool inProgress) =>
        Note("scale by drag", delta);

    public void ScaleDecal(float delta) => Note("scale", new(delta, 0f));

    /// <summary>
    /// Not recorded, so a change of device class never turns up among the names from Take.
    /// </summary>
    public void ChangeInputDevice(InputDeviceClass deviceClass) { }

    public void MoveCamera(Vector2 position) => Note("camera", position);

    public void ZoomCamera(float distance) => Note("zoom", new(distance, 0f));

    public void OnMove(Vector2 delta) => Note("move", delta);

    public void OnAltMove(Vector2 delta) => Note("other", delta);

    public void Pause() => Note("pause", default);

    public void SwitchCameras() => Note("cameras", default);

    public void TakeScreenshot() => Note("screenshot", default);

    public void OnActiveDeviceLost(InputDevice device) => Note("lost", default);

    public void OnLostDeviceFound(InputDevice device) => Note("found", default);

    /// <summary>
    /// Records the device's own name, so tests that compare the whole list empty it after the first
    /// use of a device.
    /// </summary>
    public void OnActiveDeviceChanged(InputDevice device) => Note(device.Name, default);

    private void Note(string name, Vector2 value) => calls.Add((name, value));
}
