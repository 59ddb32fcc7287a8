namespace FOZ;

/// <summary>The tricks, without a clock and with nothing to beat.</summary>
public class PracticeEventHUD() : ScoreEventHUD<PracticeEventHUDUI>(AssetPath)
{
    public const string AssetPath = "UI/InGame/PracticeHUD";
}
