namespace FOZ;

/// <summary>The money that a new player begins with, as a cheque that flies in and away.</summary>
public class Cheque : GameMenu<ChequeUI>
{
    public const string AssetPath = "UI/Cheque";
    internal const string FlightState = "Flight";

    public Cheque(int chequeValue)
        : base(AssetPath) => UI.chequeValue.Text = "$" + chequeValue.ToString("#,##0");

    protected override void OnSetActive(bool active)
    {
        if (active)
            animatorInterceptor.Play(FlightState);
    }
}
