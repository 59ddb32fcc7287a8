using System;
using System.IO;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>The templates and files that only fixtures use.</summary>
public static class FixtureContent
{
    /// <summary>The path of a fixture's file or folder next to the program.</summary>
    public static string PathOf(string name) => Path.Combine(AppContext.BaseDirectory, "selftest", name);

    public static void Register()
    {
        TemplateStore.Register("test-prefab", static root => root.AddComponent<EmptyBehaviour>());
        TemplateStore.Register("TestCanvas", static root => root.AddComponent<Canvas>(), isRect: true);
        TestScenes.Register();
    }
}
