using JUXFramework;

namespace FOZ.Tests;

/// <summary>An empty mode with the game's services, to try a screen in.</summary>
public sealed class MenuIconTests : GameGlobalsGameModePhase
{
    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }

    public sealed class TestingMenu(UI ui)
    {
        public UI UI => ui;

        public void Close() { }
    }
}
