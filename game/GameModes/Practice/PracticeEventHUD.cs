namespace FOZ;

/// <summary>The clock and the tricks, and nothing to beat.</summary>
public class PracticeEventHUD() : ScoreEventHUD<PracticeEventHUDUI>(AssetPath)
{
    public const string AssetPath = "UI/InGame/PracticeHUD";
}
