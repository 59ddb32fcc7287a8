/*
 * Gathers the lamps that matter to a view and shares them out among objects. Fill empties the
 * table, filters the scene's lights and lets Insert keep them sorted by falling strength; an index
 * means the same lamp in the three arrays and in frame.Lamps. Choose and LampShadow read that
 * order, so Fill has to run before them for each view.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>The lamps that shine into a view, and which of them reach an object.</summary>
internal static class LampTable
{
    public const int MostForOneObject = 8;

    /// <summary>
    /// Only the first Count entries are valid, as Fill resets the count without clearing the
    /// arrays.
    /// </summary>
    private static readonly SceneLight[] lamps = new SceneLight[FrameBlock.MostLamps];
    private static readonly Vector4[] places = new Vector4[FrameBlock.MostLamps]; // w: range
    private static readonly float[] strengths = new float[FrameBlock.MostLamps];

    public static int Count { get; private set; }

    /// <summary>
    /// The shader features that lamps require: the same throughout a place, or turning the camera would call for new
    /// programs.
    /// </summary>
    public static int Features { get; private set; }

    public static SceneLight Lamp(int number) => lamps[number];

    /// <summary>
    /// Looks at the whole scene's lights, not just those in view. A floodlight doesn't count at
    /// quality step 0, where Fill drops it.
    /// </summary>
    public static void FindFeatures()
    {
        bool throwsShadows = false;
        if (Quality.Shadows != ShadowKind.Off)
            foreach (var light in DrawnObjects.Lights)
                throwsShadows |=
                    light.Kind != LightKind.Sun && light.CastsShadows && !(light.IsFloodlight && Quality.Step == 0);
        Features = throwsShadows ? ShaderFeatures.HasLamps | ShaderFeatures.HasLampShadows : ShaderFeatures.HasLamps;
    }

    /// <summary>Takes the lamps whose light the view can see, the strongest and forced ones first.</summary>
    public static void Fill(View view, int layerMask, ref FrameBlock frame)
    {
        Count = 0;
        FindFeatures();
        var all = DrawnObjects.Lights;
        for (int i = 0; i < all.Count; i++)
        {
            var lamp = all[i];
            if (
                lamp.Kind == LightKind.Sun
                || (lamp.LayerMask & layerMask) == 0
                || lamp.Intensity <= 0f
                || lamp.Range <= 0f
                || lamp.IsFloodlight && Quality.Step == 0
            )
                continue;
            Vector3 position = lamp.Placement.Position;
            // The box surrounds the lamp whatever its kind, so a spot light that points away from
            // the view can still be kept.
            if (!view.Sees(new Bounds(position, new Vector3(lamp.Range * 2f))))
                continue;
            // An intensity of 2 and a range of 20 give 40 / (10 + 30) = 1 from 30 metres away and
            // 4 at the lamp itself. The 10 keeps the divisor above zero.
            float strength = lamp.IsForced
                ? float.MaxValue
                : lamp.Intensity * lamp.Range / (10f + Vector3.Distance(position, view.Position));
            Insert(lamp, new Vector4(position, lamp.Range), strength);
        }
        for (int i = 0; i < Count; i++)
        {
            var lamp = lamps[i];
            // The cosine of half the cone: 50 degrees give cos 25°, about 0.91. A point light gets
            // -1, the cosine of 180 degrees, which takes in all directions.
            float cone =
                lamp.Kind == LightKind.Spot ? MathF.Cos(lamp.SpotAngle * 0.5f * Numbers.DegreesToRadians) : -1f;
            // The division relies on the filter above having dropped ranges of zero. The -1 beside
            // the light means no shadow, until LampShadow.Draw puts the number of a quarter there.
            frame.Lamps[i] = new FrameBlock.Lamp
            {
                Position = new Vector4(lamp.Placement.Position, 1f / lamp.Range),
                Light = new Vector4(lamp.Light, -1f),
                Direction = new Vector4(lamp.Placement.Forward, cone),
            };
        }
    }

    /// <summary>
    /// Picks up to eight lamps that reach the object and returns how many. Their numbers take up a byte each.
    /// </summary>
    public static int Choose(MeshRenderer renderer, out int first, out int second)
    {
        (first, second) = (0, 0);
        renderer.TryGetMesh(out _, out var bounds);
        int layer = 1 << renderer.SceneObject.Layer,
            chosen = 0;
        // The table is sorted, so stopping at the limit leaves out the weakest lamps.
        for (int i = 0; i < Count && chosen < MostForOneObject; i++)
        {
            if ((lamps[i].LayerMask & layer) == 0)
                continue;
            var place = new Vector3(places[i].X, places[i].Y, places[i].Z);
            if (Vector3.DistanceSquared(bounds.ClosestPoint(place), place) > places[i].W * places[i].W)
                continue;
            // Lamps 3 and 7 give 3 + 7 * 256 = 1795 in first; a fifth lamp starts at the lowest
            // byte of second. Unused bytes are 0, like lamp 0, so only the returned count tells
            // them apart.
            if (chosen < 4)
                first |= i << chosen * 8;
            else
                second |= i << (chosen - 4) * 8;
            chosen++;
        }
        return chosen;
    }

    private static void Insert(SceneLight lamp, Vector4 place, float strength)
    {
        int at = Count;
        // Equal strengths keep their order of arrival, as forced lamps do among themselves.
        while (at > 0 && strengths[at - 1] < strength)
            at--;
        if (at == lamps.Length)
            return;
        // In a full table the last entry is overwritten: with four places, all taken, inserting at
        // 1 moves only two entries.
        int moved = Math.Min(Count, lamps.Length - 1) - at;
        Array.Copy(lamps, at, lamps, at + 1, moved);
        Array.Copy(places, at, places, at + 1, moved);
        Array.Copy(strengths, at, strengths, at + 1, moved);
        lamps[at] = lamp;
        places[at] = place;
        strengths[at] = strength;
        Count = Math.Min(Count + 1, lamps.Length);
    }
}
