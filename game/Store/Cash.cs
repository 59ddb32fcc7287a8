namespace FOZ;

/// <summary>An amount of game cash, so that no other number is paid by mistake.</summary>
public sealed class Cash
{
    private readonly long value;

    private Cash(long value) => this.value = value;

    public static explicit operator Cash(long value) => new(value);

    public static implicit operator long(Cash cash) => cash.value;
}
