namespace Ostrevan.Client;

/// <summary>The chest that <c>OpenChestMenu</c> is to open, and what is in it.</summary>
/// <param name="isFromRewardsList">The chest is one of several rewards, whose list plays the sounds.</param>
public sealed class OpenChestData(
    string chestPrefabAddress, int chestRarityIndex, IReadOnlyList<ResourceChange> chestRewards, string rewardListBackgroundAddress,
    Tutorials.StepId rewardListTutorial, bool isFromRewardsList, Action? onRewardListCloseOverride) : VyrnMenu.MenuData
{
    public OpenChestData(
        int chestTypeHash, int chestRarityIndex, IReadOnlyList<ResourceChange> chestRewards, string rewardListBackgroundAddress,
        Tutorials.StepId rewardListTutorial, bool isFromRewardsList, Action? onRewardListCloseOverride)
        : this(RewardUtility.GetChestPrefabAddress(chestTypeHash, chestRarityIndex), chestRarityIndex, chestRewards,
            rewardListBackgroundAddress, rewardListTutorial, isFromRewardsList, onRewardListCloseOverride)
    {
    }

    public string ChestPrefabAddress { get; } = chestPrefabAddress;
    public int ChestRarityIndex { get; } = chestRarityIndex;
    public IReadOnlyList<ResourceChange> ChestRewards { get; } = chestRewards;
    public string RewardListBackgroundAddress { get; } = rewardListBackgroundAddress;
    public Tutorials.StepId RewardListTutorial { get; } = rewardListTutorial;
    public bool IsFromRewardsList { get; } = isFromRewardsList;
    public Action? OnRewardListCloseOverride { get; } = onRewardListCloseOverride;
}
