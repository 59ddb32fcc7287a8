using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace FOZ.Content.Records;

/// <summary>Gives the parts of one kind what they share.</summary>
internal static class PartTable
{
    /// <summary>All paths of part models begin with this; the package takes no partial ones.</summary>
    public const string Models = "Assets/Parts/";

    /// <summary>
    /// Fills in whatever a part doesn't say itself: key, model, place in lists, and where it is mounted.
    /// </summary>
    /// <param name="kind">The kind of the parts, which with the id also forms the name of the model.</param>
    /// <param name="needs">The part hangs on any one of these.</param>
    /// <param name="offers">Other parts hang on these.</param>
    public static IEnumerable<Info> Of<T>(string kind, MountPoint needs, MountPoint offers, params T[] parts)
        where T : PartInfo
    {
        foreach (var (place, part) in parts.Index())
        {
            part.Order = place; // not the id, since code and old saves rely on some ids
            if (part.Key.Length == 0)
                part.Key = string.Create(CultureInfo.InvariantCulture, $"{kind.ToLowerInvariant()}_{part.Id:00}");
            if (part.Source.Length == 0)
                part.Source = Models + kind + part.Id.ToString("00", CultureInfo.InvariantCulture);
            if (part.RequiredMount == MountPoint.None)
                part.RequiredMount = needs;
            if (part.ProvidedMount == MountPoint.None)
                part.ProvidedMount = offers;
        }
        return parts;
    }

    /// <summary>Fills in the same for parts that have models of their own.</summary>
    public static IEnumerable<(T Part, TModel Model)> Of<T, TModel>(
        string kind,
        MountPoint needs,
        MountPoint offers,
        params (T Part, TModel Model)[] rows
    )
        where T : PartInfo
    {
        Of(kind, needs, offers, Array.ConvertAll(rows, row => row.Part));
        return rows;
    }
}
