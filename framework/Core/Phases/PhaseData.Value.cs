namespace JUXFramework;

/// <summary>A result that consists of one value.</summary>
public abstract class PhaseData<T>(T data) : PhaseData
{
    public T Data { get; set; } = data;
}
