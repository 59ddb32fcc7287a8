using System;
using EngineLayer;
using FOZ.App;

// A console shows what is wrong with a switch, and a script must not wait for an answer. Players on Windows have no
// console.
bool hasPlayer = OperatingSystem.IsWindows() && Switches.MayHavePlayer(args) && Console.IsErrorRedirected;
try
{
    var switches = Switches.Parse(args);
    if (switches.Help)
    {
        Console.WriteLine(Switches.List());
        if (hasPlayer)
            Desktop.ShowMessage("FOZ", Switches.List(), isError: false);
        return 0;
    }
    if (switches.SelfTest is var (path, isPlaying))
        return SelfTestSession.Run(path, isPlaying, switches.Data);
    if (!switches.Headless)
        CompiledAhead.Start();
    hasPlayer = switches.HasPlayer;
    using var session = new Session(switches);
    return session.Run();
}
catch (Exception exception) when (Failure.Note(exception))
{
    return Failure.Tell(exception, hasPlayer);
}
