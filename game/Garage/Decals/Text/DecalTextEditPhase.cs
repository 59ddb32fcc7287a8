using JUXFramework;

namespace FOZ.Phases;

/// <summary>Lets the player write the words of a decal. Cancelling ends it without a record.</summary>
public class DecalTextEditPhase : GaragePhase, DecalCustomTextEditMenu.IListener
{
    private readonly DecalCustomTextEditMenu textMenu;

    /// <param name="decal">The decal to edit, or null for a new one.</param>
    public DecalTextEditPhase(DecalTextPlacement? decal, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        Decal = decal;
        textMenu = new DecalCustomTextEditMenu(decal?.Text, this);
        textMenu.Show();
    }

    public DecalTextPlacement? Decal { get; }

    public void Cancel() => End();

    public override void OnShow() => textMenu.SetActive(true);

    public override void OnHide() => textMenu.SetActive(false);

    public override void OnDestroy()
    {
        textMenu.Destroy();
        base.OnDestroy();
    }

    void DecalCustomTextEditMenu.IListener.Done(string text) => End(new Done(text));

    public sealed class Done(string text) : ReturnData<string>(text);
}
