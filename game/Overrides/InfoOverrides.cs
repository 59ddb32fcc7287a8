/*
 * Reads changes to content records from the server's preferences and writes them into the live
 * records. ApplyOverrides goes through the concrete Info classes, and ReadChanges looks up each
 * class's JSON array, finds the record for each element and tries the change on a scratch object.
 * Only when all of them have passed does the second loop touch the records. Faults in the data end
 * as exceptions that name the class or the missing id.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace FOZ.ServerOverrides;

/// <summary>
/// Changes to single content records that come with remote config. A fault in any of them is found before the first
/// record changes.
/// </summary>
public static class InfoOverrides
{
    /// <param name="onOverrideInfos">
    /// Called at the end, even after an error, with whether any record was changed. Copies are then outdated.
    /// </param>
    public static void ApplyOverrides(IServerPrefs serverPrefs, Action<bool> onOverrideInfos)
    {
        bool anyOverridesApplied = false;
        try
        {
            // The strict setting goes on a copy. It makes a property that the class doesn't have
            // an error, where it would otherwise be ignored.
            var settings = Json.CopySettings();
            settings.MissingMemberHandling = MissingMemberHandling.Error;
            // ReadChanges is lazy, so ToArray is what runs all the checks before the loop below.
            // Without it, the first records would change before the later ones were checked.
            var changes = Types
                .GetSubclassesOf(typeof(Info))
                .Where(type => !type.IsAbstract)
                .SelectMany(type => ReadChanges(type, serverPrefs, settings))
                .ToArray();
            foreach (var (record, json) in changes)
            {
                // Set before the record is filled, because a failure half way may already have
                // changed it.
                anyOverridesApplied = true;
                Json.Populate(json, record, settings);
            }
        }
        finally
        {
            onOverrideInfos(anyOverridesApplied);
        }
    }

    /// <summary>
    /// A class named CareerInfo has the key "info_override_careerinfo".
    /// </summary>
    private static string GetOverridesKey(Type infoType) => "info_override_" + infoType.Name.ToLowerInvariant();

    /// <summary>Tries the changes of one class on a record that nobody uses.</summary>
    private static IEnumerable<(IInfo Record, string Json)> ReadChanges(
        Type type,
        IServerPrefs serverPrefs,
        JsonSerializerSettings settings
    )
    {
        // A class without an entry, or with a blank one, has no changes.
        if (!serverPrefs.TryGet(GetOverridesKey(type), out string? json) || string.IsNullOrWhiteSpace(json))
            yield break;
        if (!Json.IsValidJson(json))
            throw new InvalidOperationException($"Override data for info type {type.FullName} is not valid json data.");
        // One scratch object serves all elements of the class, as only the success of filling it
        // matters.
        object scratch = MakeScratch(type);
        foreach (string element in Json.SplitJsonArray(json))
        {
            var record = GetInfoById(type, ReadInfoId(element));
            // The id only picks the record and isn't written to it: {"id": 7, "Cost": 5} becomes
            // record 7 with {"Cost": 5}.
            string rest = Json.RemoveProperty(element, "id");
            try
            {
                Json.Populate(rest, scratch, settings);
            }
            catch (Exception exception) when (exception is JsonException or InvalidCastException)
            {
                throw new InvalidOperationException(
                    $"An exception was thrown while trying to populate info of type {type.FullName} with the provided json string.",
                    exception
                );
            }
            yield return (record, rest);
        }
    }

    private static object MakeScratch(Type type)
    {
        try
        {
            // Also accepts a constructor that isn't public. A class with no parameterless one ends
            // in the catch below.
            return Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (MissingMethodException exception)
        {
            throw new InvalidOperationException(
                $"Unable to create an instance of info type {type.FullName}. Please ensure the type provides a default constructor.",
                exception
            );
        }
    }

    /// <summary>
    /// An id that is absent, null or unreadable leads to the same exception at the end, which is
    /// why the catch is empty.
    /// </summary>
    private static int ReadInfoId(string json)
    {
        try
        {
            if (Json.TryReadPropertyValue(json, "id", out long? id) && id is not null)
                return unchecked((int)id);
        }
        catch (Exception exception)
            when (exception
                    is JsonException
                        or FormatException
                        or InvalidCastException
                        or OverflowException
                        or ArgumentException
            ) { }
        throw new InvalidOperationException(
            "Missing Id property or property was unable to be cast to an integer. Please ensure target info id is "
                + "specified by adding an integer value with key 'Id'."
        );
    }

    /// <summary>
    /// Turns a failed lookup into an error that names the class and id from the server's data.
    /// </summary>
    private static IInfo GetInfoById(Type infoType, int infoId)
    {
        try
        {
            return Info.ById(infoType, infoId);
        }
        catch (InvalidOperationException exception)
        {
            throw new InvalidOperationException(
                $"No instance of type {infoType.FullName} exists with Id {infoId}.",
                exception
            );
        }
    }
}
