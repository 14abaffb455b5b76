using Ostrevan.Adventure;
using static Ostrevan.Client.AssetAddressUtility;
using static Ostrevan.Client.BattlesMenu;
using Config = Ostrevan.Client.MetroTileBattleMode.BattleModeConfig;

namespace Ostrevan.Client;

/// <summary>What each kind of battle has to tell a player.</summary>
/// <param name="HeroGearScore">Of the active hero.</param>
/// <param name="Maps">Of the adventures and the season that run now, by their ids.</param>
/// <param name="HasUprightPicture">Whether the tile has the room for one.</param>
sealed record BattleModeTiles(Member Member, Client? Client, QuestsRoomInfo? Room, BattleModes Favourite, int HeroLevel, int HeroGearScore,
    IReadOnlyDictionary<int, AdventureData> Maps, bool HasUprightPicture)
{
    const string Percent = "[N_PERCENT]";

    long Now => Member.GetDate();
    AdventureData? SeasonMap => Maps.GetValueOrDefault(Room?.ActiveSeasonData?.AdventureId ?? -1);
    int Difficulty => Member.FindPlayableDifficulty(UserPreferences.PuzzleGame.SelectedBattleDifficulty, HeroLevel);

    GearScoreData ChosenLevel => GearScoreDataManager.GetDataByDifficultyIndex(Difficulty, HeroLevel);

    /// <summary>None for what is no kind of battle.</summary>
    public Config? Build(BattleModes mode)
    {
        if (mode >= BattleModes.Count) return null;
        var name = mode.ToString().ToUpperInvariant();
        var tile = new Config
        {
            BattleMode = mode, TitleText = $"[{name}]", SubTitleText = $"[{name}_SUBTITLE]",
            BackgroundImageOverride = BattleTileBackground(mode, small: !HasUprightPicture),
        };
        return mode switch
        {
            BattleModes.Story => DescribeStory(tile),
            BattleModes.Season => DescribeSeason(tile),
            BattleModes.Hunt => Member.HasUnlockedHunts() ? DescribeHunt(tile) : tile.LockedBy(AccountFlag.HuntsUnlocked),
            BattleModes.Versus => Member.HasUnlockedVersus() ? DescribeVersus(tile) : tile.LockedBy(AccountFlag.VersusUnlocked),
            BattleModes.Challenges => Member.HasUnlockedBattles() ? DescribeChallenges(tile) : tile.LockedBy(AccountFlag.BattlesUnlocked),
            BattleModes.Events => Member.HasUnlockedLiveEvents() ? DescribeEvents(tile) : tile.LockedBy(AccountFlag.LiveEventsUnlocked),
            BattleModes.Skirmish => DescribeFreeBattle(tile, name, BattleData.Type.Skirmish),
            BattleModes.Dungeon => DescribeFreeBattle(tile, name, BattleData.Type.Dungeon),
            BattleModes.Party when !Member.HasUnlockedParty() => tile.LockedBy(AccountFlag.SocialTabUnlocked),
            BattleModes.Party => tile with { AltProgressBarText = Client?.InParty == true ? "[PARTY_WAITS]" : $"[{name}_ALTPROGRESSBAR]",
                HasNotification = Member.HasUnlockedSocial() && Client?.ShowPendingPartyInvite == true },
            BattleModes.KingdomDefense =>
                Member.HasUnlockedSocial() ? DescribeKingdomDefense(tile) : tile.LockedBy(AccountFlag.SocialTabUnlocked),
            BattleModes.Archive => DescribeArchive(tile),
            BattleModes.Adventure =>
                Member.HasUnlockedAdventureEvents() ? DescribeAdventures(tile) : tile.LockedBy(AccountFlag.AdventureEventsUnlocked),
            _ => tile,
        };
    }

    Config Compare(Config tile, EnemyGear enemies) => tile with { PlayerGearScore = HeroGearScore, EnemyGearScores = [enemies] };

    Config DescribeStory(Config tile)
    {
        if (QuestProgressUtility.GetCurrentProgressData(Member.GetActiveHero()?.StoryQuestProgress) is not { } place) return tile;
        if (place.QuestComplete) return tile with { SubTitleText = "[COMPLETE!]", Locked = true };
        tile = (tile with { SubTitleText = place.QuestChapterPartName }).WithChapter(
            place.ChapterIndex, place.PartsCompletedForChapter, place.PartsForChapter);
        return place.NextBattleData is { } battle ? Compare(tile, MeasuredScores.OfStory(battle, HeroLevel)) : tile;
    }

    // The season is played in chapters or on a map.

    Config DescribeSeason(Config tile)
    {
        if (Room?.ActiveSeasonData is not { } season) return DescribeSeasonBreak(tile);
        tile = tile with
        {
            TitleText = LocalizationManager.GetText("[SEASON_N]", season.SeasonVersionString),
            SubTitleText = (season.Name ?? "").Localize(),
            BackgroundImageOverride = BattleTileBackground(BattleModes.Season, season.FileBase, small: !HasUprightPicture),
        };
        if (!Member.HasUnlockedSeasons()) return tile.LockedBy(AccountFlag.SeasonsUnlocked);
        return season.HasAdventureData ? DescribeSeasonMap(tile, season) : DescribeSeasonStory(tile, season);
    }

    Config DescribeSeasonBreak(Config tile)
    {
        tile = tile with { SubTitleText = "[NO_SEASON_RUNNING_SHORT]", Locked = true };
        // Before the first season there is none that has ended.
        if (SeasonDataManager.GetPreviousSeason(Now) is { } ended)
            tile = tile with { BackgroundImageOverride = BattleTileBackground(
                BattleModes.Season, ended.FileBase, small: !HasUprightPicture) };
        return Member.HasUnlockedSeasons() ? tile : tile.LockedBy(AccountFlag.SeasonsUnlocked);
    }

    Config DescribeSeasonStory(Config tile, SeasonData season)
    {
        if (SeasonChapter.FindNext(season, Member.GetSeasonQuestProgress(season.Id)) is not { } next) return AllDone(tile);
        if (SeasonWait.Tell(next, Now) is { } waiting) return tile with { AltProgressBarText = waiting };
        var place = next.Place;
        tile = tile.WithChapter(place.ChapterIndex, place.PartsCompletedForChapter, place.PartsForChapter);
        return place.NextBattleData is { } battle ? Compare(tile, MeasuredScores.OfStory(battle, HeroLevel, next.Difficulty)) : tile;
    }

    Config DescribeSeasonMap(Config tile, SeasonData season)
    {
        var progress = Member.GetAdventureProgressByAdventureId<AdventureProgressResource>(season.AdventureId);
        if (progress is { Completed: false } && SeasonMap == null) return tile;
        if (progress is { Completed: false })
        {
            tile = tile.WithChapter(
                progress.GetChapterNumber(SeasonMap, season, out _, out _), progress.GetPercentCompleted(SeasonMap), 100, Percent);
            return FindNextBattle(progress)?.GetRules() is { } rules
                ? Compare(tile, MeasuredScores.OfStop(rules, BattleDifficultyData.CreateOriginal(progress.Difficulty), HeroLevel)) : tile;
        }
        return progress != null && season.GetNextDifficultyUnlock(progress.Difficulty) == null
            ? AllDone(tile) : tile.WithChapter(1, 0, 100, Percent);
    }

    NodeStepBattle? FindNextBattle(AdventureProgressResource progress)
    {
        progress.GetNextStep(SeasonMap!, out var nodes, out var step, maxDepth: -1);
        return nodes.Length == 0 ? null : SeasonMap!.GetNode(nodes[0]).GetStep<NodeStepBattle>(Math.Max(step, 0));
    }

    static Config AllDone(Config tile) => tile with { SubTitleText = "[STORY_COMPLETE]", AltProgressBarText = "[SEASON_COMPLETE_DETAILS]" };

    // The others.

    /// <summary>One that is going on stays as hard as it began, whatever the hero has learnt since.</summary>
    Config DescribeHunt(Config tile)
    {
        if (Member.GetActiveHero()?.ActiveHuntProgress is not { } progress || DataManager<HuntData>.Get(progress.HuntId) is not { } hunt)
            return Compare(tile with { ExtraText = "[NEW_HUNTS_AVAILABLE]" }, MeasuredScores.OfHunt(ChosenLevel, HeroLevel));
        tile = (tile with { SubTitleText = hunt.GetName(), ExtraText = $"[CHESTREGULAR_{progress.GetChestTier(hunt):00}_NAME]" })
            .WithProgress(progress.PartIndex + 1, hunt.Battles?.Length ?? 0, HuntsMenu.GetProgressText(progress));
        // In the end only the chest is left.
        return progress.IsHuntComplete() ? tile : Compare(tile, MeasuredScores.OfHunt(progress));
    }

    /// <summary>The player's best hero has opened them, but each has to come so far to go there.</summary>
    Config DescribeAdventures(Config tile)
    {
        var hero = Member.GetActiveHero()!;
        var running = AdventureEventDataManager.GetActiveAdventures(Now);
        var open = running.FindAll(adventure => FindMap(adventure)?.HeroCanAccess(hero) != false);
        if (open.Count > 0 || running.Count == 0) return DescribeRuns(tile, open);
        var level = running.Min(adventure => FindMap(adventure)!.LevelRequired);
        return tile with { AltProgressBarText = LocalizationManager.GetText("[UNLOCKED_AT_LV_N]", level), Locked = true };
    }

    /// <summary>A way that is not finished yet comes before one that is.</summary>
    Config DescribeRuns(Config tile, List<AdventureEventData> adventures)
    {
        var runs = adventures.ConvertAll(adventure => (Adventure: adventure, Progress: Member.GetAdventureEventProgress(adventure.Id)));
        if (runs.Exists(run => run.Progress == null)) tile = tile with { ExtraText = "[NEW_ADVENTURES_AVAILABLE]" };
        var (adventure, progress) = runs.Where(run => run.Progress != null).OrderBy(run => run.Progress!.Completed).FirstOrDefault();
        return progress == null ? tile : (tile with { SubTitleText = adventure.Name ?? "" })
            .WithProgress(progress.GetPercentCompleted(FindMap(adventure)), 100, Percent);
    }

    AdventureData? FindMap(AdventureEventData adventure) => Maps.GetValueOrDefault(adventure.GetAdventureId());

    Config DescribeVersus(Config tile)
    {
        var badges = new List<Config.PvPTourneyLeague>();
        var energy = 0;
        var most = 0;
        foreach (var tourney in (Room?.ActiveTourneys ?? []).Where(tourney => tourney.IsOpenTo(Member)))
        {
            badges.Add(new(tourney.Type, Member.GetLeague(tourney)));
            if (Member.CountTourneyTokens(tourney) is { } tokens)
            {
                energy += tokens;
                most += Member.GetResourceCap(ResourceCapType.TourneyTokens);
                continue;
            }
            tile = tile with { ExtraText = "[NEW_TOURNEY]" };
        }
        tile = tile with { PvPTourneyLeagues = [.. badges] };
        return most < 1 ? tile with { AltProgressBarText = "[QUICK_BATTLE_AVAILABLE]" }
            : tile.WithProgress(most - energy, most, ProgressBar.Done);
    }

    Config DescribeChallenges(Config tile)
    {
        var battles = Member.DailyBattles.FindAll(battle => battle.BattleId > 0);
        if (battles.Count == 0) return tile;
        tile = tile.WithProgress(Member.GetCompletedChallengeCount(uncollectedOnly: false), Member.DailyBattles.Count, ProgressBar.Done);
        // The easiest of those that the player has still to win.
        var next = battles.Where(battle => battle.State == DailyBattleState.Available).MinBy(battle => battle.BattleLevel);
        return next == null ? tile : Compare(tile, MeasuredScores.OfChallenge(next, HeroLevel));
    }

    Config DescribeEvents(Config tile)
    {
        var energy = 0;
        var most = 0;
        EnemyGear hardest = 0;
        foreach (var live in Room?.ActiveLiveEvents ?? [])
        {
            var run = Member.GetLiveEventProgress(live.EventId);
            (energy, most) = (energy + (run?.Energy ?? live.StartingMaxEnergy), most + (run?.EnergyMax ?? live.StartingMaxEnergy));
            var enemies = MeasuredScores.OfLiveEvent(Member, live, GameVariables.Inst.LiveEvent.FindTier(Member, live));
            if (enemies.GearScore > hardest.GearScore) hardest = enemies;
        }
        if (most > 0) tile = tile.WithProgress(most - energy, most, ProgressBar.Done);
        return hardest.GearScore > 0 ? Compare(tile, hardest) : tile;
    }

    /// <summary>Battles whose difficulty the player chooses.</summary>
    Config DescribeFreeBattle(Config tile, string name, BattleData.Type battles)
    {
        if (BattleLock.Find(Member, battles) is { } reason) return tile with { AltProgressBarText = reason, Locked = true };
        var difficulty = TicketLoot.DescribeDifficulty(Difficulty);
        return Compare(
            tile with { AltProgressBarText = $"[{name}_ALTPROGRESSBAR]",
                ExtraText = Difficulty < GameVariables.Inst.BaseDifficultyCount ? "[DIFFICULTY:_N]".Localize(difficulty) : difficulty },
            MeasuredScores.OfChoice(battles, ChosenLevel, HeroLevel));
    }

    Config DescribeKingdomDefense(Config tile) => Member.IsInKingdom
        ? tile with { AltProgressBarText = "[KINGDOMDEFENSE_ALT_INGOTS]", ExtraText = LocalizationUtility.GetUgcSafeString(
            Member.KingdomNameCachedUgcString, Member) }
        : tile with { AltProgressBarText = "[KINGDOMDEFENSE_ALT_JOIN]" };

    Config DescribeArchive(Config tile)
    {
        if (!Member.HasUnlockedSeasons()) return tile.LockedBy(AccountFlag.SeasonsUnlocked);
        var coins = Member.AncientCoins;
        tile = tile with
        {
            ExtraText = DescribeArchiveOffer(), ResourceIconAddress = ResourceIcon("AncientCoin"), ResourceAmount = coins,
            AltProgressBarText = Favourite == BattleModes.Archive
                ? "" : LocalizationManager.GetText(LocalizationCodesUtility.GetResourceName("AncientCoin", plural: coins != 1), coins),
        };
        return tile;
    }

    string DescribeArchiveOffer()
    {
        var open = EventIdDataManager.GetActiveArchiveSeasons(Now);
        var best = open.Where(season => season.AncientCoinMultiplier > 1).MaxBy(season =>
            season.AncientCoinMultiplier) ?? open.LastOrDefault();
        if (best == null || DataManager<SeasonData>.Get(best.EventId) is not { } season) return "";
        if (best.AncientCoinMultiplier > 1)
            return LocalizationManager.GetText(
                "[N_X_ANCIENT_COIN_BONUS]", best.AncientCoinMultiplier.Localize(1));
        return best.FreeAccess ? LocalizationManager.GetText("[SEASON_N_OPEN]", season.SeasonVersionString) : "";
    }
}
