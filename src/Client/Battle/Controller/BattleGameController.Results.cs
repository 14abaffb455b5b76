using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// From the end of the battle to the way out of it.
public sealed partial class BattleGameController
{
    /// <summary>Who has lost and has got nothing hears how to get better.</summary>
    protected override void EndWithoutRewards()
    {
        if (GameVictory || LeadsToStory) CloseMenuWithLoadingScreen();
        else Owner!.BeginPushChildMenu(DefeatMenu.Address, new DefeatMenu.InitData(CloseMenuWithLoadingScreen)
        {
            MissedSignId = StatusEffects.MissedSignId, Cost = DefeatCost.Tell(InstanceMenuController?.ClientGameRoom, GameInstance.PvPTourneyChanges),
        });
    }

    /// <summary>The gems are put away; the heroes stay.</summary>
    protected override void ClearTable()
    {
        PopWaitingForNewEnemySyncLoadMenu();
        CheckForTrophyChangesAndDisplayNotification(GameInstance.PvPTourneyChanges);
        RootCanvasGroup!.BeginFade(RootCanvasGroup.Alpha, 0, BattleEndBoardPartsFadeOutDuration);
        if (!GameVictory) UI.ChestStars.BeginSlideDownAndColour(BattleEndBoardPartsFadeOutDuration, new Color(1, 0, 0));
        // In an upright window the results cover all but the place where the heroes stand.
        if (!BattleStage.IsUpright)
            UpdateCamera(GameVictory ? CameraState.PlayerVictory : CameraState.EnemyVictory, BattleEndBoardPartsFadeOutDuration);
    }

    /// <summary>Changes of a live event that are no score are a reward like others.</summary>
    protected override (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards)
    {
        // Where there is a chest, nothing else stands in the middle.
        AddStoryChest(rewards);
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

    /// <summary>The hub teaches then how to get better. Before the first hero there is none.</summary>
    bool IsFirstLoss => !GameVictory && !IsPrologueBattle && NetMember?.HasCompletedTutorial(Tutorials.Id.FirstLoss) == false;

    bool LeadsToStory =>
        !IsFirstLoss && InstanceMenuController?.ClientGameRoom is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon;

    protected override void CloseMenuWithLoadingScreen()
    {
        if (IsFirstLoss) StructureController.BeginLeaveGame(GetLoadingPicture(), StructureController.AnchorMenu);
        else if (LeadsToStory) Engine.Tasks.Start(ShowStoryResultsAsync(), under: Object);
        else StructureController.BeginLeaveGame(GetLoadingPicture());
    }

    IEnumerator<Wait> ShowStoryResultsAsync()
    {
        yield return Wait.For(Owner!.BeginPopToMenuOfType<GameResultMenu>());
        var data = new GameResultsContinueStoryMenu.InitData(GameVictory) { MissedSignId = GameVictory ? null : StatusEffects.MissedSignId };
        yield return Wait.For(Owner!.BeginPushChildMenu(Menu_GameResults_ContinueStory, data));
    }

    protected override string GetLoadingPicture()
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
