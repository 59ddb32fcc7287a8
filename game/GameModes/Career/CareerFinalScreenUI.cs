using EngineLayer;

namespace FOZ;

public class CareerFinalScreenUI : FinalScreenUI
{
    public RectPlacement careerStageHolder = null!;

    /// <summary>The award that this one has beaten. It is shown and hidden by its parent.</summary>
    public UiImage oldTrophyImage = null!;

    /// <summary>The prize money. It is shown and hidden by its parent, which holds the coin.</summary>
    public UiText rewardText = null!;

    public RectPlacement CareerStageHolder => careerStageHolder;
    public UiImage OldTrophyImage => oldTrophyImage;
    public UiText RewardText => rewardText;
}
