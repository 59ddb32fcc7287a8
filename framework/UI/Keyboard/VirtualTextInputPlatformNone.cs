namespace JUXFramework;

/// <summary>Does nothing, for systems that show a keyboard by themselves.</summary>
public class VirtualTextInputPlatformNone(AdvancedTextField inputField, string title)
    : VirtualTextInputPlatform(inputField, title)
{
    public override void OnClick() { }

    public override void OnSelect() { }

    public override void OnDeselect() { }

    public override void OnSubmit() { }

    public override void OnCancel() { }
}
