using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

public static class SampleDecals
{
    /// <summary>A text, thrown at the truck's middle plane from beside it, or straight down from above it.</summary>
    /// <param name="from">As the decal anchor sees it.</param>
    /// <param name="scale">Half its height, in metres.</param>
    public static DecalTextPlacement Text(string text, Vector3 from, float scale, Color color, bool isMirrored = false)
    {
        Quaternion view = Rotations.Look(from.X == 0f ? -Vector3.UnitY : new Vector3(-from.X, 0f, 0f), Vector3.UnitY);
        return new DecalTextPlacement(text)
        {
            LocalCameraPosition = from, LocalCameraRotation = view, LocalProjectorRotation = view,
            DecalScale = scale, Color = color, ProjectorColorMode = DecalProjectorColorMode.Solid, IsMirrored = isMirrored,
        };
    }
}
