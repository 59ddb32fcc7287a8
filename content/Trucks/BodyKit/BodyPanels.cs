using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>The panels of each body. A model's name is its kind and its style, counted from 1: "Hood2".</summary>
public static class BodyPanels
{
    /// <summary>
    /// The models of a kind have equally many painted surfaces, or none, so that they can take turns in one place of
    /// the picture.
    /// </summary>
    public static PartModelSet[] Of(BodyPlan body)
    {
        bool isCustomizable = body.Livery is null;
        PartModel Model(string name, Func<PanelModels, Part> make) =>
            new(body.Folder + name, kit => make(new PanelModels(kit, body)));
        IEnumerable<PartModel> Styles(string kind, int count, Func<PanelModels, int, Part> make) =>
            Enumerable
                .Range(0, isCustomizable ? count : 1)
                .Select(style => Model($"{kind}{style + 1}", panels => make(panels, style)));
        PartModelSet Kind<TData, TEntity>(params IEnumerable<PartModel> models) =>
            new(typeof(TData), typeof(TEntity), [.. models]) { Body = body };

        // The racing hood always has its hole; the others get one when the engine needs it.
        IEnumerable<PartModel> hoods = Styles("Hood", 3, (panels, style) =>
            panels.Hood(style, hasHole: style == 2 && body.HasLongHood)
        );
        hoods = body.HasLongHood
            ? hoods.Concat(
                Styles("Hood", 2, (panels, style) => panels.Hood(style, hasHole: true))
                    .Select(hood => hood with { Name = hood.Name + "_BlowerAlt" })
            )
            : hoods.Select(hood => hood with { Aliases = [hood.Name + "_BlowerAlt"] });
        PartModelSet[] kinds =
        [
            Kind<CabinData, BodyEntity>(Model("Cabin1", panels => panels.Cabin())),
            Kind<RearData, BodyEntity>(Model("Rear1", panels => panels.Rear())),
            Kind<FrontArchData, BodyEntity>(
                Styles("FrontArch", 2, (panels, style) => panels.FrontArch(isWide: style == 1))
            ),
            Kind<HoodData, HoodEntity>(hoods),
            Kind<GrillData, BodyEntity>(Styles("Grill", 3, (panels, style) => panels.Grill(PatternOf(body, style)))),
            Kind<TrayDoorData, BodyEntity>(Model("TrayDoor1", panels => panels.TrayDoor())),
            Kind<FrontBumperData, FrontBumperEntity>(
                Styles("FrontBumper", 3, (panels, style) =>
                    panels.FrontBumper(isCustomizable ? style : body.Bumpers.Front)
                )
            ),
            Kind<RearBumperData, BodyEntity>(
                Styles("RearBumper", 3, (panels, style) =>
                    panels.RearBumper(isCustomizable ? style : body.Bumpers.Rear)
                )
            ),
            Kind<CanopyData, BodyEntity>(
                Styles("Canopy", body.Canopies.Length, (panels, style) => panels.Canopy(body.Canopies[style]))
                    .Take(body.Canopies.Length)
            ),
        ];
        return Array.FindAll(kinds, kind => kind.Models.Length > 0);
    }

    /// <summary>The body's own grille, then another plated one, then the one for racing.</summary>
    public static GrillPattern PatternOf(BodyPlan body, int style) =>
        style switch
        {
            0 => body.Grill,
            1 => body.Grill == GrillPattern.Bars ? GrillPattern.Slots : GrillPattern.Bars,
            _ => body.Grill == GrillPattern.Net ? GrillPattern.Teeth : GrillPattern.Net,
        };

    /// <summary>Returns the places of the panels' paint in the picture that they share.</summary>
    public static PanelLayout LayOut(BodyPlan body) => new(Painted(body));

    /// <summary>The painted shapes of each kind: the finest ones of the first model that has any paint.</summary>
    public static IEnumerable<(string Name, Shape Shape)> Painted(BodyPlan body) =>
        from kind in Of(body)
        let model = kind
            .Models.Select(model => model.Make(new ModelKit(0)))
            .FirstOrDefault(model => model.Shape!.Faces.Exists(face => face.Finish == Finish.Paint))
        where model is not null
        from sheet in SheetsOf(kind.Name, model)
        select sheet;

    /// <summary>
    /// All pieces of a model that lie on the picture of the panels, under the names by which they are laid out.
    /// </summary>
    public static IEnumerable<(string Name, Shape Shape)> SheetsOf(string kind, Part model) =>
        from piece in model.Children.Prepend(model)
        where piece.Shape is not null && piece.Shape.Faces.Exists(face => face.Finish.Sheet == Finish.Paint.Sheet)
        select (piece == model ? kind : $"{kind} {piece.Name}", piece.Shape);

    /// <summary>The body as it is sold, without a canopy: all that throws shade on the frame.</summary>
    public static Shape Solid(BodyPlan body, ModelKit kit) =>
        new Shape().Join([
            .. Of(body).Where(kind => kind.Data != typeof(CanopyData)).Select(kind => kind.Models[0].Make(kit).Solid()),
        ]);
}
