using System.Numerics;
using EngineLayer;

namespace JUXFramework.Rendering;

/// <summary>Tells plants and flags where the wind blows: along the object's forward axis.</summary>
public class CustomWindZone : Component
{
    public float mainWind = 1f;

    protected override void OnStarted() => OnEnabled(); // only now has the code that added it set the strength

    protected override void OnEnabled() =>
        Shader.Globals.SetVector("_WindDirection", new Vector4(Placement.Forward * mainWind, 0f));
}
