/*
 * Registers a template under each part name and level of detail, and builds the part when a
 * template is run. Register walks PartCatalogue and hands the store a function for each model.
 * That function is Build, which loads the stored plan, makes the scene objects, adds the entity,
 * and then lets Connect fill its fields by name and Equip add colliders, constraints and
 * animators. This order matters, since Connect searches the objects that the plan made and Equip
 * reads the fields that Connect filled. The meshes and plans must have been stored by PartContent
 * or its like under the same paths.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;

namespace FOZ.Content.Trucks;

/// <summary>
/// Turns the finished models into what the game builds trucks from: templates with an entity on their root.
/// </summary>
public static class PartTemplates
{
    /// <summary>
    /// One full turn, which makes 200 turns a minute. It sets both the last key and the length of
    /// the clip, so the loop closes without a pause.
    /// </summary>
    private const float FanTurnSeconds = 0.3f;

    [StartUpStep]
    public static void Register()
    {
        // Registers functions only; plans and meshes are loaded when Build runs.
        foreach (var kind in PartCatalogue.All)
        foreach (var model in kind.Models)
            for (int level = 0; level < ModelKit.Levels; level++)
            {
                // Declared inside the loop, so each function below keeps its own path. The loop
                // variable itself would be shared and have its final value by the time they run.
                string path = PartModel.AtLevel(model.Name, level);
                Action<SceneObject> build = root => Build(root, kind, path);
                // Aliases get the same function and so load from the path of the model's first
                // name; nothing is stored under their own.
                foreach (string name in model.Aliases.Prepend(model.Name))
                    TemplateStore.Register(PartModel.AtLevel(name, level), build);
            }
        TemplateStore.Register(PartNames.EmptyBody, root => root.AddComponent<BodyEntity>());
        TemplateStore.Register(PartNames.EmptyEngine, root => root.AddComponent<EngineEntity>());
        TemplateStore.Register(PartNames.ErrorEntity, root => root.AddComponent<EmptyPart>()); // the caller adds the entity
    }

    /// <summary>Loads an asset from the package of all parts.</summary>
    internal static T Load<T>(string path)
        where T : EngineObject =>
        AssetStore.Load<T>(GameAssetBundles.AllParts, path)
        ?? throw new KeyNotFoundException($"\"{path}\" is missing; regenerate the content.");

    /// <summary>
    /// Works from the plan outwards: objects first, then the entity, its points, its extras, and
    /// for panels the damage.
    /// </summary>
    private static void Build(SceneObject root, PartModelSet kind, string path)
    {
        // The first match wins: a part whose channels can be coloured uses the coloured material
        // on the trim sheet, a part made for a body takes that body's paint on the paint sheet,
        // and anything else keeps its sheet's name.
        bool hasChannels = kind.Data.IsAssignableTo(typeof(IChanelColorable));
        var plan = Load<PartPlan>(path);
        SceneObject[] built = plan.Build(root, Load<Mesh>, sheet => TruckMaterials.Of(
                hasChannels && sheet == TrimSheet.Name ? TruckMaterials.Coloured
                : kind.Body is not null && sheet == Finish.Paint.Sheet ? TruckMaterials.PaintOf(kind.Body)
                : sheet
            ));
        var entity = (PartEntity)root.AddComponent(kind.Entity);
        // Must follow plan.Build, which makes the points, and precede Equip, which uses fields
        // such as the shock's pins.
        Connect(entity, root.Placement);
        Equip(entity);
        entity.Visible = true; // it notes its renderers before any of them is moved away
        if (!kind.IsPanel)
            return;
        // Relies on the plan returning its objects in the order of its points. A point with an
        // empty mesh path is a bare placement with nothing to damage.
        foreach (var (point, piece) in plan.Points.Zip(built))
            if (point.Mesh.Length > 0)
                PanelDamage.AddTo(piece, point.Mesh, kind);
    }

    /// <summary>Fills every field that holds a placement with the point of the same name, if there is one.</summary>
    private static void Connect(object holder, Placement top)
    {
        // Reflection leaves out private fields that a base class declares, so those stay as they
        // are.
        foreach (
            var field in holder
                .GetType()
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        )
        {
            // Case does not count and the first match wins: the field pins takes a point called
            // Pins. Renaming a point in a model therefore leaves its field unfilled, without an
            // error.
            Placement? point = top.IterateAllChildrenRecursive()
                .FirstOrDefault(below => below.Name.Equals(field.Name, StringComparison.OrdinalIgnoreCase));
            if (point == null)
                continue;
            // A group of link rod fields is filled from the points below its own point, so several
            // rods can use the same inner names. The holder must already exist; a null one is
            // passed over.
            if (field.FieldType == typeof(Placement))
                field.SetValue(holder, point);
            else if (field.GetValue(holder) is ChassisEntity.LinkRodParts rod)
                Connect(rod, point);
        }
    }

    /// <summary>Gives an entity what it needs besides its points.</summary>
    private static void Equip(PartEntity entity)
    {
        Placement? Point(string name) => entity.Placement.FindChild(name);
        switch (entity)
        {
            case ChassisEntity chassis:
                // The mounts are a component of their own on the Mounts point, which a chassis
                // model must have. Connect runs again because its first pass filled only the
                // entity's fields.
                chassis.Mounts = Point("Mounts")!.SceneObject.AddComponent<MountPoints>();
                Connect(chassis.Mounts, chassis.Mounts.Placement);
                chassis.CamPoints = Load<CameraPoints>(PartContent.CameraPointsPath);
                break;
            case SuspensionEntity shock:
                // Each half aims at the other, so both stay in line however the shock's ends move.
                // Connect has found the pins by now.
                shock.housingLookat = Aim(shock.Placement, shock.pins);
                shock.pinsLookAt = Aim(shock.pins, shock.Placement);
                break;
            case WheelEntity wheel:
                wheel.SceneObject.Layer = LayerTable.Rim;
                wheel.RimCollider = wheel.SceneObject.AddComponent<SphereCollider>();
                wheel.RimCollider.Radius = TyreModel.RimRadius;
                // Starts switched off, as does the tyre's collider below.
                wheel.RimCollider.Enabled = false;
                break;
            case TyreEntity tyre:
                tyre.SceneObject.Layer = LayerTable.Axle;
                tyre.WheelOffCollider = tyre.SceneObject.AddComponent<MeshCollider>();
                tyre.WheelOffCollider.Mesh = Load<Mesh>(PartContent.TyreHullPath);
                tyre.WheelOffCollider.Enabled = false;
                // Takes the mesh from the tyre's root, so the tyre's main shape has to sit there
                // and not on a child.
                BodyHulls.AddOutline(tyre.SceneObject, tyre.GetComponent<MeshHolder>()!.SharedMesh!);
                break;
            case BlowerEntity blower:
                // What a model lacks decides its kind: no valve point means NoValve, and below, no
                // belt makes a supercharger an intake.
                blower.NoValve = blower.ButterflyValve == null;
                blower.Rod = Point("Rod") is { } rod ? rod.SceneObject : null;
                break;
            case SuperchargerEntity supercharger:
                supercharger.isIntake = supercharger.Belt == null;
                break;
            case ExhaustEntity exhaust:
                exhaust.ParticlePoints = [.. Point("Outlets")!.Children];
                break;
            case HoodEntity hood:
                hood.hasBlowerHole = Point("BlowerHole") != null;
                break;
            // Matches only a radiator with at least one child, and takes every child for a fan.
            // One without children gets no animator.
            case RadiatorEntity { Placement.Children: [_, ..] fans } radiator:
                radiator.animator = radiator.SceneObject.AddComponent<StateAnimator>();
                radiator.animator.Plan = Spinning(fans);
                radiator.animator.RestsUnseen = true;
                break;
        }
    }

    /// <summary>
    /// Makes one half of a shock look at the other. It is off until the shock is fitted. The shock then stands nearly
    /// upright, so the truck's right side keeps it from twisting.
    /// </summary>
    private static LookConstraint Aim(Placement looker, Placement target)
    {
        var look = looker.SceneObject.AddComponent<LookConstraint>();
        look.Target = target;
        look.Lock = LockedAxis.X;
        look.Enabled = false;
        return look;
    }

    /// <summary>
    /// Each fan gets a track by its name, with two angles held at 0 and the third going evenly from
    /// 0 to 360 degrees, so it is at 180 after 0.15 seconds. Since 360 looks like 0, the jump back
    /// is not seen.
    /// </summary>
    private static StatePlan Spinning(IEnumerable<Placement> fans)
    {
        KeyCurve still = KeyCurve.Straight((0f, 0f)),
            round = KeyCurve.Straight((0f, 0f), (FanTurnSeconds, 360f));
        var clip = new MotionClip("Spin", FanTurnSeconds)
        {
            Loop = true,
            Tracks =
            [
                .. fans.Select(fan => new MotionTrack(fan.Name, MotionMember.LocalRotation, still, still, round)),
            ],
        };
        return new StatePlan("Fans", [], new MotionLayer(new MotionState("Spin", clip)));
    }
}
