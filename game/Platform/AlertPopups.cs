using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>Shows the framework's dialogs in the style of the game.</summary>
public static class AlertPopups
{
    /// <summary>Start-up step.</summary>
    public static void Provide() => AlertDialogUtility.Presenter = (title, message, buttons) =>
        Theme.Popup(title, message, buttons.Select(button => (button.Text, (Action?)button.Pressed)).ToArray());
}
