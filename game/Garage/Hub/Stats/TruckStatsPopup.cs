/*
 * Shows a truck's power, traction and wear as bars with values, beside its name, its logo and the
 * photo button. SetTruckStats turns raw figures into shares of the given maxima and writes them
 * through SetBar, which also clears any comparison. CompareWith therefore has to come after
 * SetTruckStats, or its marks are lost. ShowStats moves the card as a whole through the animator,
 * while the other Show methods switch single parts.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The card that describes the truck in view, with the button that takes its photo.</summary>
public class TruckStatsPopup : GameMenu<TruckStatsPopupUI>
{
    public const string AssetPath = "UI/TruckStatsPopup";

    public TruckStatsPopup(IListener listener)
        : base(AssetPath) => UI.ScreenshotButton.Clicked += listener.TakeScreenshot;

    public interface IListener
    {
        void TakeScreenshot();
    }

    public void ShowStats(bool shown)
    {
        // The animator only changes how the card looks, so the button is switched along with it
        // and can't be pressed on a hidden card.
        animatorInterceptor.SetBool("Visible", shown);
        UI.ScreenshotButton.Interactable = shown;
    }

    public void SetTruckStats(Truck? truck, float maxPower, float maxTraction)
    {
        if (truck is not null)
        {
            truck.GetTruckStats(out float power, out float traction, out float wear);
            SetTruckStats(power, maxPower, traction, maxTraction, wear);
            return;
        }
        // Without a truck only bars and values are reset; the titles and the name stay as they
        // were.
        SetBar(UI.Power, 0f, new LanguageKey(null, "0"));
        SetBar(UI.Traction, 0f, Percentage(0f));
        SetBar(UI.Wear, 0f, Percentage(0f));
    }

    /// <param name="power">In kilowatts.</param>
    public void SetTruckStats(float power, float maxPower, float traction, float maxTraction, float wear)
    {
        var powerUnit = Units.Power.FromKilowatts(power);
        Set(UI.PowerText, "stat_power");
        Set(UI.TractionText, "stat_traction");
        Set(UI.WearText, "stat_wear");
        // The share is taken in kilowatts on both sides, so the unit affects only the text: 640 of
        // 1500 fills about 0.43 of the bar. The maxima must be above zero for the shares to be
        // finite.
        SetBar(
            UI.Power,
            power / maxPower,
            new LanguageKey(
                "number_units",
                new LanguageKey("number_whole", powerUnit.Median),
                powerUnit.MedianName.Short
            )
        );
        SetBar(UI.Traction, traction / maxTraction, Percentage(traction / maxTraction));
        SetBar(UI.Wear, MathF.Round(wear, 2), Percentage(wear)); // no block for what reads as 0 %
        UI.TruckNameText.SceneObject.SetActive(true);
    }

    /// <summary>Colours what the figures just set would gain or lose, compared with the truck as it is.</summary>
    public void CompareWith(Truck truck, float maxPower, float maxTraction)
    {
        // Former takes the share of the truck as it is, while Progress keeps the one just set.
        // Wear is left out of the comparison.
        truck.GetTruckStats(out float power, out float traction, out _);
        UI.Power.ProgressBar.Former = power / maxPower;
        UI.Traction.ProgressBar.Former = traction / maxTraction;
    }

    public void SetLogo(string logoPath) => UI.Logo.Sprite = Assets.Load<Sprite>(logoPath);

    /// <summary>
    /// The sprite is checked at the time of the call, so SetLogo has to come first; without a
    /// sprite the group stays hidden.
    /// </summary>
    public void ShowLogo(bool visible) => UI.LogoGroup.SceneObject.SetActive(visible && UI.Logo.Sprite != null);

    public void SetTruckName(string truckName) => UI.TruckNameText.Text = truckName;

    public void ShowTruckName(bool visible) => UI.ShowName(visible);

    public void ShowScreenshotButton(bool visible) => UI.ScreenshotButton.SceneObject.SetActive(visible);

    /// <summary>Says that a photo has been taken.</summary>
    public void Flash()
    {
        UI.Flash.Alpha = 0.6f;
        // Fades back to 0, the transparency the template gives the shape.
        UI.Flash.alphaTo(0.3f, 0f, Ease.CubicOut);
    }

    private static LanguageKey Percentage(float share) => new("number_percentage", MathF.Round(share * 100f));

    private void SetBar(StatBarUI bar, float share, LanguageKey value)
    {
        Set(bar.Text, value);
        bar.ProgressBar.Progress = share;
        // Otherwise the marks of an earlier comparison would stay beside the new figures.
        bar.ProgressBar.Former = null;
    }
}
