using System;
using System.IO;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.App;

/// <summary>Tells the player why the program could not start or go on.</summary>
internal static class Failure
{
    private static string? report;

    /// <summary>
    /// Writes a report of an unforeseen failure. Call this while everything is still there, so that it can tell what
    /// led up to it.
    /// </summary>
    /// <returns>Always true, for the filter of a catch.</returns>
    public static bool Note(Exception failure)
    {
        bool isForeseen =
            failure
            is SwitchException
                or JourneyException
                or InvalidDataException
                or PlatformNotSupportedException
                or UnauthorizedAccessException
                or (IOException and not FileNotFoundException); // the game's own files should all be there
        if (!isForeseen)
            report = Bug.Report(failure, Bug.Severity.Error);
        return true;
    }

    /// <param name="hasPlayer">Whether there is a player, who may not see the console.</param>
    /// <returns>The exit code.</returns>
    public static int Tell(Exception failure, bool hasPlayer)
    {
        string message = failure is SwitchException or JourneyException
            ? failure.Message
            : $"FOZ can't run: {Describe(failure)}";
        Console.Error.WriteLine(message);
        bool canShowMessage = failure is not DllNotFoundException; // the missing file may be needed for that
        if (hasPlayer && canShowMessage)
            Desktop.ShowMessage("FOZ", message, isError: true);
        return failure switch
        {
            SwitchException => 2,
            JourneyException => 3,
            _ => 1,
        };
    }

    private static string Describe(Exception failure)
    {
        if (failure is InvalidDataException)
            return $"{failure.Message}\nIf content is damaged, empty the folder \"{Folders.Packages}\": the next start generates it again.";
        Exception cause = failure;
        while (cause is TypeInitializationException or AggregateException && cause.InnerException is { } inner)
            cause = inner;
        string message =
            cause is DllNotFoundException
                ? $"A game file is missing or does not work on this system. {cause.Message.Split('.')[0]}." // the rest tells of every place it was sought
                : cause.Message;
        return report is null ? message : $"{message}\nA report was saved in \"{report}\".";
    }
}
