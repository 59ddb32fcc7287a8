namespace JUXFramework;

/// <summary>Desktops have recorders of their own, so this one records nothing.</summary>
public sealed class StandaloneRecordingPlatform()
    : VideoRecordingPlatform(nameof(StandaloneRecordingPlatform), survivesSceneLoads: true)
{
    public override void Initialize() { }

    public override void CleanUp() { }

    public override string[] GetRecordedVidoes() => [];

    public override void StartRecording() { }

    public override void StopRecording() { }
}
