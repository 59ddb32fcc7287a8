/*
 * Shows the decals of one folder as a grid of labels. A pressed label reports to the menu, which
 * stores the index before it calls the listener, because the listener reads it back through
 * CurrentSelectedIndex. The array must not be empty: the title comes from its first decal.
 */
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ;

public class DecalSelectMenu : DecalGridMenu, DecalLabel.IListener
{
    /// <summary>
    /// Eight decals still get two rows, nine get three.
    /// </summary>
    private const int MostInTwoRows = 8;

    private readonly IListener listener;
    private int selectedIndex;

    /// <param name="scrollIndex">The column to open at, or the nearest when there is no such column.</param>
    public DecalSelectMenu(DecalLabelItem[] bundles, int scrollIndex, IListener listener)
        : base(rows: bundles.Length > MostInTwoRows ? 3 : 2)
    {
        this.listener = listener;
        UI.backButton.onClickAsync += listener.Back;
        UI.title.Says(DecalCategoryMenu.NameKeyOf(bundles[0].decal.Info.Group));
        selectedIndex = Fill(
            [.. bundles.Select(item => new DecalLabel(this, item))],
            scrollIndex,
            row: rows == 3 ? 1 : 0
        );
    }

    public int CurrentScrollIndex() => UI.scroll.SelectedIndex;

    public int CurrentSelectedIndex() => selectedIndex;

    public void OnSelect() => Press(selectedIndex);

    public void Select(SceneObject button)
    {
        selectedIndex = IndexOf(button);
        // The scroll counts columns, not labels: with 3 rows, index 7 lies in column 7 / 3 = 2.
        UI.scroll.MoveTo(selectedIndex / rows, immediate: false);
        listener.Select();
    }

    public interface IListener
    {
        Task Back();
        void Select();
    }
}
