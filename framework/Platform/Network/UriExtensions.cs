using System;
using System.Linq;

namespace JUXFramework;

public static class UriExtensions
{
    /// <summary>Adds segments with one slash before each; blank ones are skipped.</summary>
    public static Uri Append(this Uri uri, params string?[]? paths) =>
        paths is null or []
            ? uri
            : new Uri(
                paths
                    .Where(path => !string.IsNullOrWhiteSpace(path))
                    .Aggregate(uri.AbsoluteUri, (joined, path) => $"{joined.TrimEnd('/')}/{path!.TrimStart('/')}")
            );
}
