/*
 * Runs the ripples of one water on three height maps that trade roles. OnStarted calls
 * PrepareWaves once, after AddStillForm has read the shared material that is replaced here. From
 * then on Simulate sets fade and calls StepWaves at intervals, until Deactivate stops it and calls
 * ClearWaves. OnDestroyed ends with ReleaseWaves.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// The waves are heights in a texture. A camera draws into it whatever pushes the water, and the graphics card lets the
// waves spread.
public partial class Water
{
    private const int Resolution = 128;
    private const float WaveSpeed = 0.15f,
        WaveDamping = 0.15f,
        WaveStep = 0.03f;

    private static readonly int fadeId = Shader.IdOf("_Fade"),
        previousId = Shader.IdOf("_PreviousTex"),
        maxDepthId = Shader.IdOf("_MaxDepth"),
        heightMapId = Shader.IdOf("_HeightMap");

    private RenderTexture previous = null!,
        current = null!,
        next = null!,
        normals = null!;
    private Material shading = null!,
        simulation = null!,
        heightToNormal = null!;
    private SceneCamera fromAbove = null!;
    private float fade = 1f;

    /// <summary>
    /// The damped wave equation in finite steps: the weights of a point's height, its former height and its neighbours
    /// for its next height.
    /// </summary>
    private static Vector4 WaveCoefficients()
    {
        // Texels that a wave crosses in a step: 0.15 * 0.03 * 128 = 0.576. The square, 0.332, must
        // stay below 0.5 or the heights grow without limit; a Resolution of 256 would give 1.33.
        // The weights come to 0.671, -0.996 and 0.331 for each of four neighbours, 1 in all, so a
        // level surface stays level.
        float reach = WaveSpeed * WaveStep * Resolution,
            squared = reach * reach,
            loss = WaveDamping * WaveStep;
        return new Vector4(4f - 8f * squared, loss - 2f, 2f * squared, 0f) / (loss + 2f);
    }

    private void PrepareWaves()
    {
        previous = MakeMap("WaterInternalMap0");
        current = MakeMap("WaterInternalMap1");
        next = MakeMap("WaterInternalMap2");
        normals = MakeMap("WaterInternalNormal");
        MakeCamera();

        // A copy, so that the maps and fade of this water don't show on others with the same
        // material.
        waterRenderer.SharedMaterial = shading = waterRenderer.SharedMaterial!.Clone();
        shading.Values.SetMatrix(
            "_OrthCamViewProj",
            Placement.ToWorld * fromAbove.Placement.ToLocal * fromAbove.Projection
        );
        shading.Values.SetTexture("_WorldNormal", normals);
        shading.Values.SetFloat(maxDepthId, maxDepth);
        simulation = new Material("Hidden/Game/Water/Simulation");
        simulation.Values.SetFloat("_Damping", damping);
        simulation.Values.SetVector("_Parameters", WaveCoefficients());
        heightToNormal = new Material("Hidden/Game/Water/Height To Normal");
        ClearWaves();
        StepWaves();

        static RenderTexture MakeMap(string name) =>
            new(Resolution, Resolution) { Name = name, Wrap = TextureWrap.Clamp };
    }

    private void MakeCamera()
    {
        Bounds surface = waterRenderer.Bounds;
        fromAbove = new SceneObject("Orthographic Camera").AddComponent<SceneCamera>();
        fromAbove.Enabled = false;
        fromAbove.Placement.SetPose(surface.Center, Rotations.Euler(90f, 0f, 90f));
        fromAbove.Placement.SetParent(Placement);
        fromAbove.IsOrthographic = true;
        fromAbove.Near = 0f;
        fromAbove.Far = 10f;
        fromAbove.Aspect = 1f;
        // Half the longer side, so a surface of 20 by 12 metres fits into the square map.
        fromAbove.HalfHeight = MathF.Max(surface.Size.X, surface.Size.Z) / 2f;
        fromAbove.LayerMask = 1 << LayerTable.Push;
    }

    private void ClearWaves()
    {
        // The former heights must go too: with their weight of -0.996 they would start the waves
        // again.
        foreach (var heights in (ReadOnlySpan<RenderTexture>)[previous, current, next])
            using (Drawing.Into(heights))
                Drawing.Clear(Color.Black);
        Drawing.Picture(current, normals, heightToNormal);
    }

    private void StepWaves()
    {
        fromAbove.Stamp(current);
        simulation.Values.SetFloat(fadeId, fade);
        simulation.Values.SetTexture(previousId, previous);
        Drawing.Picture(current, next, simulation);

        heightToNormal.Values.SetFloat(fadeId, fade);
        heightToNormal.Values.SetFloat(maxDepthId, maxDepth);
        Drawing.Picture(next, normals, heightToNormal);
        // Set in each step because the newest heights move from map to map: starting with 0, 1, 2,
        // the steps write 2, 0, 1.
        shading.Values.SetTexture(heightMapId, next);
        shading.Values.SetFloat(fadeId, fade);
        (previous, current, next) = (current, next, previous);
    }

    private void ReleaseWaves()
    {
        foreach (
            var made in (ReadOnlySpan<EngineObject>)
                [normals, previous, current, next, shading, simulation, heightToNormal]
        )
            Destroy(made);
    }
}
