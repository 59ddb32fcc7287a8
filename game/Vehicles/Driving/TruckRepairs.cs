/*
 * Runs what the player sees and hears of a repair: panels spring back, sparks fly and rust fades.
 * Repair clears the damage records, then hands its copy of the parts and the shared token to
 * PerformVisualRepair, which can also be called directly with a token of the caller's own. That
 * method waits out the delay, starts one fade per renderer through StartFades and SetWear, and
 * sets the final wear once no rebuild is running. RepairAll mends dents and records alone, without
 * touching wear.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shows repairs of a truck to the player. Paying for them, and taking the wear off the parts' records, is left to the
/// caller.
/// </summary>
internal sealed class TruckRepairs(VehicleTruck truck, IAudio audio)
{
    private const float DentRepairSeconds = 2f;

    /// <summary>
    /// Shared by all repairs that are running, so that they end with the truck. A rebuild doesn't end them, since they
    /// have been paid for.
    /// </summary>
    private CancellationTokenSource? repairCancellation;

    public Task Repair(IEnumerable<PartData> parts, float wearFixTime, float preRepairDelay)
    {
        PartData[] repaired = [.. parts];
        // Done before the first wait, so the records are clear even if the truck cancels the
        // visible part during the delay.
        foreach (DamageReplayData record in RecordsOf(repaired))
            record.Repair();
        // Cancel sets the field to null, so the next repair gets a source that isn't cancelled
        // yet.
        repairCancellation ??= new CancellationTokenSource();
        return PerformVisualRepair(repaired, repairCancellation.Token, wearFixTime, preRepairDelay);
    }

    public async Task PerformVisualRepair(
        IEnumerable<PartData> parts,
        CancellationToken cancellation,
        float wearFixTime,
        float preRepairDelay
    )
    {
        // The parts are gone through several times, with waits in between, so a copy keeps later
        // changes to the caller's collection out.
        PartData[] repaired = [.. parts];
        if (preRepairDelay > 0f)
            await Wait.Seconds(preRepairDelay);
        // The delay doesn't take the token, so a cancellation during it is only noticed here,
        // before any sound or spark.
        if (repaired.Length == 0 || cancellation.IsCancellationRequested)
            return;

        audio.PlayOneShot(GameAudio.Clips.Upgrade);
        RepairDamageControllers(animate: true, DentRepairSeconds, repaired);
        // Spreading into an array starts all fades before the first is awaited, so they run side
        // by side. The dents aren't awaited.
        await Task.WhenAll([.. repaired.SelectMany(part => StartFades(part, cancellation, wearFixTime))]);

        // Parts that were being built in the meantime still show the rust from before the repair.
        while (truck.IsRebuilding && !cancellation.IsCancellationRequested)
            await Async.Yield(Async.Priority.Background);
        if (cancellation.IsCancellationRequested)
            return;
        // A part swapped during the fade is skipped, or its wear would be put on the part that
        // replaced it.
        foreach (PartData part in repaired)
            if (truck.GetEquippedPart(part.GetType())?.PartID == part.PartID)
                truck.SetWearLevel(part.GetType(), part.GetWearOrDefault());
    }

    public async Task SetWear(MeshRenderer renderer, CancellationToken cancellation, float targetWear, float repairTime)
    {
        if (cancellation.IsCancellationRequested)
            return;
        // Starting from the wear on show avoids a jump when the renderer is already part of the
        // way there.
        float initial = truck.WearShownBy(renderer);
        for (
            float elapsed = 0f;
            elapsed < repairTime && !cancellation.IsCancellationRequested && renderer != null;
            elapsed += Clock.Delta
        )
        {
            // Eases in and out over the first second. From 0.8 to 0, a quarter of a second gives a
            // blend of 0.156 and shows 0.675. A longer repair time just holds the target.
            float t = Numbers.Clamp01(elapsed);
            truck.ShowWear(renderer, Numbers.Lerp(initial, targetWear, t * t * (3f - 2f * t)));
            await Async.Yield(Async.Priority.Background);
        }
    }

    public void RepairDamageControllers(bool animate, float animTime, IEnumerable<PartData> parts) =>
        truck.DamageController?.Repair(animate, animTime, RecordsOf(parts));

    public void RepairAll(bool animate, float animTime)
    {
        // One copy serves both steps, so the panels are repaired for exactly the records cleared
        // here.
        HashSet<DamageReplayData> records = [.. truck.Damage];
        foreach (DamageReplayData record in records)
            record.Repair();
        truck.DamageController?.Repair(animate, animTime, records);
    }

    public void Cancel()
    {
        // Running repairs must see the cancellation before the source is disposed of. A second
        // call does nothing.
        repairCancellation?.Cancel();
        repairCancellation?.Dispose();
        repairCancellation = null;
    }

    private static void ReportErrorBreadcrumb_PerformVisualRepair(string message, PartData? part) =>
        Bug.Breadcrumb(
            message,
            new Dictionary<string, object?>
            {
                ["Part type"] = part?.GetType().FullName ?? "null",
                ["Info id"] = part?.Info.Id.ToString(CultureInfo.InvariantCulture) ?? "null",
            },
            Bug.BreadcrumbType.Error
        );

    /// <summary>
    /// Parts without a record drop out, and a part listed twice counts once.
    /// </summary>
    private HashSet<DamageReplayData> RecordsOf(IEnumerable<PartData> parts) =>
        [.. parts.Select(part => truck.Damage[part.PartID]).OfType<DamageReplayData>()];

    /// <summary>
    /// Runs only while it is enumerated: each step makes the sparks and starts the fade, so going
    /// through it twice would do both twice.
    /// </summary>
    private IEnumerable<Task> StartFades(PartData part, CancellationToken cancellation, float seconds)
    {
        foreach (PartEntity entity in truck.GetPartEntities(part.GetType(), includeInherited: false))
        {
            if (entity == null)
            {
                ReportErrorBreadcrumb_PerformVisualRepair("Unexpected null entity.", part);
                continue;
            }

            TemplateStore.Make(VehicleTruck.SPARKTICLE_RESOURCE_PATH).Placement.Position = entity
                .Bounds(enabledOnly: false)
                .Center;
            if (entity.MeshRenderers.Count == 0)
                ReportErrorBreadcrumb_PerformVisualRepair("Null MeshRenderers array from entity.", part);
            foreach (MeshRenderer renderer in entity.MeshRenderers)
            {
                // The null check must come before the layer is read. Shadow renderers get no fade.
                if (renderer == null)
                    ReportErrorBreadcrumb_PerformVisualRepair("Null renderer in entity mesh renderers.", part);
                else if (renderer.SceneObject.Layer != LayerTable.Shadow)
                    yield return SetWear(renderer, cancellation, part.GetWearOrDefault(), seconds);
            }
        }
    }
}
