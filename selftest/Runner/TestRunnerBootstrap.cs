using System.Collections;
using EngineLayer;

namespace JUXFramework.Testing;

/// <summary>Runs a group of tests when it starts, and then ends the program.</summary>
public sealed class TestRunnerBootstrap : Component
{
    /// <summary>A path for <see cref="TestRunner.Run"/>.</summary>
    [Stored]
    public string group = "";

    public TestRunner Runner { get; } = new();

    public IEnumerator RunTestsCoroutine(string path)
    {
        try
        {
            yield return Runner.Run(path);
        }
        finally
        {
            EngineLoop.Quit();
        }
    }

    protected override void OnStarted()
    {
        SceneList.Keep(SceneObject);
        StartRoutine(RunTestsCoroutine(group));
    }
}
