/*
 * Puts a truck under keyboard control for one timed run. The constructor gives the KeyboardPlayer
 * its line and style but leaves it off, and Start switches it on together with the controller.
 */
namespace FOZ.Tests;

/// <summary>A player at the keyboard in one lane of the loaded course.</summary>
public sealed class PlayerRun : TimedRun
{
    private readonly VehicleKeyboardController controls;

    public PlayerRun(Truck record, TrackSpawn lane, IEventTrackSettings rules, KeyboardPlayer.Manner style)
        : base(record, lane, rules)
    {
        controls = new VehicleKeyboardController(false, Truck);
        Player = Truck.SceneObject.AddComponent<KeyboardPlayer>();
        Player.Line = lane.Track;
        Player.Style = style;
        Player.Enabled = false;
    }

    public KeyboardPlayer Player { get; }

    public override void Start()
    {
        base.Start();
        controls.IsEnabled = Player.Enabled = true;
    }

    public override void Dispose()
    {
        Player.Enabled = false;
        controls.Destroy();
        base.Dispose();
    }

    /// <summary>
    /// Only the KeyboardPlayer stops here; this class leaves the controller on until Dispose
    /// destroys it.
    /// </summary>
    protected override void OnFinished() => Player.Enabled = false;
}
