using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

public static class SampleDecals
{
    /// <summary>
    /// A text decal, projected onto the truck's middle plane from the side, or straight down from above.
    /// </summary>
    /// <param name="from">The position to project from, relative to the decal anchor.</param>
    /// <param name="scale">Half its height, in metres.</param>
    public static DecalTextPlacement Text(
        string text,
        Vector3 from,
        float scale,
        Color color,
        bool isMirrored = false
    ) =>
        Aim(
            new DecalTextPlacement(text) { Color = color, ProjectorColorMode = DecalProjectorColorMode.Solid },
            from,
            scale,
            isMirrored
        );

    /// <summary>One of the game's pictures in its own colours, projected like a <see cref="Text"/>.</summary>
    public static DecalPlacement Picture(string name, Vector3 from, float scale, bool isMirrored = false) =>
        Aim(new DecalPlacement(Info.ByType<DecalInfo>().First(info => info.Name == name)), from, scale, isMirrored);

    private static T Aim<T>(T decal, Vector3 from, float scale, bool isMirrored)
        where T : DecalPlacement
    {
        Quaternion view = Rotations.Look(from.X == 0f ? -Vector3.UnitY : new Vector3(-from.X, 0f, 0f), Vector3.UnitY);
        decal.LocalCameraPosition = from;
        decal.LocalCameraRotation = view;
        decal.LocalProjectorRotation = view;
        decal.DecalScale = scale;
        decal.IsMirrored = isMirrored;
        return decal;
    }
}
