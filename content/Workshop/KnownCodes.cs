/*
 * Gives each content task the hash of its code, from a JSON file while that fits the running
 * build, otherwise computed and stored for the next start. Of decides between the two by comparing
 * the build and the keys that Read returns. A file that is missing, unreadable or malformed counts
 * as no file, so it only costs time.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using EngineLayer;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ.Content;

/// <summary>
/// Keeps the code hashes of the game's own tasks beside the packages. Computing them would take a second of each start,
/// and they can't change without a new build.
/// </summary>
internal static class KnownCodes
{
    private const string FileName = "code.json";

    /// <summary>
    /// Joins the version ids of the modules that hold these types, so a different build of any of
    /// them makes the stored hashes invalid.
    /// </summary>
    private static string Build =>
        string.Join(
            ' ',
            new[] { typeof(KnownCodes), typeof(Info), typeof(StartUp), typeof(EngineObject) }.Select(type =>
                type.Module.ModuleVersionId
            )
        );

    public static Dictionary<ContentTask, string> Of(IReadOnlyList<ContentTask> tasks, string folder)
    {
        string file = IOPath.Combine(folder, FileName);
        // One task without an entry is enough to compute all hashes anew; entries of tasks that
        // are gone do no harm.
        if (Read(file) is { } known && known.Build == Build && tasks.All(task => known.Codes.ContainsKey(KeyOf(task))))
            return tasks.ToDictionary(task => task, task => known.Codes[KeyOf(task)]);

        var hash = new CodeHash();
        var codes = tasks.ToDictionary(task => task, hash.Of);
        string text = JsonConvert.SerializeObject(
            new Note(Build, codes.ToDictionary(pair => KeyOf(pair.Key), pair => pair.Value))
        );
        try
        {
            Folders.WriteWhole(file, Encoding.UTF8.GetBytes(text), survivesPowerCuts: false);
        }
        catch (Exception exception) when (Disk.IsFailure(exception)) { } // the next start takes a second longer
        return codes;
    }

    /// <summary>
    /// Must differ between tasks, since ToDictionary throws on a second equal key when the hashes
    /// are stored.
    /// </summary>
    private static string KeyOf(ContentTask task) => $"{task.Package}/{task.Name}";

    private static Note? Read(string file)
    {
        try
        {
            return File.Exists(file) ? JsonConvert.DeserializeObject<Note>(File.ReadAllText(file)) : null;
        }
        catch (Exception exception) when (Disk.IsFailure(exception) || exception is JsonException)
        {
            return null;
        }
    }

    private sealed record Note(string Build, Dictionary<string, string> Codes);
}
