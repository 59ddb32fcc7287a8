/*
 * Lists the trucks that can be had, each made from a body plan, the parts that fit it and a price.
 * Truck takes the name, the type, the livery and the colliders from the body plan, so that a row
 * holds only what the plan doesn't know.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// Trucks without their parts, which add to the price. New players choose between the first
/// <see cref="TruckType.Truck04"/>, the first 05 and the first 06.
/// </summary>
internal sealed class Trucks : IRecordTable
{
    /// <summary>
    /// An id is not a place in the list: 12 is not used, so the twelfth truck has id 13.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Truck(1, Bodies.FieldHand, Compatibility.NoCanopy, price: 4000),
            Truck(2, Bodies.GravelQueen, Compatibility.NoCanopy, price: 4500),
            Truck(3, Bodies.Mudlark, Compatibility.Jeep, price: 4200),
            Truck(4, Bodies.Mulekick, Compatibility.NoCanopy, price: 9000),
            Truck(5, Bodies.BreadBox, Compatibility.Van, price: 8000),
            Truck(6, Bodies.CampFire, Compatibility.Canopy, price: 11000),
            Truck(7, Bodies.RumRunner, Compatibility.Canopy, price: 12000),
            Truck(8, Bodies.Sidewinder, Compatibility.NoCanopy, price: 13000),
            Truck(9, Bodies.LongHaul, Compatibility.NoCanopy, price: 14000),
            Truck(10, Bodies.HookLine, Compatibility.NoCanopy, price: 10000),
            Truck(11, Bodies.VoziDorud, Compatibility.Canopy, price: 180000),
            Truck(13, Bodies.ZudeziZovadad, Compatibility.NoCanopy, price: 240000),
        ];

    /// <summary>
    /// The livery decides between two kinds: a body with one is a pro truck and can't be
    /// customized, and a body without one is the reverse. The name gives the key, in small letters
    /// without spaces, so "Big Rig" would become "truck_bigrig", while the logo's path keeps the
    /// name as it is. Decals are laid on the hull with a canopy only if the body has canopies.
    /// </summary>
    private static TruckInfo Truck(int id, BodyPlan body, Compatibility fits, int price) =>
        new()
        {
            Id = id,
            Key = "truck_" + body.Name.ToLowerInvariant().Replace(" ", "", StringComparison.Ordinal),
            Name = body.Name,
            Truck = body.Type,
            Compatibility = fits,
            BasePrice = price,
            ProTruck = body.Livery is not null,
            Customizable = body.Livery is null,
            Source = "Monster Truck Base",
            LogoSource = TruckLogos.Folder + body.Name,
            DecalCollider = body.Canopies.Length > 0 ? BodyHulls.WithCanopy(body) : BodyHulls.Bare(body),
            BaseCollider = BodyHulls.Bare(body),
            CanopyCollider = BodyHulls.WithCanopy(body),
            DecalAnchorOffset = new Vector3(0f, 2.05f, 0f), // low on the doors, so that the tyres stay in the picture
        };
}
