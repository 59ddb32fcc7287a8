using System.Linq;

namespace FOZ.MysteryBox;

/// <summary>A new part for one truck. It goes on the truck's shelf; fitting it is up to the player.</summary>
public sealed class PartReward(PartData part, Truck truck, Tier tier = Tier.Common) : TieredReward(tier)
{
    public readonly PartData part = part;
    public readonly Truck truck = truck;

    public override int Value => part.Price;
    public override string Description => part.Info.Name;

    /// <summary>Parts that exist for front and rear are given for both, as when they are bought.</summary>
    public override void ApplyReward(Profile profile)
    {
        truck.AddIfNotOwned(part, select: false);
        truck.AddTwins(
            part,
            PartData
                .PartTypesFromCategory(part.Info.GetCategory(), includeAbstract: false, ordered: true)
                .Where(type => Info.TypeFromData(type) == part.Info.GetType())
        );
    }

    public override string ToString() => $"Part {part.PartTypeName()} {part.Info.Key}";
}
