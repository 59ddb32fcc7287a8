namespace JUXFramework;

/// <summary>A control in a list that takes the moves across that list for itself.</summary>
public interface INavigable
{
    void MoveLeft();

    void MoveRight();

    void MoveUp();

    void MoveDown();

    void Press();
}
