using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>What the game shows when it is simply started: the evening sky over open ground.</summary>
internal sealed class TitleMode : IDeveloperMode
{
    public void Open()
    {
        Surroundings.Reset();
        var camera = Studio.Prepare();
        camera.Placement.Position = new(0f, 1.6f, -12f);
        camera.Placement.LookAt(new(0f, 3f, 0f));
    }
}
