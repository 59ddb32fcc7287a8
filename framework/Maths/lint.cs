namespace JUXFramework;

/// <summary>
/// A whole number within limits, both included, that wraps round or stops at them and remembers its previous value.
/// </summary>
#pragma warning disable CS8981 // Named like the number types it stands in for.
public class lint
#pragma warning restore CS8981
{
    private int _value,
        _lastValue;

    /// <summary>Starts at 0, even if that lies outside the limits.</summary>
    public lint(int min, int max) => (Min, Max, Length) = (min, max, max - min);

    public lint(int min, int max, int initial)
        : this(min, max) => Value = initial;

    public int Value
    {
        get => _value;
        set
        {
            _lastValue = _value;
            _value = Maths.Clamp(value, Min, Max);
        }
    }

    public int LastValue
    {
        get => _lastValue;
        set => _lastValue = value;
    }
    public int Min { get; set; }
    public int Max { get; set; }

    /// <summary>The distance between the original limits; changing them later doesn't affect it.</summary>
    public int Length { get; }

    public int Next() => MoveTo(After());

    public int Previous() => MoveTo(Before());

    public int NextClamp() => MoveTo(_value + 1);

    public int PreviousClamp() => MoveTo(_value - 1);

    /// <summary>The value that <see cref="Next"/> would give.</summary>
    public int After() => _value == Max ? Min : _value + 1;

    /// <summary>The value that <see cref="Previous"/> would give.</summary>
    public int Before() => _value == Min ? Max : _value - 1;

    public static implicit operator int(lint number) => number._value;

    private int MoveTo(int value)
    {
        Value = value;
        return _value; // kept within the limits, unlike the argument
    }
}
