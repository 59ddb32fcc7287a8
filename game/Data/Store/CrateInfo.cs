using System;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ;

/// <summary>A kind of mystery box.</summary>
public class CrateInfo : Info
{
    public string NameKey { get; internal set; } = "";
    public string IconName { get; internal set; } = "";

    /// <summary>The class that draws what is in it.</summary>
    public Type? GeneratorType { get; internal set; }
    public bool Purchasable { get; internal set; }

    /// <summary>Whether it is shown even to players who have none.</summary>
    public bool AlwaysVisible { get; internal set; }

    /// <summary>Remote config can name any class here, so only a reward generator is ever created.</summary>
    /// <param name="rewardData">What the generator may know about the player.</param>
    public IRewardGenerator CreateGenerator(object rewardData) =>
        GeneratorType is { IsAbstract: false } type && type.IsAssignableTo(typeof(IRewardGenerator))
            ? (IRewardGenerator)Activator.CreateInstance(type, rewardData)!
            : throw new InvalidOperationException(
                $"The crate \"{Key}\" must name a reward generator, not \"{GeneratorType}\"."
            );

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(NameKey);
        writer.WriteString(IconName);
        writer.WriteType(GeneratorType);
        writer.WriteBool(Purchasable);
        writer.WriteBool(AlwaysVisible);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        NameKey = reader.ReadText();
        IconName = reader.ReadText();
        GeneratorType = reader.ReadType();
        Purchasable = reader.ReadBool();
        AlwaysVisible = reader.ReadBool();
    }
}
