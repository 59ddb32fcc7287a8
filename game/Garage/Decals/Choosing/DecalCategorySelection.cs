/*
 * Lets the player choose a folder of decals and ends with the choice as its data. The folder for
 * custom text is the exception: it opens DecalTextEditPhase on top, and this phase ends only when
 * that one returns a text. The focused column is kept in the profile, so the menu opens there
 * again.
 */
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The folders of decals. The one for the player's own words opens the editor instead.</summary>
public class DecalCategorySelection : GaragePhase, DecalCategoryMenu.IListener
{
    private const string CustomTextKey = "decal_category_customtext";

    private readonly DecalCategoryMenu decalMenu;
    private readonly IPhaseData data;

    /// <param name="truck">Not used, because all trucks are offered the same decals.</param>
    public DecalCategorySelection(Truck truck, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.data = data;
        decalMenu = new DecalCategoryMenu(DecalCategoryMenu.AllFolders(), profile.LastDecalIndex, this);
        decalMenu.SetActive(true);
    }

    public void Select(DecalCategoryInfo category, int index)
    {
        if (category.Key == CustomTextKey)
            _ = new DecalTextEditPhase(null, data, this);
        else
            End(new CategorySelected(category));
    }

    public void PreviewItem(DecalCategoryInfo category, int index) => profile.LastDecalIndex = index;

    public void TransitionValueChanged(float value) { }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        // Here data is the editor's result and hides the field of that name. If the editor ends
        // without Done, this check leaves the folder menu as it is.
        if (sender is DecalTextEditPhase && data is DecalTextEditPhase.Done done)
            End(new CustomTextSelected(done.Data));
    }

    public override void OnShow() => decalMenu.SetActive(true);

    public override void OnHide() => decalMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The menu goes before the bundle, because unloading also destroys the decals that its
        // labels show.
        decalMenu.Destroy();
        Assets.UnloadBundle(GameAssetBundles.Decals, unloadAllLoadedObject: true);
    }

    /// <summary>
    /// Explicit, because a class can't have both a method and a nested type called Back.
    /// </summary>
    void DecalCategoryMenu.IListener.Back() => End(new Back());

    void DecalCategoryMenu.IListener.Edit() => End(new Edit());

    public sealed class Back : PhaseData;

    public sealed class Edit : PhaseData;

    public sealed class CategorySelected(DecalCategoryInfo category) : ReturnData<DecalCategoryInfo>(category);

    public sealed class CustomTextSelected(string text) : ReturnData<string>(text);
}
