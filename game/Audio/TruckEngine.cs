using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// All sounds of a running truck. The firing of its cylinders follows the revs from frame to frame. Five clips lie
/// round that and follow the pedal and the ground, a few times a second: the clatter at idle, the gulp when the
/// throttle opens, the roar of air while it stays open, the crackle when it shuts, and the dirt under the tyres.
/// </summary>
public class TruckEngine : Component
{
    private const float UpdateInterval = 0.3f; // seconds
    private const float Reach = 200f,
        DirtReach = 36f; // metres
    private const float LoadSpeed = 0.5f;

    private static readonly KeyCurve rollOff = new(new(0f, 1f), new(4f, 1f), new(18f, 0.2f), new(Reach, 0f));

    public SoundData idle = null!,
        revup = null!,
        drive = null!,
        revdown = null!,
        dirt = null!;

    /// <summary>What volumes and pitches move towards, and how far in a second.</summary>
    public float idleTargetVolume = 1f,
        idleTargetVolumeSpeed = 1f,
        driveTargetPitch = 1f,
        driveTargetPitchSpeed = 1f;
    public float revTargetVolume = 1f,
        revTargetVolumeSpeed = 1f,
        driveTargetVolume = 1f,
        revDownTargetVolume = 1f;

    public float minPitch = 0.7f,
        maxPitch = 1.5f;

    private readonly ExhaustBangs bangs = new();
    private ITruck truck = null!;
    private FiringLoops firing = null!;
    private SoundSource sourceIdle = null!,
        sourceRevUp = null!,
        sourceRevDown = null!,
        sourceDrive = null!,
        sourceDirt = null!;
    private SoundSource[] sources = []; // these five and those of the firing
    private float lastThrottle,
        dirtTargetVolume,
        dirtTargetPitch = 1f,
        untilUpdate;
    private float load; // 1 under power; as long as some is left, the next pull needs less of a run-up
    private bool decreaseLoad,
        isInit,
        isPaused;

    public interface ITruck
    {
        Placement Placement { get; }

        EngineVoice EngineVoice { get; }

        /// <summary>The revolutions a minute.</summary>
        float EngineRevs { get; }

        /// <summary>
        /// How far the engine's own throttle is open, 0 to 1. Unlike the pedal, it shuts for a change of gear.
        /// </summary>
        float EngineThrottle { get; }

        /// <summary>What the engine gives, as a share of what it could; 0 when the wheels push it.</summary>
        float EngineLoad { get; }

        /// <param name="throttle">The pedal that drives: in reverse the brake.</param>
        /// <param name="driveTrainPercentage">The revs as a share of the highest.</param>
        /// <param name="velocity">Metres a second.</param>
        void GetAudioInformation(
            out float throttle,
            out float driveTrainPercentage,
            out float velocity,
            out bool onGround,
            out bool inWater
        );
    }

    /// <summary>Raised when the pipes bang.</summary>
    public event Action? Backfired;

    public void Initialise(ITruck truck, IAudio audio)
    {
        if (isInit)
            return;
        this.truck = truck;
        sourceIdle = Add(idle, loops: true);
        sourceDrive = Add(drive, loops: true);
        sourceDirt = Add(dirt, loops: true);
        sourceRevUp = Add(revup, loops: false);
        sourceRevDown = Add(revdown, loops: false);
        firing = new FiringLoops(truck.EngineVoice, clip => Add(clip, loops: true));
        (sourceDirt.Volume, sourceDirt.Settings.MaxDistance) = (0f, DirtReach);
        untilUpdate = UpdateInterval;
        isInit = true;

        SoundSource Add(SoundData clip, bool loops)
        {
            SoundSource source = audio.CreateAudio(clip, MixerGroup.SFX, truck.Placement);
            source.Loop = loops;
            source.Settings.Placed = 1f;
            source.Settings.RollOff = rollOff;
            source.Settings.MaxDistance = Reach;
            source.Prepare();
            sources = [.. sources, source];
            return source;
        }
    }

    public void OnPause()
    {
        isPaused = isInit;
        foreach (var source in sources)
            source.Pause();
    }

    public void OnUnpause()
    {
        isPaused = false;
        foreach (var source in sources)
            source.Resume();
    }

    public void Deinitialise()
    {
        foreach (var source in sources)
            Destroy(source);
        sources = [];
        isInit = false;
    }

    protected override void OnFrame()
    {
        if (!isInit || isPaused)
            return;
        truck.GetAudioInformation(
            out float throttle,
            out float revShare,
            out float velocity,
            out bool onGround,
            out bool inWater
        );
        firing.Follow(truck.EngineRevs, revShare, truck.EngineThrottle, truck.EngineLoad);
        if (bangs.Follow(revShare, truck.EngineThrottle))
        {
            SoundGroups.PlayAt(GameAudio.Clips.Backfire, Placement.Position);
            Backfired?.Invoke();
        }
        untilUpdate -= Clock.Delta;
        if (untilUpdate <= 0f)
        {
            untilUpdate += UpdateInterval;
            FollowGround(velocity, onGround && !inWater);
            FollowPedal(throttle, revShare);
        }
        Fade(Clock.Delta);
    }

    private void FollowGround(float velocity, bool isOnDirt)
    {
        float share = Numbers.Clamp01(velocity / 15f);
        dirtTargetVolume = isOnDirt && velocity >= 1.5f ? MathF.Min(share + 0.25f, 0.75f) : 0f;
        if (isOnDirt)
            dirtTargetPitch = 1f + (0.5f - share) * 0.2f;
        if (!sourceDirt.IsPlaying)
            sourceDirt.Restart();
    }

    private void FollowPedal(float throttle, float revShare)
    {
        driveTargetPitch = Numbers.Clamp(revShare * 1.3f, minPitch, maxPitch);
        if (!sourceIdle.IsPlaying)
            sourceIdle.Restart();
        bool isPulling = sourceRevUp.IsPlaying || sourceDrive.IsPlaying;
        if (throttle > lastThrottle && !isPulling)
        {
            Open(sourceRevUp);
            revTargetVolume = 1f;
        }
        else if (throttle > 0f && sourceRevUp.Time >= 0.99f - load && !sourceDrive.IsPlaying)
        {
            Open(sourceDrive);
            revTargetVolume = 0f;
            revTargetVolumeSpeed = 3f;
            driveTargetPitchSpeed = load * 0.5f + 0.5f;
            load = 1f;
        }
        else if ((throttle < lastThrottle && !sourceRevDown.IsPlaying) || (throttle == 0f && isPulling))
        {
            sourceRevUp.Stop();
            sourceDrive.Stop();
            if (isPulling)
                sourceRevDown.Restart();
            idleTargetVolume = 1f;
            idleTargetVolumeSpeed = 1f;
            driveTargetPitch = 1f;
            driveTargetPitchSpeed = 0.5f;
            revTargetVolume = 0f;
            revTargetVolumeSpeed = 3f;
            decreaseLoad = true;
        }
        if (sourceRevUp.Volume == 0f)
            sourceRevUp.Stop();
        lastThrottle = throttle;
    }

    private void Open(SoundSource source)
    {
        source.Volume = 1f;
        source.Restart();
        idleTargetVolume = 0f;
        idleTargetVolumeSpeed = 5f;
        decreaseLoad = false;
    }

    private void Fade(float seconds)
    {
        Fade(sourceIdle, idleTargetVolume, idleTargetVolumeSpeed * seconds);
        Fade(sourceRevUp, revTargetVolume, revTargetVolumeSpeed * seconds);
        Fade(sourceDrive, driveTargetVolume, revTargetVolumeSpeed * seconds);
        Fade(sourceRevDown, revDownTargetVolume, revTargetVolumeSpeed * seconds);
        Fade(sourceDirt, dirtTargetVolume, 3f * seconds);
        sourceDirt.Pitch = Numbers.MoveTowards(sourceDirt.Pitch, dirtTargetPitch, 1.5f * seconds);
        if (decreaseLoad)
            load = Numbers.MoveTowards(load, 0f, LoadSpeed * seconds);
        sourceDrive.Pitch = Numbers.MoveTowards(
            sourceDrive.Pitch,
            decreaseLoad ? 1f : driveTargetPitch,
            driveTargetPitchSpeed * seconds
        );
    }

    private static void Fade(SoundSource source, float target, float step)
    {
        source.Volume = Numbers.MoveTowards(source.Volume, target, step);
        source.Mute = source.Volume == 0f;
    }
}
