/*
 * Keeps a panel's mud in the red channel of its vertex colours, apart from the wetness and
 * coverage that Cover writes to whole renderers. Create adds the component and runs Setup, which
 * enters the panel in the replay data until OnDestroy takes it out. MudDamageController calls
 * Splat for live and replayed hits alike, and UpdatePieceMaterials whenever it writes the
 * materials.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

/// <summary>A panel that also keeps the mud it has been dragged through.</summary>
public class MudDamageTarget : DamageTarget, DamageReplayData.ITarget
{
    private static readonly int SHADER_PROP_WETNESS = Shader.IdOf("_Wetness"),
        SHADER_PROP_MUD_COVERAGE = Shader.IdOf("_MudCoverage");

    /// <summary>
    /// Sum of red over all vertices, moved by each change in Splat so that TotalMud needs no loop.
    /// </summary>
    private long sumOfMud;

    /// <summary>The mean mud on its vertices, 0 to 255.</summary>
    public float TotalMud => colors.Length == 0 ? 0f : (float)sumOfMud / colors.Length;

    public static MudDamageTarget Create(
        Placement target,
        DamageTargetParams parameters,
        DamageTargetSetting settings,
        PhysicsBody? body,
        DamageReplayData replayer,
        Entity owner,
        bool isDisplayTruck,
        DamageTargetController.IListener? breakListener
    )
    {
        var made = target.SceneObject.AddComponent<MudDamageTarget>();
        made.Setup(parameters, settings, body, replayer, owner, isDisplayTruck, breakListener);
        return made;
    }

    public override void Setup(
        DamageTargetParams parameters,
        DamageTargetSetting settings,
        PhysicsBody? body,
        DamageReplayData replayer,
        Entity owner,
        bool isDisplayTruck,
        DamageTargetController.IListener? breakListener
    )
    {
        base.Setup(parameters, settings, body, replayer, owner, isDisplayTruck, breakListener);
        replayer.AddTarget(this);
    }

    /// <param name="size">The square of the distance that the mud reaches.</param>
    public void Splat(Vector3 point, float size, float power)
    {
        // Cleared on each call, so a miss leaves false and 0. A knot within reach sets IsTouched
        // even if none of its vertices is reached.
        IsTouched = false;
        LastChange = 0f;
        FinishColorFade();
        foreach (ushort index in lookup.SearchPoints(point))
        {
            DamageSkeleton.DamageNode node = skeleton[index];
            float toNode = Vector3.Distance(node.Position, point);
            if (toNode * toNode > size)
                continue;

            animating = swapColours = IsTouched = true;
            for (int i = 0; i < node.Count; i++)
            {
                // Measured by way of the knot, not straight to the vertex, so a vertex can stay
                // clean though its knot is in reach.
                float way = toNode + node.Distances[i];
                if (way * way > size)
                    continue;
                ref Color32 color = ref colors[node.Values[i]];
                // Fades to nothing at the rim: size 0.5, power 1 and way 0.5 give 1 / 0.5 * (0.25
                // / 0.5) = 1.
                byte mud = Raise(color.r, power / size * ((size - way * way) / size));
                // Both sums need the old red, so they come before the colour is overwritten.
                sumOfMud += mud - color.r;
                LastChange += mud - color.r;
                color = color with { r = mud };
            }
        }
    }

    public void UpdatePieceMaterials(float mud, float wetness)
    {
        foreach (MeshRenderer renderer in pieceMaterials)
            Cover(renderer, mud, wetness, propertyBlock);
    }

    public override void RepairDamage(bool animate, float animTime)
    {
        base.RepairDamage(animate, animTime);
        sumOfMud = 0;
    }

    internal static void Cover(MeshRenderer renderer, float mud, float wetness, RendererValues block)
    {
        // LoseSide destroys pieces but leaves their renderers in pieceMaterials.
        if (renderer == null)
            return;
        // The block is reused from renderer to renderer, so it first takes this one's own values.
        renderer.GetValues(block);
        block.SetFloat(SHADER_PROP_WETNESS, wetness);
        block.SetFloat(SHADER_PROP_MUD_COVERAGE, mud);
        renderer.SetValues(block);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Replayer?.RemoveTarget(this);
    }
}
