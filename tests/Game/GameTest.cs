using FOZ.Content;
using FOZ.UnitTests.Engine;

namespace FOZ.UnitTests;

/// <summary>Base of tests that need the game as the program starts it: all content, templates, texts and bindings, but no mode yet.</summary>
public abstract class GameTest : HeadlessTest
{
    protected GameTest() => GameStartUp.Run();
}
