namespace Ostrevan.Client;

sealed class MinigameResults(MinigameGameController game) : GameResults(game, game.GameInstance)
{
    protected override void ClearTable()
    {
        game.BoardPartsControllers.BeginFade(0, TableFadeSeconds, () => game.UI.SetBoardActive(false));
        game.Stage.ShowTray(false);
    }

    protected override (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards)
    {
        if (HasAny(game.GameInstance.ChestRewards) && rewards.HasChest())
            Debug.LogError($"We have a chest object but also chest rewards?! Minigame Id: {game.GetCurrentMinigameData?.Id}");
        return (TakeBest(rewards), "");
    }

    public override string GetLoadingPicture() => AssetAddressUtility.DungeonBackground(0);
}
