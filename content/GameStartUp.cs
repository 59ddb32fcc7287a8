using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content;

/// <summary>
/// The start-up steps of the whole game, shared by the program, the tools and the tests. They come in two halves,
/// because the content is made in between, behind a loading screen. <see cref="ShutDown"/> resets what they leave
/// behind.
/// </summary>
public static class GameStartUp
{
    private const BindingFlags AnyStatic =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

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

    /// <summary>The steps that a loading screen or a message needs. None of them reads a package.</summary>
    public static IReadOnlyList<Action> BeforeContent { get; } = [Theme.Register, AlertPopups.Provide];

    /// <summary>
    /// The steps that need the content. All methods marked as a <see cref="StartUpStepAttribute"/> come last.
    /// </summary>
    public static IReadOnlyList<Action> WithContent { get; } = [.. StartUp.Steps, Info.Reload, .. markedSteps];

    /// <summary>
    /// Makes the content and runs all steps in a running engine, for callers that need no loading screen.
    /// </summary>
    public static void Run(Action<WorkshopProgress>? onProgress = null)
    {
        foreach (var step in BeforeContent)
            step();
        new Workshop(Folders.Packages, Workshop.AllTasks).Make(onProgress);
        foreach (var step in WithContent)
            step();
    }
}
