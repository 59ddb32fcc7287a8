using System;
using System.Linq;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.App;

/// <summary>The modes that the program can open first.</summary>
internal static class StartModes
{
    static StartModes() => Types.AddGameModule(typeof(Studio).Assembly);

    /// <param name="name">The full name of a mode's class; null for the game's own start.</param>
    /// <returns>The name for <see cref="GameModeMachine.startGameMode"/>.</returns>
    /// <exception cref="SwitchException">There is no such mode.</exception>
    public static string Check(string? name)
    {
        if (name is null)
            return typeof(GameModeStartGame).FullName!;
        string[] modes = Types
            .GetSubclassesOf(typeof(IGameMode))
            .Where(type =>
                !type.IsAbstract
                && !type.IsGenericType
                && type != typeof(GameModeBase)
                && type.GetConstructor(Type.EmptyTypes) is not null
            )
            .Select(type => type.FullName!)
            .Order(StringComparer.Ordinal)
            .ToArray();
        return modes.Contains(name)
            ? name
            : throw new SwitchException($"There is no mode \"{name}\". The modes are:\n  {string.Join("\n  ", modes)}");
    }
}
