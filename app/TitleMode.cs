using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>What the game shows when it is simply started.</summary>
internal sealed class TitleMode : IDeveloperMode
{
    public void Open() => new SceneObject("Title");
}
