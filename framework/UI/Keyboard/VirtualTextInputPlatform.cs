using System;

namespace JUXFramework;

/// <summary>A way to type without a keyboard. It is told what happens to its field.</summary>
public abstract class VirtualTextInputPlatform : IDisposable
{
    protected readonly AdvancedTextField field;
    protected readonly string title; // the placeholder, which names or suggests an answer

    protected VirtualTextInputPlatform(AdvancedTextField inputField, string title)
    {
        field = inputField;
        this.title = title;
        field.OnClick += OnClick;
        field.OnInputFieldSelected += _ => OnSelect();
        field.OnInputFieldDeselected += _ => OnDeselect();
    }

    public abstract void OnClick();
    public abstract void OnSelect();
    public abstract void OnDeselect();

    // Called by the keyboard itself, not by fields.
    public abstract void OnSubmit();
    public abstract void OnCancel();

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
