using System;
using System.Globalization;
using JUXFramework;

namespace FOZ;

/// <summary>The figures of one part, as a line of a designer's table gives them.</summary>
public class PartInfoUpdateTemplate(Row row)
{
    public string Name { get; } = row["Part Name"];
    public string PrefabPath { get; } = row["Prefab Path"];
    public int UpgradeStage { get; } = Number(row["Upgrade Stage"]);
    public int Price { get; } = Number(row["Price"]);
    public int Power { get; } = Number(row["Power"]);
    public int Grip { get; } = Number(row["Grip"]);

    public static T ParseEnum<T>(string text)
        where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    private static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}
