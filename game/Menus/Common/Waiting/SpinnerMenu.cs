namespace FOZ;

/// <summary>Shows that the game is busy.</summary>
public abstract class SpinnerMenu<T>(string assetPath) : GameMenu<T>(assetPath)
    where T : SpinnerMenuUI;
