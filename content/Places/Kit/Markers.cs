/*
 * Creates named scene objects under a parent and fits them with a light, a collider or an effect
 * volume. The other methods go through Add, which fixes how position and heading are read, and
 * then put their component on the object it made.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Places;

/// <summary>
/// Adds the invisible things of a place: points, lights, floors and effects. All are placed in their parent's space.
/// </summary>
internal static class Markers
{
    public static Placement Add(Placement parent, string name, Vector3 position = default, float heading = 0f)
    {
        Placement marker = new SceneObject(name).Placement;
        // The parent comes first because the position and rotation set next are read in its space.
        marker.SetParent(parent, keepWorldPlacement: false);
        marker.LocalPosition = position;
        marker.LocalRotation = Rotations.Euler(0f, heading, 0f);
        return marker;
    }

    /// <summary>
    /// Both points are in the parent's space, and the aim is not an offset from the position. They
    /// must differ, or there is no direction to look in.
    /// </summary>
    public static Placement View(Placement parent, string name, Vector3 position, Vector3 aim)
    {
        Placement marker = Add(parent, name, position);
        marker.LocalRotation = Rotations.Look(aim - position, Vector3.UnitY);
        return marker;
    }

    /// <summary>
    /// Height and heading are angles, not a place: 62 tilts the light steeply down. The sun itself
    /// stays at the parent's origin.
    /// </summary>
    public static void Sun(Placement parent, float height, float heading, uint color, float intensity)
    {
        var sun = Add(parent, "Sun").SceneObject.AddComponent<SceneLight>();
        sun.Kind = LightKind.Sun;
        sun.CastsShadows = true;
        sun.Color = Color.Hex(color);
        sun.Intensity = intensity;
        sun.Placement.LocalRotation = Rotations.Euler(height, heading, 0f);
    }

    public static void Lamp(Placement parent, Vector3 position, uint color, float intensity, float range)
    {
        var lamp = Add(parent, "Lamp", position).SceneObject.AddComponent<SceneLight>();
        lamp.Color = Color.Hex(color);
        lamp.Intensity = intensity;
        lamp.Range = range;
    }

    /// <param name="middle">The middle of its upper side.</param>
    public static void Floor(Placement parent, Vector3 middle, float width, float length)
    {
        // The box is 1 thick round its centre, so lowering it by 0.5 brings its upper side level
        // with the given middle.
        SceneObject floor = Add(parent, "Floor", middle - Vector3.UnitY * 0.5f).SceneObject;
        floor.Layer = LayerTable.Garage;
        floor.AddComponent<BoxCollider>().Size = new Vector3(width, 1f, length);
    }

    /// <summary>
    /// Adds effects that only reach round their own place, since garage and yard are loaded together.
    /// </summary>
    public static PostVolume Effects(Placement parent, string profile)
    {
        SceneObject holder = Add(parent, "Effects").SceneObject;
        holder.Layer = LayerTable.PostProcessVolume;
        var volume = holder.AddComponent<PostVolume>();
        // Bounded by the size below: a cube of 300 reaches 150 each way from the parent, so places
        // loaded together must lie further apart than that.
        volume.IsGlobal = false;
        volume.Size = new Vector3(300f);
        volume.SharedProfile = PlacePlan.Load<EffectProfile>(profile);
        return volume;
    }
}
