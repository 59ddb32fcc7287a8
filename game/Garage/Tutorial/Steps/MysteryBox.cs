/*
 * Opens the tutorial's crate and leads the player from the prize to the decals. The constructor
 * shuts the ways back and to the next crate, and when the collapse is complete, the action button
 * is opened and pointed at. The nested generator fixes the main prize and borrows the others from
 * a usual generator.
 */
using System;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>Lets the player open the crate, whose prize leads on to the decals.</summary>
public class MysteryBox : MysteryBoxes, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public MysteryBox(PickACrate pickACrate, IPhaseData data, IListener listener, IPhaseOwner owner)
        : base(pickACrate, Info.ByKey<CrateInfo>(Profile.TutorialCrate), canApplyDecals: true, data, listener, owner) =>
        ShutOtherWays();

    public void OnSkipTutorial() => End(new SkippedTutorial());

    protected override void OnCollapseComplete()
    {
        // Repeated here so that these ways are shut whatever the opening has done to the menu.
        ShutOtherWays();
        guide.Ping(mysteryBoxMenu.PingActionButton());
        mysteryBoxMenu.EnableActionButton(true);
        mysteryBoxMenu.HighlightActionButton();
    }

    private void ShutOtherWays()
    {
        mysteryBoxMenu.EnableBackButton(false);
        mysteryBoxMenu.EnableNextCrateButton(false);
    }

    /// <summary>Always gives the same decal, and shows the usual other prizes beside it.</summary>
    public sealed class TutorialBoxGenerator(IRewardData rewardData) : IRewardGenerator
    {
        private const int DecalId = 4002;

        private readonly RewardGenerator usual = new(rewardData);

        /// <summary>
        /// Must run before GetRewards, whose other prizes come from this result. The score bears on
        /// those alone, as the main prize is fixed.
        /// </summary>
        public void GenerateRewards(float score, int additionalRewardCount) =>
            usual.GenerateRewards(score, additionalRewardCount);

        /// <summary>
        /// Callers must use GetRewards instead.
        /// </summary>
        public TieredReward GetReward() => throw new NotSupportedException();

        public TieredReward[] GetFakeRewards() => throw new NotSupportedException();

        public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards)
        {
            reward = new DecalReward(new DecalData(Info.ById<DecalInfo>(DecalId)));
            otherRewards = usual.GetFakeRewards();
        }
    }
}
