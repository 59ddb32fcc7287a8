namespace JUXFramework;

/// <summary>An object that can estimate how much memory it takes.</summary>
public interface IByteSize
{
    int GetSizeInBytes();
}
