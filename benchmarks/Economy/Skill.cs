using System.Linq;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>A kind of player. How he drives is our assumption; what comes of it is measured with real trucks, real courses and real keys.</summary>
internal sealed record Skill(string Name, KeyboardPlayer.Manner Manner)
{
    /// <summary>A newcomer who takes care.</summary>
    public static Skill Weak { get; } = new("weak", KeyboardPlayer.Manner.Newcomer);
    public static Skill Middling { get; } = new("middling", KeyboardPlayer.Manner.Practised);
    public static Skill Strong { get; } = new("strong", KeyboardPlayer.Manner.Expert);

    public static Skill[] All { get; } = [Weak, Middling, Strong];

    public static Skill? Named(string name) => All.FirstOrDefault(skill => skill.Name == name);
}
