namespace JUXFramework;

public interface IAdvertRewardAdListener
{
    /// <param name="success">False when the advert could not be shown.</param>
    void OnReward(bool success);
    void OnCancelled();
}
