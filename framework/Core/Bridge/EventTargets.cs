/*
 * Contracts that let any object receive chosen engine calls. The object is handed to the AddEvent
 * method of ZorvBehaviour that matches one of these interfaces; the relay component added there
 * keeps it as its target and calls the interface's one method when the engine calls the relay.
 * Implementing an interface alone therefore brings no calls.
 */
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

// Each interface stands for one engine call; ZorvBehaviour passes the calls on.

/// <summary>Marks all event targets.</summary>
public interface IZorvEventTarget;

public interface IStartTarget : IZorvEventTarget
{
    /// <summary>
    /// The relay awaits this task, but nothing holds back the target's other calls until it
    /// completes.
    /// </summary>
    Task Start();
}

public interface IUpdateTarget : IZorvEventTarget
{
    void Update();
}

public interface IFixedUpdateTarget : IZorvEventTarget
{
    void FixedUpdate();
}

public interface IOnGUITarget : IZorvEventTarget
{
    void OnGUI();
}

public interface ILateUpdateTarget : IZorvEventTarget
{
    void LateUpdate();
}

public interface IOnEnableTarget : IZorvEventTarget
{
    void OnEnable();
}

public interface IOnDisableTarget : IZorvEventTarget
{
    void OnDisable();
}

public interface IOnDestroyTarget : IZorvEventTarget
{
    void OnDestroy();
}

public interface IOnRenderImageTarget : IZorvEventTarget
{
    void OnRenderImage(RenderTexture source, RenderTexture destination);
}

public interface IOnDrawGizmosTarget : IZorvEventTarget
{
    void OnDrawGizmos();
}

public interface IOnApplicationPauseTarget : IZorvEventTarget
{
    void OnApplicationPause(bool paused);
}

public interface IOnApplicationQuitTarget : IZorvEventTarget
{
    void OnApplicationQuit();
}

public interface IOnApplicationFocusTarget : IZorvEventTarget
{
    void OnApplicationFocus(bool hasFocus);
}

public interface IOnPostRenderTarget : IZorvEventTarget
{
    void OnPostRender();
}

/// <summary>
/// ZorvBehaviour implements this, so it can be the target of each of its own relays.
/// </summary>
public interface IZorvEventsTarget
    : IStartTarget,
        IUpdateTarget,
        IFixedUpdateTarget,
        IOnGUITarget,
        ILateUpdateTarget,
        IOnEnableTarget,
        IOnDisableTarget,
        IOnDestroyTarget,
        IOnRenderImageTarget,
        IOnDrawGizmosTarget,
        IOnApplicationPauseTarget,
        IOnApplicationQuitTarget,
        IOnApplicationFocusTarget,
        IOnPostRenderTarget;
