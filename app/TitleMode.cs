using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.App;

/// <summary>What the game shows when it is simply started: its name, and a truck on the farm in the evening sun.</summary>
internal sealed class TitleMode() : PlaceMode("Homestead", "FOZ", "MONSTER TRUCKS")
{
    protected override async Task PlaceTrucks()
    {
        var place = Entity.First<FreestyleLevelSpawn>()!.Spawn;
        var truck = await TestTrucks.Create(TestTrucks.Pro(), place.Position, heading: 205f);
        truck.MuteAudio(true);
        new SceneObject("Camera").AddComponent<TitleCamera>().Truck = truck.Placement;
    }

    protected override void Begin()
    {
        var screen = new SceneObject("Title", isRect: true).Screen();
        // The name must be readable before a bright sky.
        var shade = screen.Shape("Shade", Color.Hex(0x14171C).WithAlpha(0.01f)); // what is quite clear is not drawn at all
        shade.TopColor = Color.Hex(0x14171C).WithAlpha(0.7f);
        shade.Rect.At(TextAlign.TopLeft, 0f, 0f, 0f, 620f).AnchorMax = Vector2.One;
        screen.Title("FOZ", "MONSTER TRUCKS");
        screen.Choices(
            ("DRIVE", "Homestead", () => GameModeMachine.Load(DriveMode.AtTheFarm())),
            ("PROVING GROUND", "", () => GameModeMachine.Load(DriveMode.OnTheProvingGround())),
            ("QUIT", "", () => EngineLoop.Quit()));
        screen.MenuHints();
        Global.Audio.PlayFirstTrack();
    }
}
