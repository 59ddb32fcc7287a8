/*
 * Switches the radiator's animator on or off; a radiator that has none ignores the call.
 */
using EngineLayer;

namespace FOZ;

public class RadiatorEntity : EngineEntity
{
    [Stored]
    internal StateAnimator? animator;

    /// <summary>Lets the fans turn.</summary>
    public void EnableAnimation(bool isEnabled)
    {
        if (animator != null)
            animator.Enabled = isEnabled;
    }
}
