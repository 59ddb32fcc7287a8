using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content;

/// <summary>
/// The start-up list of the whole game, for the program, the tools and the tests alike. It has two halves, because the content is
/// made in between, behind a loading screen. What it leaves behind is put back by <see cref="ShutDown"/>.
/// </summary>
public static class GameStartUp
{
    private const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Action[] markedSteps =
    [
        .. new[] { typeof(StartUp), typeof(Info), typeof(GameStartUp) }
            .SelectMany(anchor => anchor.Assembly.GetTypes())
            .SelectMany(type => type.GetMethods(AnyStatic))
            .Where(method => method.IsDefined(typeof(StartUpStepAttribute)))
            .OrderBy(method => method.GetCustomAttribute<StartUpStepAttribute>()!.Order)
            .ThenBy(method => method.DeclaringType!.FullName, StringComparer.Ordinal)
            .Select(method => method.CreateDelegate<Action>()),
    ];

    /// <summary>What a loading screen or a message needs. None of it reads a package.</summary>
    public static IReadOnlyList<Action> BeforeContent { get; } = [Theme.Register, AlertPopups.Provide];

    /// <summary>Ends with all methods that are marked as a <see cref="StartUpStepAttribute"/>.</summary>
    public static IReadOnlyList<Action> WithContent { get; } = [.. StartUp.Steps, Info.Reload, .. markedSteps];

    /// <summary>All of it at once in a running engine, for those who need no loading screen.</summary>
    public static void Run(Action<WorkshopProgress>? onProgress = null)
    {
        foreach (var step in BeforeContent) step();
        new Workshop(Folders.Packages, Workshop.AllTasks).Make(onProgress);
        foreach (var step in WithContent) step();
    }
}
