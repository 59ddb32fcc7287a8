using EngineLayer;

namespace FOZ.Tests;

/// <summary>An engine without a truck, for listening to: it sounds as its properties say.</summary>
public sealed class EngineStand : Component, TruckEngine.ITruck
{
    private const float TopRevs = 7500f;

    public TruckAudio Audio { get; private set; } = null!;

    /// <summary>Fixed when the stand is made.</summary>
    public EngineVoice EngineVoice { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Pedal { get; set; }

    /// <summary>The revs as a share of the highest.</summary>
    public float RevShare { get; set; } = 0.2f;

    /// <summary>Metres a second.</summary>
    public float Speed { get; set; }
    public bool IsInWater { get; set; }

    public float EngineRevs => RevShare * TopRevs;
    float TruckEngine.ITruck.EngineThrottle => Pedal;
    float TruckEngine.ITruck.EngineLoad => Pedal;

    public static EngineStand Make(EngineVoice voice = EngineVoice.Eight)
    {
        var stand = new SceneObject("Engine").AddComponent<EngineStand>();
        stand.EngineVoice = voice;
        stand.Audio = new StandardTruckAudio(stand, new SourcesOnlyAudio());
        return stand;
    }

    void TruckEngine.ITruck.GetAudioInformation(
        out float throttle,
        out float driveTrainPercentage,
        out float velocity,
        out bool onGround,
        out bool inWater
    )
    {
        throttle = Pedal;
        driveTrainPercentage = RevShare;
        velocity = Speed;
        onGround = true;
        inWater = IsInWater;
    }
}
