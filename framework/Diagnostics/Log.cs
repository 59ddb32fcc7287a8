using EngineLayer;

namespace JUXFramework;

/// <summary>Writes to the program's log, whichever handler it currently has.</summary>
public static class Log
{
    public static void Info(string message) => EngineLog.Log(message);

    public static void Warning(string message) => EngineLog.Warning(message);

    public static void Error(string message) => EngineLog.Error(message);
}
