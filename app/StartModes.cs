using System;
using System.Linq;
using System.Reflection;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>Finds the mode that the program opens first.</summary>
internal static class StartModes
{
    /// <param name="name">The full name of its class; the title when not given.</param>
    /// <exception cref="SwitchException">There is no such mode.</exception>
    public static IDeveloperMode Make(string? name)
    {
        if (name is null) return new TitleMode();
        var modes = new[] { typeof(StartModes).Assembly, typeof(IDeveloperMode).Assembly }.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsAssignableTo(typeof(IDeveloperMode)) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null)
            .OrderBy(type => type.FullName, StringComparer.Ordinal).ToArray();
        var mode = modes.FirstOrDefault(type => type.FullName == name)
            ?? throw new SwitchException($"There is no mode \"{name}\". The modes are:\n  {string.Join("\n  ", modes.Select(type => type.FullName))}");
        return (IDeveloperMode)Activator.CreateInstance(mode)!;
    }
}
