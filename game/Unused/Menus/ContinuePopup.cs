/*
 * Shows a message with one button that runs the given action when clicked.
 */
using System;
using JUXFramework;

namespace FOZ;

public class ContinuePopup : PopupDialog
{
    public ContinuePopup(LanguageKey message, string buttonTextKey, Action continueAction)
        : base(message, buttonTextKey) => UI.continueButton.Clicked += continueAction;
}
