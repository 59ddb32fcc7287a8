using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows the framework's dialogs in the style of the game.</summary>
public static class AlertPopups
{
    /// <summary>Start-up step.</summary>
    public static void Provide() =>
        AlertDialogUtility.Presenter = (title, message, buttons) =>
        {
            var popup = Theme.Popup(
                title,
                message,
                buttons.Select(button => (button.Text, (Action?)button.Pressed)).ToArray()
            );
            // Translations come in the order in which they are displayed, but lines only break in the right places when
            // they are in reading order.
            if (!RightToLeftText.IsIn(buttons[0].Text))
                return; // the language can't be asked: this may be about the package that holds its texts
            foreach (
                var text in popup
                    .GetComponentsInChildren<UiText>()
                    .Where(static text => RightToLeftText.IsIn(text.Text))
            )
                (text.RightToLeft, text.Text) = (true, text.Text.Reverse());
        };
}
