/*
 * The properties read and write the public fields, so both show one value.
 */
namespace JUXFramework;

/// <summary>
/// Viscosity is 1 only through this constructor; default(HitData) leaves it 0.
/// </summary>
public struct HitData(float grip, float drag, float viscosity = 1f) : IHitData
{
    public float grip = grip,
        drag = drag,
        viscosity = viscosity;

    public float Grip
    {
        readonly get => grip;
        set => grip = value;
    }
    public float Drag
    {
        readonly get => drag;
        set => drag = value;
    }
    public float Viscosity
    {
        readonly get => viscosity;
        set => viscosity = value;
    }
}
