/*
 * Paints the sky into a cube texture and estimates the light that sky and ground give off. Refresh
 * compares the current settings and sun with the Look drawn last, and repaints only if they
 * differ, the cube is unusable or its size has changed. It has to run before Cube is read, since
 * it creates the texture. PlaceReflection compares Version to learn that its own picture is out of
 * date.
 */
using System.Numerics;

namespace EngineLayer;

/// <summary>The sky of the present surroundings, drawn once into a cube and again whenever they change.</summary>
internal static class SkyPicture
{
    private const int PlainSize = 512,
        FineSize = 768;

    private static readonly Material painter = new("Hidden/Sky");
    private static CubeTexture? cube;
    private static Look drawn;

    public static CubeTexture Cube => cube!;

    /// <summary>Increases whenever the sky is redrawn.</summary>
    public static int Version { get; private set; }

    public static void Refresh(Vector3 toSun, Vector3 sunLight)
    {
        var look = new Look(
            Surroundings.SkyHigh,
            Surroundings.SkyLow,
            Surroundings.Ground,
            Surroundings.Cloud,
            Surroundings.CloudCover,
            Surroundings.CloudBanks,
            Surroundings.SkyIntensity,
            toSun,
            sunLight
        );
        int size = Quality.Step > 0 ? FineSize : PlainSize;
        // Records compare by value, so even a slight turn of the sun repaints all sides.
        if (cube is { IsUsable: true } && look == drawn && cube.Size == size)
            return;
        drawn = look;
        Version++;
        // This also holds when there is no cube, and Release then does nothing of note.
        if (cube?.Size != size)
            Release();
        if (cube is not { IsUsable: true })
            cube = new CubeTexture(size, hasDepth: false);

        float strength = Surroundings.SkyIntensity;
        var values = painter.Values;
        values.SetVector("_SkyHigh", Surroundings.SkyHigh.Linear * strength);
        values.SetVector("_SkyLow", Surroundings.SkyLow.Linear * strength);
        values.SetVector("_Ground", new Vector4(GroundLight(toSun, sunLight), 1f));
        // The strength scales the fourth component too, but the next line replaces that with the
        // cloud cover.
        Vector4 cloud = Surroundings.Cloud.Linear * strength;
        values.SetVector("_Cloud", cloud with { W = Surroundings.CloudCover });
        values.SetFloat("_Banks", Surroundings.CloudBanks);
        values.SetVector("_SunDirection", new Vector4(toSun, 0f));
        values.SetVector("_SunLight", new Vector4(sunLight, 0f));
        for (int side = 0; side < 6; side++)
        {
            var (right, up, forward) = CubeTexture.Sides[side];
            values.SetVector("_Right", new Vector4(right, 0f));
            values.SetVector("_Up", new Vector4(up, 0f));
            values.SetVector("_Forward", new Vector4(forward, 0f));
            cube.BeginSide(side);
            Drawing.FullScreen(painter);
        }
        cube.MakeLevels();
    }

    /// <summary>The light that sunlit ground reflects.</summary>
    public static Vector3 GroundLight(Vector3 toSun, Vector3 sunLight)
    {
        // For a direction of length one, Y is the share of sunlight that level ground receives:
        // 0.5 with the sun 30 degrees up. Below the horizon it is held at 0, leaving only the
        // sky's light.
        Vector3 received = sunLight * System.MathF.Max(toSun.Y, 0f) + SkyLight();
        return Surroundings.LinearOf(Surroundings.Ground) * received;
    }

    /// <summary>The whole sky's light on a level surface.</summary>
    public static Vector3 SkyLight()
    {
        Vector3 open =
            Surroundings.LinearOf(Surroundings.SkyHigh) * 0.6f + Surroundings.LinearOf(Surroundings.SkyLow) * 0.4f;
        // A cover of 0.4 blends in 0.4 * 0.4 = 0.16 of the cloud colour, and full cover 0.4.
        return Vectors.LerpFree(open, Surroundings.LinearOf(Surroundings.Cloud), Surroundings.CloudCover * 0.4f)
            * Surroundings.SkyIntensity;
    }

    /// <summary>
    /// The next Refresh finds no cube, so it paints again and raises Version even if the
    /// surroundings are the same.
    /// </summary>
    public static void Release()
    {
        cube?.Dispose();
        cube = null;
    }

    /// <summary>
    /// What the sky was painted from. A new setting that the painter uses must be added here too,
    /// or changing it alone won't cause a repaint.
    /// </summary>
    private readonly record struct Look(
        Color SkyHigh,
        Color SkyLow,
        Color Ground,
        Color Cloud,
        float Cover,
        float Banks,
        float Intensity,
        Vector3 ToSun,
        Vector3 SunLight
    );
}
