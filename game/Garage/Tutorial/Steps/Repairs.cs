/*
 * Runs the repair menu as a tutorial step. The constructor shuts cancelling and repairing, queues
 * three notes and a request, and starts them after two seconds. The request opens the repair
 * button, and the adverts where reward adverts are supported. On the repair, the guide moves on
 * from the request and the base class carries on.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The repair after the first run.</summary>
public class Repairs : GarageRepairs, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public Repairs(
        PartData[] parts,
        Truck truck,
        VehicleTruck vehicle,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(parts, truck, vehicle, isTutorial: true, data, listener, owner)
    {
        repairMenu.EnableCancel(false);
        repairMenu.EnableRepairs(false);
        guide.Explain("tutorial_repairs_explanation_1", BottomLeft, Mini, 1.5f, button: "menu_ok");
        guide.Explain("tutorial_repairs_explanation_2", BottomLeft, Mini, 1.5f);
        guide.Explain(
            new("tutorial_repairs_ad_info", repairManager.TotalDiscountedRepairCost),
            BottomLeft,
            Mini,
            1.5f,
            () => guide.Ping([.. PingAdvert(), repairMenu.PingTotal(), repairMenu.PingRepairs()]),
            button: "menu_ok"
        );
        guide.Ask(new("tutorial_repairs_click_repairs", truck.TruckName), BottomLeft, Mini, () =>
        {
            guide.Ping([repairMenu.PingRepairs(), .. PingAdvert()]);
            repairMenu.SetAdsAvailable(Adverts.IsRewardAdsSupported);
            repairMenu.EnableRepairs(true);
        });
        StartCoroutine(guide.BeginAfter(2f));
    }

    /// <summary>
    /// Compares exact types, so a derived part doesn't match. With the radiator second in the
    /// repair list the result is 1; with no match, FindIndex gives -1 and this throws.
    /// </summary>
    public int GetIndexOfPartType(Type type) =>
        Array.FindIndex(repairManager.GetParts(), part => part.GetType() == type) is >= 0 and var index
            ? index
            : throw new InvalidOperationException($"Could not find part of type {type.Name} in repair parts list");

    public override Task Repair()
    {
        // Has to come before the base call, so that its effect on the profile counts for this
        // repair.
        TutorialGuide.ChipIn(profile, repairManager.TotalDiscountedRepairCost);
        return base.Repair();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    protected override void OnRepair()
    {
        guide.NextDialog();
        base.OnRepair();
    }

    /// <summary>
    /// Gives an empty array where adverts aren't supported, so the callers can spread it into their
    /// pings without a check.
    /// </summary>
    private SceneObject[] PingAdvert() => Adverts.IsRewardAdsSupported ? [repairMenu.PingAds()] : [];
}
