namespace FOZ;

/// <summary>The listener of a <see cref="CheckBackDialog"/>.</summary>
public interface WaitForSecondsRealtimeCheckBackDialogListener
{
    void Back();
}
