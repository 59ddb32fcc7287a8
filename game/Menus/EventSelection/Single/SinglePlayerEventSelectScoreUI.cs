using EngineLayer;

namespace FOZ;

/// <summary>The player's best score in one kind of event.</summary>
public sealed class SinglePlayerEventSelectScoreUI : Component
{
    public UiText mode = null!,
        score = null!;
    public UiImage trophyImage = null!;

    public UiText ModeText => mode;
    public UiText ScoreText => score;
    public UiImage TrophyImage => trophyImage;
}
