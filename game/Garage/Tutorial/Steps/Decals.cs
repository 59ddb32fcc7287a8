/*
 * Runs the decal editor as a tutorial step in which each tool gets a note before any can be used.
 * The constructor locks the tools, queues seven tool notes and a closing one, and starts them with
 * NextDialog. Each note points at its tool when it comes up. Going on from the last one unlocks
 * the tools and highlights the buy button, by which the player finishes.
 */
using System;
using EngineLayer;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The decal tools, locked until each has been explained.</summary>
public class Decals : DecalAddPhase, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public Decals(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCollectionData decalCollectionData,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        CameraController controller,
        DecalCameraRestrictorEntity cameraRestrictor,
        DecalPlacement selectedDecal,
        int maxDecalsAllowed,
        Truck truck,
        IPhaseData data,
        bool invertYAxis,
        IListener listener,
        IPhaseOwner owner
    )
        : base(
            vehicleTruck,
            decalCollider,
            decalCollectionData,
            camera,
            cameraDirector,
            controller,
            cameraRestrictor,
            selectedDecal,
            decalPurchased: true,
            isNewDecal: true,
            maxDecalsAllowed,
            truck,
            data,
            invertYAxis,
            listener,
            owner
        )
    {
        EnableTools(false);
        // Kept out of EnableTools, so cancelling stays off after the tools are unlocked.
        decalMenu.EnableCancel(false);

        // The braces are part of the keys.
        ExplainTool("tutorial_decal_rotate{touch}", decalMenu.PingRotate);
        // The ping methods are passed uncalled, and ExplainTool runs each one when its note
        // appears. Calling them here would point at the tools before the first note.
        ExplainTool("tutorial_decal_scale{touch}", decalMenu.PingScale);
        ExplainTool("tutorial_decal_move{touch}", decalMenu.PingMove);
        ExplainTool("tutorial_decal_paint{touch}", decalMenu.PingPaint);
        ExplainTool("tutorial_decal_camera{touch}", decalMenu.PingCamera);
        ExplainTool("tutorial_decal_mirror{touch}", decalMenu.PingMirror);
        ExplainTool("tutorial_decal_flip{touch}", decalMenu.PingFlip);
        guide.Explain(
            "tutorial_decal_finish",
            TopRight,
            Normal,
            1f,
            () => guide.Ping(decalMenu.PingBuy()),
            then: () =>
            {
                EnableTools(true);
                decalMenu.HighlightBuyButton();
            }
        );
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    // Places the notes beside the line below the title, which the last of them mentions.
    private void ExplainTool(string key, Func<SceneObject> ping) =>
        guide.Explain(key, TopRight, Normal, 1f, () => guide.Ping(ping()));

    private void EnableTools(bool enabled)
    {
        decalMenu.SetInteractable(enabled);
        decalMenu.EnableBuy(enabled);
        // The painter is a separate object from the menu, so it needs a lock of its own, camera
        // included.
        painter.SetActive(enabled);
        painter.CanMoveCamera = enabled;
    }
}
