/*
 * Creates the scene object that carries the InputManager, turns its logging on for development
 * builds, and hands the object to SceneList.Keep.
 */
using EngineLayer;

namespace JUXFramework;

public static class InputManagerInitializer
{
    /// <summary>Runs once, before the first scene.</summary>
    public static void InitializeController()
    {
        EngineLog.Note("Getting the input devices ready.");
        var manager = new SceneObject("InputManager").AddComponent<InputManager>();
        manager.LogsDebugInfo = DeviceInfo.IsDevelopmentBuild;
        SceneList.Keep(manager.SceneObject);
    }
}
