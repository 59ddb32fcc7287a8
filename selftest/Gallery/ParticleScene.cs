/*
 * Sets the named particle templates in a row above the terrain of GroundScene and runs each
 * emitter three seconds ahead. LookFrom follows the base Build because that sets a camera position
 * too.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>All particle effects side by side, three seconds after they began.</summary>
public sealed class ParticleScene : GroundScene
{
    private static readonly string[] effects = ["Dust", "Smoke", "Flame", "Mud", "Spray", "Sparks", "Confetti"];

    protected override void Build()
    {
        base.Build();
        LookFrom(new Vector3(0f, 2.2f, -17f), new Vector3(0f, 1.6f, 0f));
        for (int i = 0; i < effects.Length; i++)
        {
            var effect = TemplateStore.Make("Particles/" + effects[i]);
            // The 3 is the middle index of seven names, giving -6.9 to 6.9; with another number of
            // names the row is no longer centred.
            float x = (i - 3) * 2.3f,
                z = -7.5f;
            effect.Placement.Position = new Vector3(x, HeightAt(x, z) + (effects[i] == "Confetti" ? 2.5f : 0.4f), z);
            effect.Placement.Rotation = Rotations.Euler(-90f, 0f, 0f); // upwards
            effect.GetComponent<ParticleEmitter>()!.Advance(3f);
        }
    }
}
