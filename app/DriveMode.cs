/*
 * Lets the player drive a truck at one place and pause there. PlaceMode loads the scene and awaits
 * PlaceTrucks behind the loading screen, so drive is set before Begin registers this mode as an
 * event target. The field pause then decides whether the next call of Pause opens the menu or ends
 * it.
 */
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.App;

/// <summary>A truck to drive, and the way to pause and to leave.</summary>
internal sealed class DriveMode(string scene, string title, string subtitle) : PlaceMode(scene, title, subtitle), EventController.IEventTarget
{
    private readonly string scene = scene, title = title, subtitle = subtitle;
    private TestDrive drive = null!;
    private PauseMenu? pause;

    public static DriveMode AtTheFarm() => new("Homestead", "HOMESTEAD", "THE FAMILY FARM");

    public static DriveMode OnTheProvingGround()
    {
        // Load finds the scene by its name, so it must be registered before the mode is handed
        // out.
        SceneList.Register(ProvingGroundScene.Name, -1, static () => new ProvingGroundScene());
        return new(ProvingGroundScene.Name, "PROVING GROUND", "SLOPE · JUMP · WASHBOARD");
    }

    protected override async Task PlaceTrucks()
    {
        var start = Entity.First<FreestyleLevelSpawn>()!.Spawn;
        drive = await TestDrive.Begin(start.Position, start.EulerAngles.Y);
    }

    protected override void Begin()
    {
        _ = new EventController(true, this); // goes with the scene
    }

    /// <summary>The same key that brings the menu also ends it.</summary>
    public void Pause()
    {
        if (pause.Exists()) Resume();
        else
        {
            drive.Enabled = false;
            Global.Audio.Pause();
            // Starting over loads a fresh mode built from the same three strings.
            pause = PauseMenu.Show(title, Resume, startOver: () => GameModeMachine.Load(new DriveMode(scene, title, subtitle)),
                leave: () => GameModeMachine.Load(new TitleMode()));
        }
    }

    public void SwitchCameras() { }
    public void TakeScreenshot() { }

    private void Resume()
    {
        pause!.Close();
        pause = null;
        drive.Enabled = true;
        Global.Audio.Unpause();
    }
}
