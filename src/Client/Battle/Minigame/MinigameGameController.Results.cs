namespace Ostrevan.Client;

// From the end of the game to the way out of it.
public sealed partial class MinigameGameController
{
    void EndGame(bool isVictory)
    {
        BoardCanvasController.BeginFade(BoardCanvasController.Alpha, 0, BoardFadeSeconds);
        MecUtility.DoActionAfterDelay(this, SecondsBeforeOverlayFades, () =>
            BoardOverlayCanvasController.BeginFade(BoardOverlayCanvasController.Alpha, 0, BoardFadeSeconds));
        GameVictory = isVictory;
        ChangeState(BaseGameState.GameComplete);
    }

    protected override void ClearTable()
    {
        BoardPartsControllers.BeginFade(0, BattleEndBoardPartsFadeOutDuration, () => UI.SetBoardActive(false));
        Stage.ShowTray(false);
    }

    protected override (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards)
    {
        if (HasAny(GameInstance.ChestRewards) && rewards.HasChest())
            Debug.LogError($"We have a chest object but also chest rewards?! Minigame Id: {GetCurrentMinigameData?.Id}");
        return (TakeBest(rewards), "");
    }

    protected override void CloseMenuWithLoadingScreen() => StructureController.BeginLeaveGame(GetLoadingPicture());
    protected override string GetLoadingPicture() => AssetAddressUtility.DungeonBackground(0);
}
