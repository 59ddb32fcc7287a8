using System;
using System.IO;
using FOZ.App;

try
{
    return new Session(Switches.Parse(args)).Run();
}
catch (SwitchException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}
catch (Exception exception) when (exception is PlatformNotSupportedException or IOException or UnauthorizedAccessException or InvalidDataException)
{
    Console.Error.WriteLine($"FOZ can't run: {exception.Message}");
    return 1;
}
