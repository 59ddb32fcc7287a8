using JUXFramework;

namespace FOZ.Phases;

/// <summary>What a garage phase ends with when the player has chosen one thing.</summary>
public class ReturnData<T>(T data) : PhaseData
{
    public T Data { get; set; } = data;
}
