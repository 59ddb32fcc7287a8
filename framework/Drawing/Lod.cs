using System.Globalization;

namespace JUXFramework;

public static class Lod
{
    /// <summary>The name of a template at a level of detail, 0 being the finest.</summary>
    public static string GetPrefabName(int lod, string basePrefabName) =>
        string.Create(CultureInfo.InvariantCulture, $"{basePrefabName}_LOD{lod}");
}
