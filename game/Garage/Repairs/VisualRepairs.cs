using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>A repair that is seen on the truck before the phase ends, unless the player skips it.</summary>
public class VisualRepairs : Repairs, ContinueBar.IListener
{
    private readonly VehicleTruck vehicle;
    private readonly ContinueBar skipMenu;
    private CancellationTokenSource? endCancelSource;

    public VisualRepairs(
        PartData[] parts,
        Truck truck,
        VehicleTruck vehicle,
        float repairDiscount,
        string garageName,
        bool isTutorial,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(parts, repairDiscount, truck, garageName, isTutorial, data, listener, owner)
    {
        this.vehicle = vehicle;
        skipMenu = new ContinueBar("menu_skip", this);
    }

    private bool IsPlaying => endCancelSource is not null;

    /// <summary>Skips only the display of the repair. The truck is repaired all the same.</summary>
    public virtual void ContinueButton() => End();

    // After a visit to the options, a repair that has been paid for must not be offered again.
    public override void OnShow()
    {
        if (IsPlaying)
            skipMenu.SetActive(true);
        else
            base.OnShow();
    }

    public override void OnHide()
    {
        base.OnHide();
        skipMenu.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        skipMenu.Destroy();
        endCancelSource?.Cancel();
    }

    protected override void OnRepair()
    {
        skipMenu.SetActive(true);
        repairMenu.SetActive(false);
        ThemeSounds.Play(ThemeSounds.Buy);
        endCancelSource?.Cancel();
        endCancelSource = new CancellationTokenSource();
        AsyncErrorHandling.WrapErrors(
            EndAfter(
                vehicle.Repair(repairManager.GetParts(), wearFixTime: 1f, preRepairDelay: 1f),
                endCancelSource.Token
            )
        );
    }

    protected override Task OnCancel()
    {
        repairMenu.EnableCancel(false);
        repairMenu.EnableAdRepair(false);
        repairMenu.EnableRepairs(false);
        return base.OnCancel();
    }

    private async Task EndAfter(Task repair, CancellationToken token)
    {
        await repair;
        await Wait.Until(() => token.IsCancellationRequested || GetActivePhase() == this);
        if (!token.IsCancellationRequested)
            End();
    }
}
