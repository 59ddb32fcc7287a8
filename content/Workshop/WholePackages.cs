using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text;
using EngineLayer;
using Newtonsoft.Json;
using IOPath = System.IO.Path;

namespace FOZ.Content;

/// <summary>
/// Remembers which packages were found whole, by their length and the time of their last change, so that a start needn't read hundreds
/// of megabytes again. What goes bad on the disk later is still noticed when it is read.
/// </summary>
internal sealed class WholePackages(string folder)
{
    private const string FileName = "whole.json";

    private readonly string note = IOPath.Combine(folder, FileName);
    private Dictionary<string, string>? known;
    private bool isChanged;

    public bool Has(string file, Stream package)
    {
        known ??= Read();
        string name = IOPath.GetFileName(file);
        string stamp = string.Create(CultureInfo.InvariantCulture, $"{package.Length} {File.GetLastWriteTimeUtc(file).Ticks}");
        if (known.GetValueOrDefault(name) == stamp) return true;
        if (!PackageSeal.IsWhole(package)) return false;
        known[name] = stamp;
        isChanged = true;
        return true;
    }

    public void Save()
    {
        if (!isChanged) return;
        isChanged = false;
        try
        {
            Folders.WriteWhole(note, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(known)), survivesPowerCuts: false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { } // the next start reads them again
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            return File.Exists(note) ? JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(note)) ?? [] : [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            return [];
        }
    }
}
