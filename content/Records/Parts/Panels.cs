/*
 * Generates the body panels from the list of bodies instead of writing out rows. Records numbers
 * the bodies and calls Of for each; Of calls its local function Styles once per kind of panel,
 * which makes one record per style and lets a callback adjust it. Pro bodies, those with a livery,
 * get one style per kind, with fixed ids, a higher price and a changed name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// The panels of all bodies. Those that a body is sold with have the body's number as their id; each further style adds
/// a hundred to it.
/// </summary>
internal sealed class Panels : IRecordTable
{
    /// <summary>
    /// Multiplies the price of the first style for pro bodies: a stock hood of 300 becomes 4200.
    /// </summary>
    private const int ProPriceFactor = 14;

    /// <summary>Turns panels of the rear on their tiles, which would otherwise show the inside.</summary>
    private static readonly Quaternion fromBehind = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    /// <summary>Code asks for the panels of the pro trucks by these ids.</summary>
    private static readonly Dictionary<string, (int Zudezi, int Vozi)> proIds = new()
    {
        ["Cabin"] = (13, 14),
        ["FrontArch"] = (23, 24),
        ["Grill"] = (69, 70),
        ["Hood"] = (74, 75),
        ["Rear"] = (33, 34),
        ["TrayDoor"] = (12, 13),
        ["FrontBumper"] = (12, 13),
        ["RearBumper"] = (12, 13),
        ["Canopy"] = (0, 4),
    };

    /// <summary>
    /// The number of a body is its place in Bodies.All plus one, and it becomes a panel id.
    /// Inserting or moving a body there therefore changes the ids of the ordinary bodies after it;
    /// append new ones instead.
    /// </summary>
    public IEnumerable<Info> Records => Bodies.All.SelectMany((body, i) => Of(body, i + 1));

    /// <summary>
    /// Number matters only to ordinary bodies, since pro bodies take their ids from proIds.
    /// </summary>
    private static IEnumerable<Info> Of(BodyPlan body, int number)
    {
        bool isPro = body.Livery is not null;
        IEnumerable<Info> Styles<T>(MountPoint offers, Action<T, int>? adjust, params (string Name, int Price)[] styles)
            where T : BodyInfo, new()
        {
            // CabinInfo gives "Cabin". The result serves as the table's kind, the key into proIds
            // and part of Source, so renaming an Info type changes all three.
            string kind = typeof(T).Name[..^"Info".Length];
            // A pro body of any type but VoziDorud takes the Zudezi id. The lookup runs before the
            // styles are looked at, so each kind used below needs an entry in proIds even if a pro
            // body has no such panel; a missing key throws.
            int id =
                !isPro ? number
                : body.Type == TruckType.VoziDorud ? proIds[kind].Vozi
                : proIds[kind].Zudezi;
            // A canopy stands on the RearArchTop point, which the tray offers, so it needs a tray;
            // the other panels need just the chassis.
            return PartTable.Of(
                kind,
                needs: typeof(T) == typeof(CanopyInfo) ? MountPoint.RearArchTop : MountPoint.Chassis,
                offers,
                [
                    .. styles
                        .Take(isPro ? 1 : styles.Length)
                        .Select(
                            (style, i) =>
                            {
                                // For body 3 the second hood gets id 103 and a Source ending in
                                // Hood2, as ids count styles from zero and sources from one. The
                                // step of 100 keeps ids apart while body numbers do not pass 100.
                                // A pro body has only style 0, so its id is the one in proIds
                                // unchanged.
                                var panel = new T
                                {
                                    Id = id + 100 * i,
                                    Truck = body.Type,
                                    Source = $"{body.Folder}{kind}{i + 1}",
                                    BasePrice = style.Price * (isPro ? ProPriceFactor : 1),
                                    Name = isPro
                                        ? style.Name.Replace("Stock", "Works", StringComparison.Ordinal)
                                        : style.Name,
                                };
                                // Runs after the initializer, so it can build on or override what
                                // was set there. It gets the style counted from zero.
                                adjust?.Invoke(panel, i);
                                return panel;
                            }
                        ),
                ]
            );
        }

        // The order of the styles in each call is fixed by their meaning: it sets id, Source and
        // the index that the callbacks test. Style 2 of the hoods is the racing hood, which gets
        // the blower hole. Canopies come from the body and cost 500, 2100, 3700 and so on; a body
        // without any yields none.
        return
        [
            .. Styles<CabinInfo>(MountPoint.None, null, ("Stock cabin", 700)),
            .. Styles<RearInfo>(MountPoint.RearArchBack | MountPoint.RearArchTop, null, ("Stock tray", 400)),
            // The door hangs on the frame, since a used truck may lack its tray.
            .. Styles<TrayDoorInfo>(
                MountPoint.None,
                (door, _) => door.StoreRotation *= fromBehind,
                ("Stock tray door", 150)
            ),
            .. Styles<FrontArchInfo>(MountPoint.FrontArch, null, ("Stock arches", 300), ("Wide arches", 1700)),
            .. Styles<HoodInfo>(
                MountPoint.None,
                (hood, style) => hood.HasBlowerHole = style == 2,
                ("Stock hood", 300),
                ("Vented hood", 1500),
                ("Racing hood", 2800)
            ),
            .. Styles<GrillInfo>(
                MountPoint.None,
                (grill, _) => grill.Paintable = true,
                ("Stock grille", 200),
                (GrillName(body, 1), 1100),
                (GrillName(body, 2), 1100)
            ),
            .. Styles<FrontBumperInfo>(
                MountPoint.FrontBumper,
                (bumper, style) =>
                {
                    // Style 1 is the winch bumper. A pro body has just style 0, so it needs the
                    // second condition to be paintable.
                    bumper.Paintable = style == 1 || isPro;
                    bumper.StoreScale = 0.8f; // seen aslant, its near end would be cut off by the edge of the tile
                },
                ("Stock front bumper", 200),
                ("Winch bumper", 1200),
                ("Desert bumper", 1800)
            ),
            .. Styles<RearBumperInfo>(
                MountPoint.None,
                (bumper, style) =>
                {
                    // Style 1 is the step bumper; the stock and tube bumpers get false.
                    bumper.Paintable = style == 1;
                    // Multiplying keeps the rotation the record starts with and adds the half turn
                    // to it; plain assignment would lose the former.
                    bumper.StoreRotation *= fromBehind;
                },
                ("Stock rear bumper", 200),
                ("Step bumper", 900),
                ("Tube bumper", 1400)
            ),
            .. Styles<CanopyInfo>(
                MountPoint.None,
                (canopy, _) => canopy.Compatibility = Compatibility.Canopy,
                [.. body.Canopies.Select((canopy, i) => (canopy.Name, 500 + 1600 * i))]
            ),
        ];
    }

    /// <summary>
    /// Called with styles 1 and 2, the two after the stock grille. It runs for pro bodies too,
    /// although Take(1) then drops the names, so PatternOf has to cope with every body. Patterns
    /// not listed fall to the rally name.
    /// </summary>
    private static string GrillName(BodyPlan body, int style) =>
        BodyPanels.PatternOf(body, style) switch
        {
            GrillPattern.Bars => "Billet grille",
            GrillPattern.Slots => "Waterfall grille",
            GrillPattern.Teeth => "Fanged grille",
            _ => "Rally grille",
        };
}
