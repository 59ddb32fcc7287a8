using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Trucks without their parts, which add to the price. The first of <see cref="TruckType.Truck04"/>, 05 and 06 are what new
/// players choose from.
/// </summary>
internal sealed class Trucks : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        Truck(1, "truck_fieldhand", "Field Hand", TruckType.Truck04, Compatibility.NoCanopy, price: 4000),
        Truck(2, "truck_gravelqueen", "Gravel Queen", TruckType.Truck05, Compatibility.NoCanopy, price: 4500),
        Truck(3, "truck_mudlark", "Mudlark", TruckType.Truck06, Compatibility.Jeep, price: 4200),
        Truck(4, "truck_longhaul", "Long Haul", TruckType.PickUp01, Compatibility.NoCanopy, price: 9000),
        Truck(5, "truck_breadbox", "Bread Box", TruckType.Van01, Compatibility.Van, price: 8000),
        Truck(6, "truck_campfire", "Camp Fire", TruckType.CanopyTruck01, Compatibility.Canopy, price: 11000),
        // The yard shows these two ids apart from the others.
        ProTruck(11, "truck_vozidorud", "Vozi Dorud", TruckType.VoziDorud, Compatibility.Canopy, price: 180000),
        ProTruck(13, "truck_zudezizovadad", "Zudezi Zovadad", TruckType.ZudeziZovadad, Compatibility.NoCanopy, price: 240000),
    ];

    private static TruckInfo Truck(int id, string key, string name, TruckType body, Compatibility fits, int price) => new()
    {
        Id = id, Key = key, Name = name, Truck = body, Compatibility = fits, BasePrice = price, Customizable = true,
        Source = "Monster Truck Base",
        LogoSource = "UITextures/TruckLogos/" + name,
        DecalCollider = "Truck01_SimpleCOL", BaseCollider = "Truck01_SimpleCOL", CanopyCollider = "Truck01_CanopyCOL",
    };

    private static TruckInfo ProTruck(int id, string key, string name, TruckType body, Compatibility fits, int price)
    {
        TruckInfo truck = Truck(id, key, name, body, fits, price);
        (truck.ProTruck, truck.Customizable) = (true, false);
        return truck;
    }
}
