namespace FOZ;

/// <summary>The layers in which screens lie over each other.</summary>
public static class ScreenOrder
{
    public const int Backdrop = -10,
        Screen = 0;

    /// <summary>What stays while the screens below it change, such as the player's cash.</summary>
    public const int Overlay = 50;

    /// <summary>The notes of the tutorial.</summary>
    public const int Lesson = 60;

    public const int Popup = 100;

    /// <summary>Over dialogs, which may hold the field that is typed into.</summary>
    public const int Keyboard = 200;

    public const int Loading = 1000,
        Notification = 1100;
}
