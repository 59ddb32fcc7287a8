using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Repairs as the player sees them. Paying, and taking the wear off the parts' records, is the caller's.
public sealed partial class VehicleTruck
{
    public const string SPARKTICLE_RESOURCE_PATH = "FX/Spartickle";
    private const float DentRepairSeconds = 2f;

    /// <summary>One for all repairs that are running, so that the end of the truck ends them. A rebuild doesn't: they have been paid for.</summary>
    private CancellationTokenSource? repairCancellation;

    /// <summary>Clears the parts' damage records at once. After the delay their dents spring back, and their rust fades to the wear they have now.</summary>
    /// <param name="wearFixTime">Seconds, like the delay.</param>
    public Task Repair(IEnumerable<PartData> parts, float wearFixTime, float preRepairDelay)
    {
        PartData[] repaired = [.. parts];
        foreach (DamageReplayData record in RecordsOf(repaired)) record.Repair();
        repairCancellation ??= new CancellationTokenSource();
        return PerformVisualRepair(repaired, repairCancellation.Token, wearFixTime, preRepairDelay);
    }

    public async Task PerformVisualRepair(IEnumerable<PartData> parts, CancellationToken cancellation, float wearFixTime, float preRepairDelay)
    {
        PartData[] repaired = [.. parts];
        if (preRepairDelay > 0f) await Wait.Seconds(preRepairDelay);
        if (repaired.Length == 0 || cancellation.IsCancellationRequested) return;

        audio.PlayOneShot(GameAudio.Clips.Upgrade);
        RepairDamageControllers(animate: true, DentRepairSeconds, repaired);
        await Task.WhenAll([.. repaired.SelectMany(part => StartFades(part, cancellation, wearFixTime))]);

        // Parts that were being built meanwhile come with the rust that theirs had before.
        while (IsRebuilding && !cancellation.IsCancellationRequested) await Async.Yield(Async.Priority.Background);
        if (cancellation.IsCancellationRequested) return;
        foreach (PartData part in repaired)
            if (GetEquippedPart(part.GetType())?.PartID == part.PartID) SetWearLevel(part.GetType(), part.GetWearOrDefault());
    }

    /// <summary>Fades the rust of one renderer. That takes a second, or as much of it as the repair time allows.</summary>
    public async Task SetWear(MeshRenderer renderer, CancellationToken cancellation, float targetWear, float repairTime)
    {
        if (cancellation.IsCancellationRequested) return;
        renderer.GetValues(propertyBlock);
        float initial = propertyBlock.GetFloat(SHADER_PROP_RUST_STRENGTH);
        for (float elapsed = 0f; elapsed < repairTime && !cancellation.IsCancellationRequested && renderer != null; elapsed += Clock.Delta)
        {
            float t = Numbers.Clamp01(elapsed);
            ShowWear(renderer, Numbers.Lerp(initial, targetWear, t * t * (3f - 2f * t)));
            await Async.Yield(Async.Priority.Background);
        }
    }

    /// <summary>The panels only, not their records.</summary>
    public void RepairDamageControllers(bool animate, float animTime, IEnumerable<PartData> parts) =>
        damageController?.Repair(animate, animTime, RecordsOf(parts));

    /// <summary>All dents and their records, in silence. Wear stays.</summary>
    public void RepairAll(bool animate, float animTime)
    {
        HashSet<DamageReplayData> records = [.. Damage];
        foreach (DamageReplayData record in records) record.Repair();
        damageController?.Repair(animate, animTime, records);
    }

    private static void ReportErrorBreadcrumb_PerformVisualRepair(string message, PartData? part) => Bug.Breadcrumb(message, new Dictionary<string, object?>
    {
        ["Part type"] = part?.GetType().FullName ?? "null",
        ["Info id"] = part?.Info.Id.ToString(CultureInfo.InvariantCulture) ?? "null",
    }, Bug.BreadcrumbType.Error);

    private HashSet<DamageReplayData> RecordsOf(IEnumerable<PartData> parts) => [.. parts.Select(part => Damage[part.PartID]).OfType<DamageReplayData>()];

    private IEnumerable<Task> StartFades(PartData part, CancellationToken cancellation, float seconds)
    {
        foreach (PartEntity entity in GetPartEntities(part.GetType(), includeInherited: false))
        {
            if (entity == null)
            {
                ReportErrorBreadcrumb_PerformVisualRepair("Unexpected null entity.", part);
                continue;
            }

            TemplateStore.Make(SPARKTICLE_RESOURCE_PATH).Placement.Position = entity.Bounds(enabledOnly: false).Center;
            if (entity.MeshRenderers.Count == 0) ReportErrorBreadcrumb_PerformVisualRepair("Null MeshRenderers array from entity.", part);
            foreach (MeshRenderer renderer in entity.MeshRenderers)
            {
                if (renderer == null) ReportErrorBreadcrumb_PerformVisualRepair("Null renderer in entity mesh renderers.", part);
                else if (renderer.SceneObject.Layer != shadowLayer) yield return SetWear(renderer, cancellation, part.GetWearOrDefault(), seconds);
            }
        }
    }

    private void CancelRepairs()
    {
        repairCancellation?.Cancel();
        repairCancellation?.Dispose();
        repairCancellation = null;
    }
}
