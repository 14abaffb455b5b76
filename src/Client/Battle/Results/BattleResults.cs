using static Ostrevan.AssetAddressConstants;
using CameraState = Ostrevan.Client.BattleGameController.CameraState;

namespace Ostrevan.Client;

sealed class BattleResults(BattleGameController battle) : GameResults(battle, battle.GameInstance)
{
    /// <summary>That of the battle, wherever the player looks before the rewards.</summary>
    IPuzzleRoom<BattleInstance>? Room { get; } = battle.InstanceMenuController?.ClientGameRoom;

    /// <summary>Who has lost and has got nothing hears how to get better.</summary>
    protected override void EndWithoutRewards()
    {
        if (battle.GameVictory || LeadsToStory) Leave();
        else battle.Owner!.BeginPushChildMenu(DefeatMenu.Address, new DefeatMenu.InitData(Leave)
        {
            MissedSignId = battle.StatusEffects.MissedSignId, Cost = DefeatCost.Tell(Room, battle.GameInstance.PvPTourneyChanges),
            KeepsDress = Room is ClientRoom_InstancePvP
            {
                TourneyType: PvPTourneyData.TourneyType.Restricted or PvPTourneyData.TourneyType.Elite,
            },
        });
    }

    /// <summary>The gems are put away; the heroes stay.</summary>
    protected override void ClearTable()
    {
        battle.Wave.EndWaiting();
        TellTrophies(battle.GameInstance.PvPTourneyChanges);
        battle.RootCanvasGroup!.BeginFade(battle.RootCanvasGroup.Alpha, 0, TableFadeSeconds);
        if (!battle.GameVictory) battle.UI.ChestStars.BeginSlideDownAndColour(TableFadeSeconds, new Color(1, 0, 0));
        // In an upright window the results cover all but the place where the heroes stand.
        if (!BattleStage.IsUpright)
            battle.UpdateCamera(battle.GameVictory ? CameraState.PlayerVictory : CameraState.EnemyVictory, TableFadeSeconds);
    }

    /// <summary>Changes of a live event that are no score are a reward like others.</summary>
    protected override (ResourceChange? Change, string Icon) FindScore(List<ResourceChange> rewards)
    {
        // Where there is a chest, nothing else stands in the middle.
        AddStoryChest(rewards);
        switch (Room)
        {
            case ClientRoom_InstancePvP { TourneyType: not PvPTourneyData.TourneyType.Count, BattleScore: >= 0 } versus:
                return (new ChangeIntAdd(versus.ScoreRecorded ? "TourneyScoreRecorded" : "TourneyScore", versus.BattleScore),
                    AssetAddressUtility.PvPTourneyIcon(versus.TourneyType));
            case ClientRoom_InstanceLiveEvent liveEvent:
                if (liveEvent.Gain is ChangeIntAdd { ResourceType: "Score" } score)
                    return (new ChangeIntAdd(ResourceCache.EventScore(liveEvent.EventData.EventType), score.Value), "");
                if (liveEvent.Gain is { } other) rewards.Add(other);
                return (null, "");
            case ClientRoom_InstanceKingdomDefense defense:
                return (new ChangeIntAdd("DamageDealt", defense.PlayerDamageDone), "SA_KingdomMenu[kingdom_boss]");
            case ClientRoom_InstancePvP:
                return (null, "");
            default:
                return (TakeBest(rewards), "");
        }
    }

    /// <summary>The picture of the chest whose contents the player has got already. One that was opened before the player was cut off is
    /// still among the rewards.</summary>
    void AddStoryChest(List<ResourceChange> rewards)
    {
        if (!HasAny(battle.GameInstance.ChestRewards) || rewards.HasChest()) return;
        var battleId = battle.GetCurrentBattleData?.Id;
        var tier = GameVariables.GetBattleChestTierFromStarValue(battle.UI.ChestStars.CurrentTotalChestStars);
        if (tier < 0 && battle.Variables.Tutorial.BattleChestRarity.TryGetValue(battleId ?? 0, out var rarity)) tier = (int)rarity;
        rewards.Add(ChestResource.CreateStory((int)ChestType.Story, tier, -1, "", -1));
    }

    void TellTrophies(IReadOnlyList<ResourceChange>? changes)
    {
        if (changes?.LastOrDefault(change => change is ChangeIntAdd or ChangeIntRemove) is not { } change
            || Room is not ClientRoom_InstancePvP { TourneyType: var tourney }) return;
        var hasWon = change is ChangeIntAdd;
        GameNotificationMenu.ShowGameNotificationWithColor(
            hasWon ? "[NOTIFICATION_TROPHIES_GAINED]" : "[NOTIFICATION_TROPHIES_LOST]", change.GetAmount(alwaysPositive: true).Localize(),
            AssetAddressUtility.PvPTourneyIcon(tourney),
            AssetAddressUtility.ResourceHeaderBackground(hasWon ? 1 : 5));
    }

    // The way out.

    /// <summary>The hub teaches then how to get better. Before the first hero there is none, and whoever has company is awaited at the
    /// table.</summary>
    bool IsFirstLoss => battle is { GameVictory: false, IsPrologueBattle: false, IsCoOp: false } && !LeadsToStory
        && battle.NetMember?.HasCompletedTutorial(Tutorials.Id.FirstLoss) == false;

    /// <summary>Whoever has lost there reads why, and may try again at once.</summary>
    bool LeadsToStory => Room is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon;

    public override void Leave()
    {
        if (IsFirstLoss) StructureController.BeginLeaveGame(GetLoadingPicture(), StructureController.AnchorMenu);
        else if (LeadsToStory) Engine.Current.Tasks.Start(ShowStoryResultsAsync(), under: battle.Object);
        else base.Leave();
    }

    protected override (string Menu, string Room)? FindMap()
    {
        var member = battle.NetMember!;
        var now = member.GetDate();
        if ((Room as IInstanceRoomSeason)?.GetSeasonData() is { Id: var season })
            return season == SeasonDataManager.GetActiveSeasonId(now) ? (Menu_Season, "")
                : member.CanReturnToSeason(season, now) ? (Menu_SeasonArchive, $"{season}") : null;
        return Room switch
        {
            ClientRoom_InstanceRuleSetAdventureEvent { IsEventOver: true } or ClientRoom_InstanceLiveEvent { IsEventOver: true } => null,
            ClientRoom_InstanceRuleSetAdventureEvent adventure =>
                (Menu_AdventureMap, ClientRoom_Adventure.Context(adventure.EventId, AdventureModeType.Event)),
            ClientRoom_InstanceHunt or ClientRoom_InstanceHuntDungeon => (Menu_Hunts, ""),
            ClientRoom_InstanceChallengeSkirmish or ClientRoom_InstanceChallengeDungeon => (Menu_Challenges, ""),
            ClientRoom_InstanceSkirmish => (Menu_Skirmish, ""),
            ClientRoom_InstanceDungeon and not ClientRoom_InstanceStoryDungeon => (Menu_Dungeon, ""),
            ClientRoom_InstanceSideQuest => (Menu_Tavern, ""),
            ClientRoom_InstanceKingdomDefense => (Menu_KingdomLanding, ""),
            ClientRoom_InstanceLiveEvent { EventData: var liveEvent } => (LiveEventMenu(liveEvent.EventType), ""),
            ClientRoom_InstancePvP { TourneyId: 0 } => (Menu_Versus, ""),
            ClientRoom_InstancePvP duel => member.GetTourneyProgress(duel.TourneyId)?.Active == true
                ? (Menu_TourneySummary, $"{duel.TourneyType}") : null,
            _ => null,
        };
    }

    IEnumerator<Wait> ShowStoryResultsAsync()
    {
        yield return Wait.For(battle.Owner!.BeginPopToMenuOfType<GameResultMenu>());
        yield return Wait.For(battle.Owner!.BeginPushChildMenu(
            Menu_GameResults_ContinueStory, new GameResultsContinueStoryMenu.InitData(battle.GameVictory)
            {
                Picture = GetLoadingPicture(), MissedSignId = battle.GameVictory ? null : battle.StatusEffects.MissedSignId,
            }));
    }

    public override string GetLoadingPicture()
    {
        if (battle.GetCurrentBattleData?.BattleType is BattleData.Type.PvP or BattleData.Type.PvPInterception)
            return battle.Variables.PvP.LoadingMenuImage;
        if (Room is ClientRoom_InstanceLiveEvent { EventData: var liveEvent })
            return AssetAddressUtility.DungeonBackground(liveEvent.DungeonBackgroundIndex);
        if ((Room as IInstanceRoomSeason)?.GetSeasonData() is { } season)
            return AssetAddressUtility.SeasonBackground(season.FileBase ?? "");
        return battle.GetCurrentBattleData is { } fought ? AssetAddressUtility.EnvironmentRenders(fought.EnvironmentId) : "";
    }
}
