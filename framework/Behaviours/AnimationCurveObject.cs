using EngineLayer;

namespace JUXFramework;

/// <summary>A curve as an asset, such as the profile of a rut in the mud.</summary>
public class AnimationCurveObject : DataAsset
{
    [Stored]
    private KeyCurve animationCurve = new(
        new CurveKey(0f, -1f, -0.03388872f, -0.03388872f),
        new CurveKey(1f, 1f, 0.07902076f, 0.07902076f),
        new CurveKey(2f, 0f, 0.07778361f, 0.07778361f)
    );

    public KeyCurve Curve => animationCurve;

    public AnimationCurveObject() { }

    public AnimationCurveObject(KeyCurve curve) => animationCurve = curve;
}
