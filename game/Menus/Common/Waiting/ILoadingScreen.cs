namespace FOZ;

public interface ILoadingScreen
{
    /// <param name="value">0 to 1.</param>
    void SetLoadingProgress(float value);
}
