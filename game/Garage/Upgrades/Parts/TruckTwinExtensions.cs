using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

public static class TruckTwinExtensions
{
    /// <summary>
    /// Gives the truck a copy of the part for each of these mounts that has none yet. Nothing is fitted.
    /// </summary>
    public static void AddTwins(this Truck truck, PartData part, IEnumerable<Type> mounts)
    {
        foreach (Type mount in mounts.Where(mount => mount != part.GetType()))
        {
            PartData twin = part.CloneAsPart(mount);
            // The rear carries more: it would sag on springs as soft as those in front.
            foreach (IAdjustable setting in twin.GetAdjustables())
                setting.Reset();
            truck.AddIfNotOwned(twin, select: false);
        }
    }
}
