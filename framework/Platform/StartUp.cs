using System;
using System.Collections.Generic;
using JUXFramework.Android;
using JUXFramework.IoC;
using JUXFramework.Serialization;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>The framework's start-up steps, which run once, on the main thread, before the first scene.</summary>
public static class StartUp
{
    /// <summary>The steps in their order: the later ones log and store things, which needs the cached values.</summary>
    public static IReadOnlyList<Action> Steps { get; } =
    [
        Application.CacheValues,
        Debug.CacheValues,
        ZorvThread.Setup,
        Types.LoadTypeCache,
        InputManagerInitializer.InitializeController,
        Timescale.StartupValue,
        GlobalCustomLighting.SetupPlayer,
        GlobalCustomReflection.SetupPlayer,
        Json.OnRuntimeMethodLoad,
        NetworkTimeSync.Initialize,
        ObbDownloadUtility.LogBreadcrumbs,
        Context.StartupRuntimeInitialize,
    ];
}
