using System.Linq;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>
/// A kind of player. How they drive is our assumption; what comes of it is measured with real trucks, real courses and
/// real keys.
/// </summary>
internal sealed record Skill(string Name, KeyboardPlayer.Manner Manner)
{
    public static Skill Newcomer { get; } = new("newcomer", KeyboardPlayer.Manner.Newcomer);
    public static Skill Practised { get; } = new("practised", KeyboardPlayer.Manner.Practised);
    public static Skill Expert { get; } = new("expert", KeyboardPlayer.Manner.Expert);

    /// <summary>Plays no whole games, but shows what can be won without any skill.</summary>
    public static Skill Throttle { get; } = new("throttle", KeyboardPlayer.Manner.Throttle);

    /// <summary>The same for going in circles, where tricks or mud score points.</summary>
    public static Skill Circling { get; } = new("circling", KeyboardPlayer.Manner.Circles);

    /// <summary>The same for letting go of the direction now and then.</summary>
    public static Skill Swerving { get; } = new("swerving", KeyboardPlayer.Manner.Swerves);

    /// <summary>
    /// Lifts for bends alone: what this player flies over and drives into shows how hard a course is on fast trucks.
    /// </summary>
    public static Skill FlatOut { get; } = new("flat out", KeyboardPlayer.Manner.FlatOut);

    public static Skill[] All { get; } = [Newcomer, Practised, Expert];

    /// <summary>Those who never look, whose wins take no skill.</summary>
    public static Skill[] WithoutLooking { get; } = [Throttle, Circling, Swerving];

    public static Skill? Named(string name) => All.Concat(WithoutLooking).FirstOrDefault(skill => skill.Name == name);
}
