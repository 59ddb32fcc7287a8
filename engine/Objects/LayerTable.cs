/*
 * Maps layer names to numbers and answers which pairs of layers touch. A constant's value is also
 * its index in the names array and its bit in a mask, so the constants and the array must change
 * together. MakeTouches builds the table of pairs once, when the class is initialized, and Touch
 * only reads it.
 */
using System;

namespace EngineLayer;

/// <summary>Names and numbers of the 32 layers, and which of them touch each other.</summary>
public static class LayerTable
{
    // Game code knows the numbers 10, 12, 17, 19 and 30.
    public const int Default = 0,
        IgnoreRaycast = 1,
        Water = 2,
        UI = 3,
        Vehicle = 4,
        Axle = 5,
        Underbody = 6,
        Rim = 7,
        Push = 8,
        Garage = 9,
        SmallProps = 10,
        Dynamic = 11,
        Piece = 12,
        Shadow = 13,
        Decals = 14,
        DecalProjection = 15,
        NoClip = 16,
        IgnoreSelf = 17,
        DestructableIgnoreAxle = 18,
        Destructable = 19,
        NoGround = 20,
        Vegetation = 21,
        Trees = 22,
        Sky = 23,
        ThirdPersonOnly = 24,
        PostProcessVolume = 25,
        MudSurface = 26,
        Guard = 27,
        T4m = 30;

    // 31 stays empty: an unknown name gives -1, and so bit 31.
    private static readonly string?[] names =
    [
        "Default",
        "Ignore Raycast",
        "Water",
        "UI",
        "Vehicle",
        "Axle",
        "Underbody",
        "Rim",
        "Push",
        "Garage",
        "SmallProps",
        "Dynamic",
        "Piece",
        "Shadow",
        "Decals",
        "DecalProjection",
        "NoClip",
        "IgnoreSelf",
        "DestructableIgnoreAxle",
        "Destructable",
        "NoGround",
        "Vegetation",
        "Trees",
        "Sky",
        "ThirdPersonOnly",
        "Post Process Volume",
        "Mud Surface",
        "Guard",
        null,
        null,
        "T4m",
        null,
    ];

    /// <summary>
    /// One int for each layer: bit b of entry a is set when layers a and b touch.
    /// </summary>
    private static readonly int[] touches = MakeTouches();

    /// <summary>
    /// All 32 bits set, so bit 31 of an unknown name is in it too.
    /// </summary>
    public const int AllLayers = -1;

    /// <summary>The layers that a ray meets by default.</summary>
    public const int DefaultRaycastMask = ~(1 << IgnoreRaycast);

    /// <summary>The number of a layer; -1 for an unknown name.</summary>
    public static int NumberOf(string name) => Array.IndexOf(names, name);

    /// <summary>The name of a layer; empty for one that isn't used.</summary>
    public static string NameOf(int layer) => names[layer] ?? "";

    /// <summary>
    /// Sets one bit for each layer: 10 and 12 give 1024 + 4096 = 5120. A shift uses only the low
    /// five bits of its count, so -1 sets bit 31. No layers give 0.
    /// </summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers)
            mask |= 1 << layer;
        return mask;
    }

    /// <summary>
    /// The shift binds tighter than the &amp;. The order of the two layers doesn't matter, since
    /// Set writes both directions.
    /// </summary>
    public static bool Touch(int layer, int other) => (touches[layer] & 1 << other) != 0;

    private static int[] MakeTouches()
    {
        // Starts with no pair touching, so a layer that no call below names, such as UI or Sky,
        // touches nothing.
        var table = new int[32];
        Set(
            Default,
            Default,
            Vehicle,
            Axle,
            Underbody,
            Rim,
            Garage,
            Dynamic,
            Piece,
            IgnoreSelf,
            DestructableIgnoreAxle,
            Destructable,
            NoGround,
            T4m
        );
        // These pairs don't depend on DefaultRaycastMask: the layer is left out of default rays,
        // yet touches vehicles.
        Set(IgnoreRaycast, Vehicle, Axle, Underbody, Rim, DestructableIgnoreAxle, Destructable, NoGround);
        Set(Water, Push);
        Set(
            Vehicle,
            Vehicle,
            Axle,
            Underbody,
            Rim,
            Garage,
            Dynamic,
            DestructableIgnoreAxle,
            Destructable,
            NoGround,
            T4m
        );
        // DestructableIgnoreAxle is missing here and in the call for Rim, while Vehicle and
        // Underbody do touch it.
        Set(Axle, Axle, Underbody, Rim, Garage, Dynamic, Destructable, NoGround, T4m);
        Set(Underbody, Underbody, Rim, Garage, Dynamic, DestructableIgnoreAxle, Destructable, NoGround, T4m);
        Set(Rim, Rim, Garage, Dynamic, Destructable, NoGround, T4m);
        // Garage doesn't name itself, so two objects on that layer don't touch. Its pairs with
        // Default and the vehicle layers come from the calls above.
        Set(Garage, Dynamic, Piece, IgnoreSelf, DestructableIgnoreAxle, Destructable);
        Set(Dynamic, Dynamic, Piece, DestructableIgnoreAxle, Destructable, NoGround, T4m);
        Set(Piece, DestructableIgnoreAxle, Destructable, T4m);
        Set(IgnoreSelf, T4m);
        Set(DestructableIgnoreAxle, DestructableIgnoreAxle, Destructable, NoGround, T4m);
        Set(Destructable, Destructable, NoGround, T4m);
        Set(NoGround, NoGround, Guard);
        Set(Guard, Guard); // a truck's belly, for other trucks only: it glides over all else
        Set(MudSurface, Dynamic, Piece, IgnoreSelf, DestructableIgnoreAxle, Destructable);
        return table;

        void Set(int layer, params ReadOnlySpan<int> others)
        {
            foreach (int other in others)
            {
                // Both rows are written, so a pair needs naming only once: Water with Push sets
                // bit 8 in row 2 and bit 2 in row 8.
                table[layer] |= 1 << other;
                table[other] |= 1 << layer;
            }
        }
    }
}
