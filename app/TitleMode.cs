using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>What the game shows when it is simply started: its name, under the evening sky over open ground.</summary>
internal sealed class TitleMode : IDeveloperMode
{
    public void Open()
    {
        var camera = Studio.Prepare();
        camera.Placement.Position = new(0f, 1.6f, -12f);
        camera.Placement.LookAt(new(0f, 3f, 0f));

        var screen = new SceneObject("Title", isRect: true).Screen();
        screen.Title("FOZ", "MONSTER TRUCKS");
        var menu = screen.Column("Menu").At(TextAlign.BottomLeft, 120f, 120f, 620f, 110f);
        menu.Button("QUIT").Clicked += () => EngineLoop.Quit();
    }
}
