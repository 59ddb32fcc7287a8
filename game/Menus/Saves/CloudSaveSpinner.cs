namespace FOZ;

/// <summary>A small mark in the corner while a backup is made or read. The game goes on.</summary>
public class CloudSaveSpinner : SpinnerMenu<CloudSaveSpinnerMenuUI>
{
    public const string AssetPath = "UI/CloudSaveSpinner";

    public CloudSaveSpinner(string textKey)
        : base(AssetPath) => Set(UI.SpinnerText, textKey);
}
