namespace JUXFramework;

public enum GameModeState
{
    Loading,
    Opened,
    Closed,
}
