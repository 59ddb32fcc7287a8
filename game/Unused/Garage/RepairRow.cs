/*
 * Shows one bill line with a description, a price and a checkbox whose changes go to the callback
 * given at construction. The owner sets texts and tick from outside.
 */
using System;
using System.Collections;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>One line of a bill, with a checkbox.</summary>
public class RepairRow : GameMenu<RepairRowUI>
{
    public const string AssetPath = "UI/Components/RepairRow";

    public RepairRow(Action<bool> onToggled)
        : base(AssetPath, GameMenuOption.VisibleByDefault) => UI.toggle.ValueChanged += onToggled;

    public void SetText(string descriptionKey, string partName, int price)
    {
        Set(UI.description, descriptionKey, partName);
        Set(UI.price, "game_money", price);
    }

    public void SetToggleOn(bool on) => UI.toggle.IsOn = on;

    public void FlashRed() => UI.StartRoutine(Flash(seconds: 1f));

    public SceneObject PingCheckbox() => UI.box.CreatePingAtLocation(new Vector2(-60f, 0f), faceLeft: true);

    private IEnumerator Flash(float seconds)
    {
        // Steps 0 and 2 show the bad colour and step 1 black, each for a third of the time, so 1
        // second gives two flashes of about 0.33 seconds.
        for (int step = 0; step < 3; step++)
        {
            UI.description.Color = step == 1 ? Color.Black : ThemeColors.Bad;
            yield return Wait.RealSeconds(seconds / 3f);
        }

        UI.description.Color = Color.Black;
    }
}
