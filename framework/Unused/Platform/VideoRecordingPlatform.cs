/*
 * Sets the calls that a recording platform must supply, and passes its name, template path and
 * lifetime on to ZorvBehaviour. The shorter constructors lead to the one with three parameters,
 * filling in null for the template path and false for surviving scene loads.
 */
namespace JUXFramework;

/// <summary>Records what the player sees, for platforms that can.</summary>
public abstract class VideoRecordingPlatform : ZorvBehaviour
{
    protected VideoRecordingPlatform(string name, string? templatePath, bool survivesSceneLoads)
        : base(name, templatePath, survivesSceneLoads) { }

    protected VideoRecordingPlatform(string name, string? templatePath)
        : this(name, templatePath, false) { }

    protected VideoRecordingPlatform(string name, bool survivesSceneLoads)
        : this(name, null, survivesSceneLoads) { }

    protected VideoRecordingPlatform(string name)
        : this(name, null, false) { }

    public abstract void Initialize();
    public abstract void CleanUp();

    /// <summary>The files of all recordings.</summary>
    public abstract string[] GetRecordedVidoes();

    public abstract void StartRecording();
    public abstract void StopRecording();
}
