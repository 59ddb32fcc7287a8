/*
 * Runs the phase in which the player picks a decal from one folder. The constructor gives each
 * decal the record that choosing it ends with, and hands the same array to the menu, so that the
 * menu's selected index also finds the record in bundles. Choosing and going back both pass
 * through Leave, which stores the column before it ends the phase.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The decals of one folder. It opens where the player left that folder last.</summary>
public class DecalSelection : GaragePhase, DecalSelectMenu.IListener
{
    private readonly DecalLabelItem[] bundles;
    private readonly DecalSelectMenu decalMenu;
    private readonly string decalFolder;

    /// <param name="decalFolder">The name of a category that has decals.</param>
    public DecalSelection(string decalFolder, Truck truck, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.decalFolder = decalFolder;
        // A truck without decal data wears none of them.
        bundles =
        [
            .. DecalsOf(decalFolder)
                .Select(static info => new DecalData(info))
                .Select(decal => new DecalLabelItem(
                    decal,
                    profile.Owns(decal),
                    truck.DecalData?.Equipped(decal.Info) ?? false,
                    1f,
                    Quaternion.Identity,
                    new DecalSelected(decal)
                )),
        ];
        decalMenu = new DecalSelectMenu(
            bundles,
            profile.LastDecalFolderIndex.TryGetValue(decalFolder, out int column) ? column : -1,
            this
        );
        decalMenu.SetActive(true);
    }

    public static IEnumerable<DecalInfo> DecalsOf(string folder) =>
        Info.ByType<DecalInfo>().Where(decal => decal.Group == folder);

    public void Select() => Leave(bundles[decalMenu.CurrentSelectedIndex()].data);

    public override void OnShow() => decalMenu.SetActive(true);

    public override void OnHide() => decalMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        decalMenu.Destroy();
        // Comes after the menu is destroyed, because this also unloads the icons that its labels
        // show.
        Assets.UnloadBundle(GameAssetBundles.Decals, unloadAllLoadedObject: true);
    }

    Task DecalSelectMenu.IListener.Back()
    {
        Leave(new Back());
        return Task.CompletedTask;
    }

    private void Leave(IData record)
    {
        // The column is read before the phase ends, because OnDestroy destroys the menu that knows
        // it.
        profile.LastDecalFolderIndex[decalFolder] = decalMenu.CurrentScrollIndex();
        End(record);
    }

    public sealed class Back : PhaseData;

    public sealed class DecalSelected(DecalData decal) : ReturnData<DecalData>(decal);
}
