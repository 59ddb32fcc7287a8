/*
 * Sorts part classes by looking the type up in the lists of GarageConstants or in PartKinds, or by
 * testing for an interface.
 */
using System;
using System.Linq;

namespace FOZ;

/// <summary>Tells which kind of part a save record's class stands for.</summary>
public static class TruckTypeExtensions
{
    public static bool IsPartType(this Type type) => GarageConstants.AllParts.Contains(type);

    public static bool IsEnginePartType(this Type type) => GarageConstants.AllEngineParts.Contains(type);

    public static bool IsBodyPanelType(this Type type) => GarageConstants.AllBodyParts.Contains(type);

    public static bool IsChromePartType(this Type type) => GarageConstants.ChromeParts.Contains(type);

    /// <summary>
    /// A type that Find returns null for fails the pattern and gives false.
    /// </summary>
    public static bool IsPartOfAxleSystem(this Type type) => PartKinds.Find(type) is { Group: PartGroup.RunningGear };

    /// <summary>
    /// Tests only the interface, not whether the type is a listed part.
    /// </summary>
    public static bool IsOptionalPartType(this Type type) => type.IsAssignableTo(typeof(IOptional));
}
