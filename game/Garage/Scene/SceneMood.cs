using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Sets sky, haze and ambient light whenever its scene becomes the active one. Garage and yard are loaded side by side, and there is
/// only one sky.
/// </summary>
public sealed class SceneMood : Component
{
    public Action? Apply { get; set; }

    protected override void OnEnabled()
    {
        SceneList.ActiveSceneChanged += OnActiveSceneChanged;
        OnActiveSceneChanged(SceneList.Active, SceneList.Active);
    }

    protected override void OnDisabled() => SceneList.ActiveSceneChanged -= OnActiveSceneChanged;

    private void OnActiveSceneChanged(Scene former, Scene active)
    {
        if (active == SceneObject.Scene) Apply?.Invoke();
    }
}
