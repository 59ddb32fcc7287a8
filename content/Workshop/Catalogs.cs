using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content;

/// <summary>Finds what the content has to offer, so that nobody has to keep a list.</summary>
public static class Catalogs
{
    /// <summary>A step of the start. Tests that need the game's templates call it too.</summary>
    public static void RegisterAll()
    {
        foreach (var catalog in MakeAll<IContentCatalog>()) catalog.Register();
    }

    /// <summary>One object of each class of a kind, in a fixed order.</summary>
    internal static IEnumerable<T> MakeAll<T>() => typeof(Catalogs).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(T)) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null)
        .OrderBy(type => type.FullName, StringComparer.Ordinal)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
