namespace Ostrevan;

public class PuzzleGameRewardsLiveEvent : PuzzleGameRewards
{
    [BlobPack] public ChangeSet? LiveEventChanges;

    public PuzzleGameRewardsLiveEvent()
    {
    }

    public PuzzleGameRewardsLiveEvent(
        ChangeSet? liveEventChanges, ChangeSet? battleRewards, ChangeSet? levelUpRewards,
        ChangeSet? storyChestContents, ChangeSet? merchantVaultRewards)
        : base(battleRewards, levelUpRewards, storyChestContents, merchantVaultRewards) =>
        LiveEventChanges = liveEventChanges;
}
