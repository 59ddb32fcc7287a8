using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.App;

/// <summary>What the game shows when it is simply started: its name, and a truck in the evening sun.</summary>
internal sealed class TitleMode : GameModeBase
{
    public override void Open()
    {
        base.Open();
        var camera = Studio.Prepare();
        Studio.Aim(camera, TemplateStore.MakeForDisplay("Trucks/Pickup"), angle: 40f, pitch: 3f);
        camera.Placement.Position += camera.Placement.Right * -0.9f; // leaves the left of the picture to the menu

        var screen = new SceneObject("Title", isRect: true).Screen();
        screen.Title("FOZ", "MONSTER TRUCKS");
        var menu = screen.Column("Menu").At(TextAlign.BottomLeft, 120f, 120f, 620f, 110f);
        menu.Button("QUIT").Clicked += () => EngineLoop.Quit();
    }
}
