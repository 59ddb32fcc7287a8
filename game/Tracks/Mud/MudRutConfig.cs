using JUXFramework;

namespace FOZ;

/// <summary>The ruts that earlier trucks have left in the mud.</summary>
public sealed class MudRutConfig : Config
{
    /// <summary>Metres from one press to the next.</summary>
    public float DeformDistance = 0.2f;

    public int SubRutCount = 7;
    public RandomizedMudRutSettings PrimaryRutSettings = new();
    public RandomizedMudRutSettings[] SubRutSettings = [];
}
