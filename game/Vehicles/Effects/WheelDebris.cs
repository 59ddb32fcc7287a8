using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What one wheel throws up as it slips, pushes and comes down. It reads the ground once a frame: dust and smoke are
/// the work of its <see cref="WheelDust"/>, and earth that of its <see cref="WheelRoost"/>. The haze behind a rolling
/// truck, and the mud that sticks to its body, come from the <see cref="WheelEffectsController"/>.
/// </summary>
public sealed class WheelDebris : Component
{
    private Wheel wheel = null!;
    private PushCollider waterFeeler = null!;
    private WheelDust dust = null!;
    private WheelRoost roost = null!;
    private float fall; // the speed with which it comes down, while it is in the air

    /// <param name="waterFeeler">Tells whether the wheel is in a pond, where it throws nothing up.</param>
    /// <param name="earth">The thrown earth of the whole truck.</param>
    internal static void AddTo(Wheel wheel, PushCollider waterFeeler, ThrownEarth earth)
    {
        var debris = wheel.SceneObject.AddComponent<WheelDebris>();
        debris.wheel = wheel;
        debris.waterFeeler = waterFeeler;
        debris.dust = new WheelDust(wheel, debris.Placement);
        debris.roost = new WheelRoost(wheel, earth);
    }

    protected override void OnLateFrame()
    {
        var ground = WheelGround.Under(wheel, waterFeeler);
        dust.Raise(ground);
        roost.TearOut(ground);
        if (!wheel.onGroundDown)
            fall = -wheel.wheelVelo.Y;
        else if (fall > 0f)
        {
            dust.ComeDown(ground, fall);
            roost.ComeDown(ground, fall);
            fall = 0f;
        }
    }
}
