using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>Writes #pragma lines at the head of source files, in place of existing ones.</summary>
public static partial class PragmaWriter
{
    private const string SourceExtension = ".cs";

    public enum PragmaTypes
    {
        WarningDisable,
        WarningEnable,
        Checksum,
        Strict,
    }

    [GeneratedRegex(@"^[\s\t\n]*(#pragma.*\n)+(\n)?")]
    private static partial Regex OldBlock { get; }

    /// <summary>Each pragma goes into the files that match the wildcard at its index.</summary>
    /// <param name="root">The folder that the wildcards start from; that of the game's data when none is given.</param>
    public static void WritePragmas(string[] pragmas, string[] wildcards, string? root = null)
    {
        if (pragmas.Length != wildcards.Length)
            throw new ArgumentMismatchException(
                $"WritePragmas() array lengths were different (pragmas: {pragmas.Length} wildcards {wildcards.Length}"
            );
        var files = pragmas
            .Zip(wildcards)
            .SelectMany(pair =>
                GetAllMatchingPaths(root ?? Application.dataPath, pair.Second)
                    .Select(path => (Path: path, Line: "#pragma " + pair.First))
            )
            .ToLookup(entry => entry.Path, entry => entry.Line);
        foreach (var lines in files)
        {
            try
            {
                string code = OldBlock.Replace(File.ReadAllText(lines.Key), "");
                File.WriteAllText(lines.Key, $"{string.Join('\n', lines)}\n\n{code}", Encoding.UTF8);
            }
            catch (Exception error) when (Disk.IsFailure(error))
            {
                EngineLog.Error($"Unable to read or write to file {lines.Key}, Skipping file...");
            }
        }
        EngineLog.Log($"Finished writing #pragmas. Affected {files.Count} files");
    }

    private static IEnumerable<string> GetAllMatchingPaths(string root, string wildcard) =>
        Directory
            .EnumerateFiles(root, "*" + SourceExtension, SearchOption.AllDirectories)
            .Where(path => path[root.Length..].MatchesPath(wildcard));
}
