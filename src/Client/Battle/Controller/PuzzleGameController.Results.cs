using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// From the end of the game to its rewards.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    bool areRewardsShown;

    public float BattleEndBoardPartsFadeOutDuration { get; set; } = 0.25f;
    protected virtual bool IsLoserDown => true;

    protected virtual void GameComplete_OnEnter()
    {
        GameUI.EffectsArea.Object.SetActive(false);
        MessageDialog.DismissDialog(tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
        AudioManager.SetState("BattleWinLoss", GameVictory ? "Win" : "Loss");
    }

    /// <summary>The results come when the rewards are there and the loser lies down.</summary>
    protected virtual void GameComplete_Update()
    {
        if (areRewardsShown || GameInstance.GameRewards == null || !IsLoserDown) return;
        areRewardsShown = true;
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.EnemyDefeated);
        Engine.Tasks.Start(ShowResultsAsync(), under: Object);
    }

    protected virtual void GameComplete_OnExit() { }

    IEnumerator<Wait> ShowResultsAsync()
    {
        ClearTable();
        Send(MenuMessages.ClosePages);
        var (isOver, wantsRewards) = (false, false);
        yield return Wait.For(Owner!.BeginPushChildMenu(
            Menu_GameResult, new GameResultMenu.InitData(GameVictory, () => isOver = true, () => wantsRewards = true)));
        yield return Wait.Until(() => isOver || wantsRewards || Owner!.CurrentMenu == this, mayLast: true);

        var rewards = GameInstance.GameRewards?.ToList() ?? [];
        var (score, icon) = FindScore(rewards);
        // The best of the rewards alone is something to show too.
        if (rewards.Count > 0 || score is ChangeObjectAdd || HasAny(GameInstance.LevelUpRewards) || HasAny(GameInstance.ChestRewards)
            || HasAny(GameInstance.PuzzleGoalRewards))
        {
            Owner!.BeginPushChildMenu(Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
                rewards, GameInstance.LevelUpRewards, GameInstance.ChestRewards, GameInstance.MerchantVaultRewards,
                GameInstance.PuzzleGoalRewards,
                onCloseOverride: CloseMenuWithLoadingScreen, scoreChange: score, scoreIconAddress: icon));
            yield break;
        }
        yield return Wait.Until(() => isOver || Owner!.CurrentMenu == this, mayLast: true);
        EndWithoutRewards();
    }

    protected static bool HasAny<T>(IReadOnlyCollection<T>? rewards) => rewards is { Count: > 0 };

    protected abstract void ClearTable();

    /// <summary>What stands in the middle of the results, and no longer among the other rewards.</summary>
    protected abstract (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards);

    /// <summary>The rarest thing, and of those the one of the highest level, unless there is a chest.</summary>
    protected static ChangeObjectAdd? TakeBest(List<ResourceChange> rewards)
    {
        if (rewards.HasChest()) return null;
        var best = rewards.OfType<ChangeObjectAdd>().Where(reward => reward.IsCollectable()).MaxBy(reward =>
        {
            reward.GetCollectableVariables(out var level, out var rarity, out _, out _);
            return (rarity, level);
        });
        if (best != null) rewards.Remove(best);
        return best;
    }

    protected virtual void EndWithoutRewards() => CloseMenuWithLoadingScreen();
    protected abstract void CloseMenuWithLoadingScreen();

    /// <summary>Of the place that is left.</summary>
    protected abstract string GetLoadingPicture();
}
