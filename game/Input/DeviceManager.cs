/*
 * Follows the device in use through the events of Devices and tells the listener when it is lost,
 * found again or replaced. A loss empties activeDeviceGUID, fills lastDetachedDevice and starts a
 * coroutine that reports it at the end of the frame, which leaves time for a quick return to
 * cancel the report. Destroy has to be called in the end, because the event subscriptions keep
 * this object alive.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Notices when the device in use is unplugged, and when it comes back.</summary>
public sealed class DeviceManager
{
    private readonly IListener listener;
    private readonly Coroutiner coroutiner = new(nameof(DeviceManager), destroyOnLoad: false);
    private Guid activeDeviceGUID; // empty while the active device is missing
    /// <summary>
    /// Set from a loss until the device returns or another becomes active; null means that none is
    /// awaited.
    /// </summary>
    private InputDevice? lastDetachedDevice;
    private Routine? detachReportTask;
    private ulong detachTick;
    private bool destroyed;

    public DeviceManager(IListener listener)
    {
        this.listener = listener;
        // With no active device the id stays empty, as after a loss, but lastDetachedDevice is
        // null, so a first device is not reported as found.
        if (Devices.Active != Devices.None)
            activeDeviceGUID = Devices.Active.Id;
        Devices.ActiveDeviceChanged += OnActiveDeviceChanged;
        Devices.DeviceDetached += OnDeviceDetached;
        Devices.DeviceAttached += OnDeviceAttached;
    }

    public void Destroy()
    {
        if (destroyed)
            return;
        destroyed = true;
        Devices.ActiveDeviceChanged -= OnActiveDeviceChanged;
        Devices.DeviceDetached -= OnDeviceDetached;
        Devices.DeviceAttached -= OnDeviceAttached;
        coroutiner.StopAllCoroutines();
        coroutiner.Destroy();
    }

    private void OnActiveDeviceChanged(InputDevice device)
    {
        activeDeviceGUID = device.Id;
        // Another device has taken over, so the lost one is no longer awaited.
        lastDetachedDevice = null;
        listener.OnActiveDeviceChanged(device);
    }

    private void OnDeviceDetached(InputDevice device)
    {
        // Devices that are attached but not in use may go unnoticed.
        if (device.Id != activeDeviceGUID)
            return;
        activeDeviceGUID = Guid.Empty;
        lastDetachedDevice = device;
        detachTick = Devices.UpdateTick;
        detachReportTask = coroutiner.StartCoroutine(ReportLost(device));
    }

    // Some pads leave and come back at once when they change their mode: that is no loss.
    private IEnumerator ReportLost(InputDevice device)
    {
        yield return Wait.EndOfFrame;
        detachReportTask = null;
        listener.OnActiveDeviceLost(device);
    }

    private void OnDeviceAttached(InputDevice device)
    {
        if (lastDetachedDevice is not { } lost || activeDeviceGUID != Guid.Empty)
            return;
        // Compared by class and name rather than by id; the id of the returning device is adopted
        // below.
        if (device.DeviceClass != lost.DeviceClass || device.Name != lost.Name)
            return;
        // Lost at tick 500 and back at tick 500, the device only has its pending report stopped,
        // and the listener hears nothing. Back at tick 501 or later, it is announced as found.
        if (Devices.UpdateTick != detachTick)
            listener.OnLostDeviceFound(device);
        else if (detachReportTask is not null)
            coroutiner.StopCoroutine(detachReportTask);
        activeDeviceGUID = device.Id;
        lastDetachedDevice = null;
        detachReportTask = null;
    }

    public interface IListener
    {
        void OnActiveDeviceLost(InputDevice device);
        void OnLostDeviceFound(InputDevice device);
        void OnActiveDeviceChanged(InputDevice device);
    }
}
