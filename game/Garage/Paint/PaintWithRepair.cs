/*
 * Puts a repair prompt before the purchase when parts that are to be painted show wear.
 * TryPurchasePaint opens the dialog, whose answer returns through Accept or Cancel. Accept pays
 * for a PaintRepairBundle, and CompleteTransaction tells by that type whether to repair as well as
 * paint. Once skipRepairsBar is set the purchase is done: the paint menu is hidden, and the bar's
 * button ends the phase. Without worn parts the purchase runs as in the base class.
 */
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Repairs worn panels together with their new coat, in one purchase, because nobody paints over rust.
/// </summary>
public class PaintWithRepair : Paint, PaintColorRepairDialog.IListener, ContinueBar.IListener
{
    private const float WearFixSeconds = 1f,
        SecondsBeforeRepair = 1f;

    private readonly RepairManager repairManager;
    private PaintColorRepairDialog? repairDialog;
    private ContinueBar? skipRepairsBar;

    /// <summary>
    /// The base constructor has to run before SetUp, which filters its Parts.
    /// </summary>
    public PaintWithRepair(
        PartData[] parts,
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(parts, truck, vehicle, probeAnchor, data, listener, owner) => repairManager = SetUp();

    public PaintWithRepair(
        BodyData[] panels,
        Truck truck,
        VehicleTruck vehicle,
        Placement? probeAnchor,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(panels, truck, vehicle, probeAnchor, data, listener, owner) => repairManager = SetUp();

    public override void OnShow()
    {
        // Once the bar exists the purchase is over, so the bar returns in place of what the base
        // class shows.
        if (skipRepairsBar != null)
            skipRepairsBar.SetActive(true);
        else
            base.OnShow();
    }

    public override void OnHide()
    {
        base.OnHide();
        if (repairDialog != null)
            repairDialog.SetActive(false);
        if (skipRepairsBar != null)
            skipRepairsBar.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        repairDialog.SafeDestroy();
        skipRepairsBar.SafeDestroy();
    }

    public void Accept()
    {
        repairDialog!.Hide();
        var repair = new CashPurchaseData(repairManager.TotalDiscountedRepairCost);
        AsyncErrorHandling.WrapErrors(
            PayFor(new PaintRepairBundle(repair, new PaintBundle(paintUtility.GetPurchasables())))
        );
    }

    public void ContinueButton() => End(new Exit(Parts));

    /// <summary>
    /// Nothing was paid, so painting goes on: the controller that TryPurchasePaint switched off is
    /// switched on again.
    /// </summary>
    void PaintColorRepairDialog.IListener.Cancel()
    {
        repairDialog!.Hide();
        controller.IsEnabled = true;
    }

    protected override Task TryPurchasePaint()
    {
        if (repairManager.PartCount < 1)
            return base.TryPurchasePaint();
        EngineLog.Note("Opening Repair Prompt...");
        controller.IsEnabled = false; // the stick now chooses an answer
        // Each prompt gets a new dialog, because the price is fixed when it is built and the
        // colours may have changed since a cancel.
        repairDialog.SafeDestroy();
        repairDialog = new PaintColorRepairDialog(this, repairManager.TotalDiscountedRepairCost + GetTotalCost());
        repairDialog.Show();
        return Task.CompletedTask;
    }

    protected override void CompleteTransaction(IPurchasable product)
    {
        if (product is not PaintRepairBundle)
        {
            base.CompleteTransaction(product);
            return;
        }

        repairManager.RepairAllParts();
        // This is not awaited, so the paint is applied and the bar appears while the repair may
        // still be running.
        AsyncErrorHandling.WrapErrors(vehicle.Repair(repairManager.GetParts(), WearFixSeconds, SecondsBeforeRepair));
        ApplyPurchasedPaint();
        skipRepairsBar = new ContinueBar("menu_continue", this);
        skipRepairsBar.SetActive(true);
        paintMenu.SetActive(false);
    }

    /// <summary>
    /// Parts that cannot wear, or whose wear is not shown, are left out; if none remain,
    /// TryPurchasePaint skips the prompt.
    /// </summary>
    private RepairManager SetUp() =>
        new(
            Parts.Where(static part => part is IWearable && ShopLayout.ShowsWear(part.Wear)),
            truck,
            profile,
            profile.TotalRepairDiscount,
            limitByPlayerCash: false
        );

    /// <summary>
    /// The price is the sum of what is inside: a repair of 300 and paint for 500 make one purchase
    /// of 800.
    /// </summary>
    public sealed class PaintRepairBundle(params IPurchasable[] purchasables) : IPurchasable
    {
        public int Price => purchasables.TotalCost();
        public bool IsIAP => false;
        public string IAPcode => "";
        public int Id => 0;
    }
}
