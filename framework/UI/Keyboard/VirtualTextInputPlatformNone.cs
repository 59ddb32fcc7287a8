namespace JUXFramework;

/// <summary>Where the system brings a keyboard by itself.</summary>
public class VirtualTextInputPlatformNone(AdvancedTextField inputField, string title) : VirtualTextInputPlatform(inputField, title)
{
    public override void OnClick() { }
    public override void OnSelect() { }
    public override void OnDeselect() { }
    public override void OnSubmit() { }
    public override void OnCancel() { }
}
