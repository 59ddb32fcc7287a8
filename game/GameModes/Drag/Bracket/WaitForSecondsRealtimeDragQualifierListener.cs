namespace FOZ;

/// <summary>Hears when the player leaves the tree of a knockout.</summary>
public interface WaitForSecondsRealtimeDragQualifierListener
{
    void Next();
}
