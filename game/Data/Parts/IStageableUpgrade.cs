/// <summary>Content that comes in stages, each better than the last.</summary>
public interface IStageableUpgrade
{
    int UpgradeStage { get; }
}
