using System;
using System.IO;
using EngineLayer;
using FOZ.App;
using FOZ.SelfTest;

try
{
    var switches = Switches.Parse(args);
    if (switches.SelfTest is var (path, isPlaying)) return SelfTestSession.Run(path, isPlaying, switches.Data);
    if (!switches.Headless) CompiledAhead.Start();
    using var session = new Session(switches);
    return session.Run();
}
catch (SwitchException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}
catch (JourneyException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 3;
}
catch (InvalidDataException exception)
{
    Console.Error.WriteLine($"FOZ can't run: {exception.Message}\n"
        + $"If content is damaged, empty the folder \"{Folders.Packages}\" and start again: it is then made anew.");
    return 1;
}
catch (Exception exception) when (exception is PlatformNotSupportedException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"FOZ can't run: {exception.Message}");
    return 1;
}
