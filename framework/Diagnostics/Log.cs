using EngineLayer;

namespace JUXFramework;

/// <summary>Writes to the log of the program, whoever handles it at the time.</summary>
public static class Log
{
    public static void Info(string message) => EngineLog.Log(message);
    public static void Warning(string message) => EngineLog.Warning(message);
    public static void Error(string message) => EngineLog.Error(message);
}
