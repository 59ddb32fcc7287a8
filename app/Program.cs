using System;
using FOZ.App;

bool hasPlayer = false;
try
{
    var switches = Switches.Parse(args);
    if (switches.SelfTest is var (path, isPlaying)) return SelfTestSession.Run(path, isPlaying, switches.Data);
    if (!switches.Headless) CompiledAhead.Start();
    hasPlayer = switches is { Headless: false, Script: null, QuitAfter: null };
    using var session = new Session(switches);
    return session.Run();
}
catch (Exception exception) when (Failure.Note(exception))
{
    return Failure.Tell(exception, hasPlayer);
}
