using static Ostrevan.Client.DailiesTaskCellView;

namespace Ostrevan.Client;

/// <summary>Finds what a player can still do today.</summary>
/// <param name="room">What the hub has on offer.</param>
/// <param name="onUpdated">Hears that there may be more, once the map of an adventure is there.</param>
sealed class DailyActivities(Member member, AnchorRoomInfo room, Action? onUpdated = null)
{
    static readonly AccountFlag[] ways =
    [
        AccountFlag.BattlesUnlocked, AccountFlag.LiveEventsUnlocked, AccountFlag.OpenTourneyUnlocked, AccountFlag.AdventureEventsUnlocked,
        AccountFlag.QuestPassUnlocked, AccountFlag.SeasonsUnlocked,
    ];

    readonly long now = member.GetDate();
    readonly GameVariables rules = GameVariables.Inst;

    /// <summary>The level that brings the first of them; none for whoever has come so far.</summary>
    public static int? FindFirstLevel(Member member) => ways.Any(member.IsAccountFlagSet)
        ? null : ways.Select(GameVariables.Inst.Features.GetAccountFlagLevelUnlock).Where(static level => level > 0).Min();

    /// <summary>What to say where there is nothing to do.</summary>
    public static string TellNone(Member member, string whenDone) =>
        FindFirstLevel(member) is { } level ? LocalizationManager.GetText("[DAILIES_FROM_LEVEL_N]", level) : whenDone;

    public IEnumerable<DisplayData> Find() =>
    [
        .. FindChallenges(BattleData.Type.ChallengeSkirmish), .. FindChallenges(BattleData.Type.ChallengeDungeon),
        .. FindSeason(), .. FindAncientCoins(), .. FindPassTasks().Take(1), .. FindTourneys(), .. FindLiveEvents(),
        .. FindAdventures(), .. FindDefense(),
    ];

    IEnumerable<DisplayData> FindChallenges(BattleData.Type type)
    {
        var battles = member.DailyBattles.Where(battle => battle.BattleType == type && battle.BattleId != 0).ToArray();
        var slots = rules.MaxChallengeSlots;
        if (Array.TrueForAll(battles, battle => battle.State == DailyBattleState.RewardCollected)) yield break;
        var won = battles.Count(battle => battle.IsWon);
        var shown = battles.First(battle => battle.State != DailyBattleState.RewardCollected || battle.SlotIndex == slots - 1);
        var chapter = DataManager<ChapterQuestData>.Get(shown.ChapterId);
        var isSkirmish = type == BattleData.Type.ChallengeSkirmish;
        var name = isSkirmish ? "[DAILIES_CHALLENGES_SKIRMISH]" : "[DAILIES_CHALLENGES_DUNGEON]";
        yield return new DisplayData(
            name,
            isSkirmish ? "[CHAPTER_N]".Localize((chapter?.ChapterIndex ?? 0).ToNumeral())
                : LocalizationCodesUtility.GetDungeonName(shown.ChapterId), name,
            isSkirmish ? AssetAddressUtility.ChallengeSkirmishIcon(shown.SlotIndex)
                : AssetAddressUtility.NodeChapterIcon(chapter?.ChapterIndex ?? 0), DeepLinkConstants.Challenges)
        {
            ProgressPips = slots, ProgressValue = (won - 1f) / (slots - 1), Reward = shown.GetRewardChange(),
        };
    }

    IEnumerable<DisplayData> FindSeason()
    {
        if (!member.HasUnlockedSeasons() || SeasonDataManager.GetActiveSeason(now) is not { } season) yield break;
        var progress = member.GetSeasonProgress(season.Id);
        var all = progress?.EnergyMax ?? rules.Season.BattlesEnergyPerSeasonPassLevel.ElementAtOrDefault(0);
        if (progress is { Energy: <= 0 } || all < 1) yield break;
        yield return new DisplayData(season.Name, "[SEASON_BATTLES]", "[SEASON_BATTLES]", AssetAddressUtility.SeasonShield(season.FileBase),
            DeepLinkConstants.SeasonBattles)
        {
            ProgressValue = progress == null ? 0 : all - progress.Energy, ProgressMax = all,
            RewardIconAddress = AssetAddressUtility.SeasonCurrencyIcon(season.FileBase ?? ""),
        };
    }

    /// <summary>Old seasons pay until the day's share is full: those that one owns, or that are open to all; the best first.</summary>
    IEnumerable<DisplayData> FindAncientCoins()
    {
        if (!member.HasUnlockedSeasons()) yield break;
        var running = SeasonDataManager.GetActiveSeason(now)?.Id ?? int.MaxValue;
        var open = EventIdDataManager.GetLatestActiveArchiveSeasonWithHighestMultiplier(now);
        if (open is { FreeAccess: false } && !member.HasPurchasedSeasonPassForSeasonId(open.EventId)) open = null;
        var owned = DataManager<SeasonData>.Inst!.AllData!.Where(season =>
            season.Id < running && member.HasPurchasedSeasonPassForSeasonId(season.Id)).MaxBy(season => season.Id);
        if ((open == null ? owned : DataManager<SeasonData>.Get(open.EventId)) is not { } season) yield break;
        var cap = rules.Season.GetAncientCoinDailyCap(season.Id, now);
        if (member.AncientCoinsDailyCount >= cap) yield break;
        yield return new DisplayData(
            "[ARCHIVE_MENU_TITLE]", "[DAILY_ANCIENT_COINS]", "[DAILY_ANCIENT_COINS]", AssetAddressUtility.SeasonShield(season.FileBase),
            open == null ? DeepLinkConstants.ArchiveLanding : DeepLinkConstants.SeasonId(open.EventId))
        {
            ProgressValue = member.AncientCoinsDailyCount, ProgressMax = cap, ProgressKey = "[N_SLASH_N]",
            Reward = new ChangeIntAdd("AncientCoin", 0),
            BonusMultiplier = open is { AncientCoinMultiplier: > 1 and var bonus } ? bonus : 0,
        };
    }

    /// <summary>Those of the day come first, and of them the one that is nearly done.</summary>
    IEnumerable<DisplayData> FindPassTasks()
    {
        if (!member.HasUnlockedQuestPass() || member.GetBattlePass(member.LastResetDate) is not { IsFull: false } pass) yield break;
        foreach (var context in Member.TASK_CONTEXT_QUEST_PASS_ALL)
        {
            var (task, data) = (member.ActiveGoals.GetValueOrDefault(context) ?? []).Where(task => !task.Collected && !task.Completed)
                .Select(task => (Task: task, Data: task.GetTaskData()!))
                .Where(task => task.Data != null
                    && Chances.IsOpen(task.Data, task.Task, member, QuestPassTaskPanel.FindEnd(context, now)))
                .OrderBy(task => task.Data.Amount - task.Task.Count).ThenByDescending(task => (float)task.Task.Count / task.Data.Amount)
                .ThenBy(task => task.Task.TaskId, StringComparer.OrdinalIgnoreCase).FirstOrDefault();
            if (task == null) continue;
            yield return new DisplayData(
                $"[DAILIES_{context.ToUpperInvariant()}]", data.Description(), data.Description(),
                AssetAddressUtility.BattlePassIcon((int)pass.BattlePassType), rules.GetTaskDeepLink(data) ?? "")
            {
                ProgressValue = task.Count, ProgressMax = data.Amount, ProgressKey = "[N_SLASH_N]",
                Reward = room.QuestPassTaskRewards?.GetValueOrDefault(data.RewardRecipeId ?? "")?.FirstOrDefault(),
            };
        }
    }

    IEnumerable<DisplayData> FindTourneys()
    {
        var tokens = member.GetResourceCap(ResourceCapType.TourneyTokens);
        foreach (var type in (PvPTourneyData.TourneyType[])[PvPTourneyData.TourneyType.Open, PvPTourneyData.TourneyType.Restricted,
            PvPTourneyData.TourneyType.Elite])
        {
            if (room.ActiveTourneys?.FirstOrDefault(tourney => tourney.Type == type) is not { } tourney) continue;
            var progress = member.GetTourneyProgress(tourney.TourneyId);
            var left = member.CountTourneyTokens(tourney) ?? tokens;
            if (left < 1 || !tourney.IsOpenTo(member)) continue;
            var name = LocalizationCodesUtility.TourneyName(type);
            yield return new DisplayData(
                name, tourney.LocalizeTourneySubtitle(), name,
                progress == null ? AssetAddressUtility.PvPTourneyTrophy(type, useLarge: true)
                    : AssetAddressUtility.PvPLeagueIcon(progress.League), DeepLinkConstants.Tourney(tourney.TourneyId))
            {
                ProgressValue = tokens - left, ProgressMax = tokens, Reward = new ChangeIntAdd("Honor", 0),
            };
        }
    }

    IEnumerable<DisplayData> FindLiveEvents()
    {
        foreach (var liveEvent in room.ActiveLiveEvents ?? [])
        {
            var progress = member.GetLiveEventProgress(liveEvent.EventId);
            var all = progress?.EnergyMax ?? liveEvent.StartingMaxEnergy;
            var type = liveEvent.EventType;
            var used = all - (progress?.Energy ?? all);
            if (used >= all) continue;
            yield return new DisplayData(
                type.LocalizeHelp(), liveEvent.Name ?? "", type.Localize(header: false),
                liveEvent.Element == ElementType.None ? "" : AssetAddressUtility.ElementSymbol((int)liveEvent.Element),
                DeepLinkConstants.Event(liveEvent.EventId))
            {
                ProgressValue = used, ProgressMax = all, RewardIconAddress = AssetAddressUtility.GetShopIcon("all_marks"),
            };
        }
    }

    IEnumerable<DisplayData> FindAdventures()
    {
        const int portraitPrefix = 3;
        foreach (var (adventure, map) in new OpenAdventures(member, onUpdated).Find())
        {
            var progress = member.GetAdventureEventProgress(adventure.Id);
            if (progress is { RewardCollected: true } or { IsHeroDown: true }) continue;
            // Whoever was cut off at the end still has the reward to fetch.
            if (progress is { Completed: false } && !progress.HasEnergyToGoOn(map)) continue;
            var slot = Math.Max(0, adventure.GetDifficultyArrayIndexFromDifficulty(progress?.Difficulty ?? 0));
            yield return new DisplayData(
                "[ADVENTURE]", adventure.Name ?? "", adventure.Name ?? "",
                AssetAddressUtility.ConversationPortrait(
                    adventure.DisplayCharacterAddress is { Length: > portraitPrefix } figure ? figure[portraitPrefix..] : ""),
                DeepLinkConstants.AdventureId(adventure.GetAdventureId()))
            {
                ProgressValue = progress?.GetPercentCompleted(map) ?? 0, ProgressMax = 100, ProgressIsPercent = true,
                Reward = room.AdventureEventRewardRecipes?.GetValueOrDefault(
                    adventure.RewardsPerDifficulty?.ElementAtOrDefault(slot) ?? "")?.FirstOrDefault(),
            };
        }
    }

    IEnumerable<DisplayData> FindDefense()
    {
        var all = rules.KingdomDefenseMemberEnergy;
        var left = room.CountDefenseFights(now);
        if (left < 1 || DataManager<CharacterData>.Get(room.ActiveKingdomDefenseBossId) is not { } boss) yield break;
        yield return new DisplayData(
            "[KINGDOMDEFENSE]", LocalizationCodesUtility.GetCharacterName(boss.Id), "[KINGDOMDEFENSE]",
            AssetAddressUtility.BossPortrait(boss.FileBase), DeepLinkConstants.KingdomDefenseExitEarly)
        {
            ProgressValue = all - left, ProgressMax = all, RewardIconAddress = AssetAddressUtility.ResourceIcon("kingdomdefense_gold"),
        };
    }
}
