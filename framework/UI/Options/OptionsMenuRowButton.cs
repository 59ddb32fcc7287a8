namespace JUXFramework;

/// <summary>A row without a value: it is clicked like any button.</summary>
public class OptionsMenuRowButton : OptionsMenuRowComponent, IOptionsRowButton
{
    public override void MoveLeft() { }

    public override void MoveRight() { }
}
