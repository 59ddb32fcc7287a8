using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Records a play session from its own start, or the end of a pause, to the next pause or the end of the game.
/// </summary>
public class SessionController : ZorvBehaviour
{
    private bool isPaused;

    public SessionController()
        : base("Session", true)
    {
        AddEventOnApplicationPause();
        AddEventOnApplicationQuit();
        StartSession();
    }

    private static IDatabase database => ForgivingDatabase.Instance;

    public void StartSession()
    {
        EngineLog.Note("Session Start");
        database.Profile.CurrentLoginTime = DateTime.UtcNow;
        database.Profile.Statistics.AddPlaySession();
        database.SaveProfile();
    }

    public void EndSession()
    {
        EngineLog.Note("Session Exited");
        database.Profile.Statistics.AddPlayTime(
            (float)(DateTime.UtcNow - database.Profile.CurrentLoginTime).TotalSeconds
        );
        database.SaveProfile();
        database.SaveStatistics();
    }

    public override void OnApplicationPause(bool paused)
    {
        isPaused = paused;
        if (paused)
            EndSession();
        else
            StartSession();
    }

    public override void OnApplicationQuit()
    {
        if (!isPaused)
            EndSession(); // a pause has already ended the session
        database.Close();
    }
}
