using System;
using System.Collections;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Each way of colouring a decal has a shader of its own. They are made one in a frame while the player is still choosing, or each press of the
/// button would hold up the picture.
/// </summary>
internal static class DecalShaders
{
    private const float Speck = 0.0001f; // metres: too small to be seen

    public static IEnumerator Make(Placement truck)
    {
        DecalPainter.EnableAngleCutoff(orthographic: false);
        var picture = new Texture(1, 1, mipmaps: false);
        var projector = new DecalProjector("Decal Rehearsal") { Decal = picture, Scale = Speck };
        projector.Position = truck.Position + Vector3.UnitY * 10f;
        projector.Rotation = Rotations.Look(-Vector3.UnitY, Vector3.UnitZ);
        yield return null;
        projector.UVMask = picture; // what lies above a decal is known a moment after the decal has appeared
        foreach (var mode in Enum.GetValues<DecalProjectorColorMode>())
        {
            projector.ColorMode = mode;
            yield return null;
        }
        projector.Destroy();
        EngineObject.Destroy(picture);
    }
}
