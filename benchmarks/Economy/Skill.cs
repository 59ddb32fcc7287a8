namespace FOZ.Benchmarks;

/// <summary>How a kind of player does next to the measured driver. These figures are our assumptions; all else is measured or comes from the game.</summary>
/// <param name="Time">Factor on the time of a race. The measured driver makes no mistakes, but keeps to the careful speeds of the line.</param>
/// <param name="Show">Factor on the points in an arena. The measured run repeats one lap and goes for no combo, so it is easily beaten.</param>
/// <param name="MissedGates">Share of the gates of a bog, where they are twice as wide as the truck.</param>
/// <param name="Roughness">Factor on wear and dents.</param>
internal sealed record Skill(string Name, float Time, float Show, float MissedGates, float Roughness)
{
    public static Skill Weak { get; } = new("weak", Time: 1.1f, Show: 0.7f, MissedGates: 0.1f, Roughness: 2f);
    public static Skill Middling { get; } = new("middling", Time: 1.05f, Show: 1f, MissedGates: 0.06f, Roughness: 1.5f);
    public static Skill Strong { get; } = new("strong", Time: 0.98f, Show: 1.35f, MissedGates: 0.025f, Roughness: 1.5f);

    /// <summary>As slow and plain as a weak player, but he takes care at the gates.</summary>
    public static Skill Newcomer { get; } = Weak with { Name = "newcomer", MissedGates = 0.04f };
}
