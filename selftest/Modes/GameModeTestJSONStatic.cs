using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.Tests;

/// <summary>Logs its own static members as JSON.</summary>
public sealed class GameModeTestJSONStatic : GameModeBase<Global>
{
    public static bool tset = true;

    public override void Open() => EngineLog.Log(Json.Static(typeof(GameModeTestJSONStatic)));
}
