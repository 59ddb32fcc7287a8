namespace EngineLayer;

/// <summary>For types that keep their state in a packed form and unpack it after reading.</summary>
public interface IStoredCalls
{
    void BeforeStored();
    void AfterRead();
}
