using System;
using FOZ.Content.Models;

namespace FOZ.Content.Places;

/// <summary>A tool that can be bought for the garage. Its model stands round the origin and faces along -z.</summary>
public sealed record GarageTool(string Name, GarageUpgrades Use, GarageUpgradeLevel Level, Func<ModelKit, Shape> Model)
{
    public const string Folder = "Garage/Tools/";

    public string Path => Folder + Name;
}
