namespace FOZ;

/// <summary>Is told when the player leaves the tree of a knockout.</summary>
public interface WaitForSecondsRealtimeDragQualifierListener
{
    void Next();
}
