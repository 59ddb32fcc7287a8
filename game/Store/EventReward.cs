/*
 * Holds an amount of cash that is stored as one 32-bit integer, so Serialize and Deserialize must
 * change together.
 */
using JUXFramework;

namespace FOZ;

/// <summary>What a finishing position is worth.</summary>
public sealed class EventReward : IBytesSerializable
{
    /// <summary>
    /// Leaves Value at 0 until Deserialize fills it.
    /// </summary>
    public EventReward() { }
    public EventReward(int cash) => Value = cash;

    /// <summary>In game cash.</summary>
    public int Value { get; private set; }

    public static implicit operator EventReward(int cash) => new(cash);

    public void Serialize(BytesWriter writer) => writer.WriteInt32(Value);
    public void Deserialize(BytesReader reader) => Value = reader.ReadInt32();
}
