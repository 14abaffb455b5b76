using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// From the end of the battle to the way out of it.
public sealed partial class BattleGameController
{
    internal const string ResultMenu = Menu_GameResult, RewardsMenu = Menu_GameResults_RewardsDisplay,
        ContinueStoryMenu = Menu_GameResults_ContinueStory;

    TaskHandle resultsShown;

    public float BattleEndBoardPartsFadeOutDuration { get; set; } = 0.25f;

    void BeginShowResults() => resultsShown = Engine.Tasks.StartSingle(ShowResultsAsync(), resultsShown, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowResultsAsync()
    {
        CheckForTrophyChangesAndDisplayNotification(GameInstance.PvPTourneyChanges);
        ClearTable();
        var (isOver, wantsRewards) = (false, false);
        yield return Wait.For(Owner!.BeginPushChildMenu(
            ResultMenu, new GameResultMenu.InitData(GameVictory, () => isOver = true, () => wantsRewards = true)));
        yield return Wait.Until(() => isOver || wantsRewards || Owner!.CurrentMenu == this, mayLast: true);

        var rewards = GameInstance.GameRewards?.ToList() ?? [];
        // Where there is a chest, nothing else stands in the middle.
        AddStoryChest(rewards);
        var (score, icon) = FindScore(rewards);
        // The best of the rewards alone is something to show too.
        if (rewards.Count > 0 || score is ChangeObjectAdd || HasAny(GameInstance.LevelUpRewards) || HasAny(GameInstance.PuzzleGoalRewards))
        {
            Owner!.BeginPushChildMenu(RewardsMenu, new RewardListGameResultMenu.InitData(
                rewards, GameInstance.LevelUpRewards, GameInstance.ChestRewards, GameInstance.MerchantVaultRewards,
                GameInstance.PuzzleGoalRewards,
                onCloseOverride: CloseMenuWithLoadingScreen, scoreChange: score, scoreIconAddress: icon));
            yield break;
        }
        yield return Wait.Until(() => isOver || Owner!.CurrentMenu == this, mayLast: true);
        if (GameVictory || LeadsToStory) CloseMenuWithLoadingScreen();
        else Owner!.BeginPushChildMenu(DefeatMenu.Address, new DefeatMenu.InitData(CloseMenuWithLoadingScreen));
    }

    static bool HasAny<T>(IReadOnlyCollection<T>? rewards) => rewards is { Count: > 0 };

    /// <summary>The gems are put away; the heroes stay.</summary>
    void ClearTable()
    {
        RootCanvasGroup!.BeginFade(RootCanvasGroup.Alpha, 0, BattleEndBoardPartsFadeOutDuration);
        if (!GameVictory) UI.ChestStars.BeginSlideDownAndColour(BattleEndBoardPartsFadeOutDuration, new Color(1, 0, 0));
        // In an upright window the results cover all but the place where the heroes stand.
        var isWide = Engine.Screen.Orientation != Orientation.Portrait;
        Stage.HeroVictoryGroup.SetCameraGroupActive(GameVictory && isWide, isEpicMode: false);
        Send(MenuMessages.ClosePages);
    }

    /// <summary>What stands in the middle of the results. Changes of a live event that are no score are a reward like others.</summary>
    (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards)
    {
        switch (InstanceMenuController?.ClientGameRoom)
        {
            case ClientRoom_InstancePvP { TourneyType: not PvPTourneyData.TourneyType.Count, BattleScore: >= 0 } versus:
                return (new ChangeIntAdd(versus.ScoreRecorded ? "TourneyScoreRecorded" : "TourneyScore", versus.BattleScore),
                    AssetAddressUtility.PvPTourneyIcon(versus.TourneyType));
            case ClientRoom_InstanceLiveEvent liveEvent:
                var first = RewardUtility.GetDisplayResourceChangeRewards(liveEvent.LiveEventResultChanges?.Changes ?? []).FirstOrDefault();
                if (first is ChangeIntAdd { ResourceType: "Score" } score)
                    return (new ChangeIntAdd(ResourceCache.EventScore(liveEvent.EventData.EventType), score.Value), "");
                if (first != null) rewards.Add(first);
                return (null, "");
            case ClientRoom_InstanceKingdomDefense defense:
                return (new ChangeIntAdd("DamageDealt", defense.PlayerDamageDone), "SA_KingdomMenu[kingdom_boss]");
            case ClientRoom_InstancePvP:
                return (null, "");
            default:
                return (TakeBest(rewards), "");
        }
    }

    /// <summary>The rarest thing, and of those the one of the highest level, unless there is a chest.</summary>
    internal static ChangeObjectAdd? TakeBest(List<ResourceChange> rewards)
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

    /// <summary>The picture of the chest whose contents the player has got already.</summary>
    void AddStoryChest(List<ResourceChange> rewards)
    {
        if (!HasAny(GameInstance.ChestRewards)) return;
        if (rewards.HasChest())
        {
            Debug.LogError($"We have a chest object but also chest rewards?! Battle Id: {GetCurrentBattleData?.Id}");
            return;
        }
        var tier = GameVariables.GetBattleChestTierFromStarValue(UI.ChestStars.CurrentTotalChestStars);
        if (tier < 0 && Variables.Tutorial.BattleChestRarity.TryGetValue(GetCurrentBattleData?.Id ?? 0, out var rarity)) tier = (int)rarity;
        rewards.Add(ChestResource.CreateStory((int)ChestType.Story, tier, -1, "", -1));
    }

    void CheckForTrophyChangesAndDisplayNotification(IReadOnlyList<ResourceChange>? changes)
    {
        if (changes?.LastOrDefault(change => change is ChangeIntAdd or ChangeIntRemove) is not { } change
            || InstanceMenuController?.ClientGameRoom is not ClientRoom_InstancePvP { TourneyType: var tourney }) return;
        var (amount, owned) = (change.GetAmount(alwaysPositive: true), change.GetAmountOwnedFromMember(NetMember!));
        var hasWon = change is ChangeIntAdd;
        if (!hasWon && amount >= owned) return;
        GameNotificationMenu.ShowGameNotificationWithColor(
            hasWon ? "[NOTIFICATION_TROPHIES_GAINED]" : "[NOTIFICATION_TROPHIES_LOST]", amount.Localize(),
            AssetAddressUtility.PvPTourneyIcon(tourney),
            AssetAddressUtility.ResourceHeaderBackground(hasWon ? 1 : 5));
    }

    // The way out.

    /// <summary>The hub teaches then how to get better.</summary>
    bool IsFirstLoss => !GameVictory && NetMember?.HasCompletedTutorial(Tutorials.Id.FirstLoss) == false;

    bool LeadsToStory =>
        !IsFirstLoss && InstanceMenuController?.ClientGameRoom is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon;

    void CloseMenuWithLoadingScreen()
    {
        if (IsFirstLoss) StructureController.BeginLeaveGame(GetBattleLoadingImage(), StructureController.AnchorMenu);
        else if (LeadsToStory) Engine.Tasks.Start(ShowStoryResultsAsync(), under: Object);
        else StructureController.BeginLeaveGame(GetBattleLoadingImage());
    }

    IEnumerator<Wait> ShowStoryResultsAsync()
    {
        yield return Wait.For(Owner!.BeginPopToMenuOfType<GameResultMenu>());
        yield return Wait.For(Owner!.BeginPushChildMenu(ContinueStoryMenu, new GameResultsContinueStoryMenu.InitData(GameVictory)));
    }

    string GetBattleLoadingImage()
    {
        var room = InstanceMenuController?.ClientGameRoom;
        if (GetCurrentBattleData?.BattleType is BattleData.Type.PvP or BattleData.Type.PvPInterception)
            return Variables.PvP.LoadingMenuImage;
        if (room is ClientRoom_InstanceLiveEvent { EventData: var liveEvent })
            return AssetAddressUtility.DungeonBackground(liveEvent.DungeonBackgroundIndex);
        if ((room as IInstanceRoomSeason)?.GetSeasonData() is { } season)
            return AssetAddressUtility.SeasonBackground(season.FileBase ?? "");
        var chapter = StoryQuestDataManager.GetChapterIndexFromBattleId(GetCurrentBattleData?.Id ?? -1);
        if (chapter < 0)
            chapter = DataManager<HuntData>.Get(NetMember?.GetActiveHero()?.ActiveHuntProgress?.HuntId ?? -1)?.ChapterIndex ?? -1;
        return chapter < 0 ? "" : AssetAddressUtility.DungeonBackground(chapter);
    }
}
