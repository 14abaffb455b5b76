using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Leads from the end of a game to its rewards, and from there out of it.</summary>
abstract class GameResults(VyrnMenu menu, PuzzleInstance instance)
{
    public const float TableFadeSeconds = 0.25f;

    public IEnumerator<Wait> ShowAsync(bool isVictory)
    {
        ClearTable();
        menu.Send(MenuMessages.ClosePages);
        var isOver = false;
        var wantsRewards = false;
        yield return Wait.For(menu.Owner!.BeginPushChildMenu(
            Menu_GameResult, new GameResultMenu.InitData(isVictory, () => isOver = true, () => wantsRewards = true)));
        yield return Wait.Until(() => isOver || wantsRewards || menu.Owner!.CurrentMenu == menu, mayLast: true);

        var rewards = instance.GameRewards?.ToList() ?? [];
        var (score, icon) = FindScore(rewards);
        // The best of the rewards alone is something to show too.
        if (rewards.Count > 0 || score is ChangeObjectAdd || HasAny(instance.LevelUpRewards) || HasAny(instance.ChestRewards)
            || HasAny(instance.PuzzleGoalRewards))
        {
            menu.Owner!.BeginPushChildMenu(Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
                rewards, instance.LevelUpRewards, instance.ChestRewards, instance.MerchantVaultRewards, instance.PuzzleGoalRewards,
                onCloseOverride: Leave, scoreChange: score, scoreIconAddress: icon));
            yield break;
        }
        yield return Wait.Until(() => isOver || menu.Owner!.CurrentMenu == menu, mayLast: true);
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

    protected virtual void EndWithoutRewards() => Leave();

    public virtual void Leave() => GoBack();

    /// <summary>To where the game was opened.</summary>
    public void GoBack() => StructureController.BeginLeaveGame(GetLoadingPicture(), map: FindMap());

    /// <summary>The map or the menu that the game belongs to, and its room, unless it has closed.</summary>
    protected virtual (string Menu, string Room)? FindMap() => null;

    /// <summary>Of the place that is left.</summary>
    public abstract string GetLoadingPicture();
}
