using Newtonsoft.Json.Linq;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Seasons, events, tourneys, news and kingdoms.</summary>
static class EventRules
{
    /// <summary>The first, up to the third, the tenth and the fiftieth.</summary>
    const int LeaderboardPlaces = 4;
    const long TwoWeeks = 14 * 24 * 60 * 60;

    public static void Check(AuthoredContent content)
    {
        var known = content.Known;
        foreach (var (row, check) in content.Each(content.Seasons))
        {
            Check(row, check, known);
            check.That(row.ChapterQuestUnlockDates!.All(unlock => HasDungeon(content, unlock.Data)),
                "the last battle of each chapter has to be a dungeon");
            if (row.HasAdventureData) CheckMap(row, content.Adventures.Rows.First(map => map.Id == row.AdventureId), check);
            check.That(content.ShopProducts.Rows.Any(product => product.SeasonFileBase == row.FileBase), "its wardrobe is empty");
            check.That(row.Id < 2 || OpensEverySecondWeek(content, row), "something new has to open every second week until it ends");
        }
        foreach (var (row, check) in content.Each(content.ArchiveEvents))
        {
            check.One(row.EventId, known.Seasons);
            check.That(content.Seasons.Rows.All(season => season.Id != row.EventId || season.EndDate <= row.StartDate),
                "the archive has only seasons that have ended");
        }
        foreach (var (row, check) in content.Each(content.Holidays))
        {
            check.One(row.Title, known.Texts);
            check.All(row.TaskIds, known.Tasks);
            check.All(row.RewardRecipeIds, known.Recipes);
            check.All(row.DailyRewardRecipeIds, known.Recipes);
            check.One(row.IconAddress, known.Sprites);
            check.Optional(row.CharacterFileBase, known.Figures);
            check.That(row.TaskIds?.Length == row.RewardRecipeIds?.Length, "every task needs a reward");
            check.That(row.TaskIds!.All(id => FindLevel(content, id) == 0), "beginners have not met these enemies yet");
        }
        foreach (var (row, check) in content.Each(content.EmojiPacks))
        {
            check.One(GetEmojiPackName(row.Id), known.Texts);
            check.One(GetEmojiPackDescription(row.Id), known.Texts);
            check.All(row.Emojis!.Select(emoji => $"SA_ChatEmojis[icon_{emoji.FileBase}]"), known.Sprites, "Emojis");
            check.That(row.Emojis!.All(emoji => emoji.HasAlias($":{emoji.FileBase}:")), "every emoji needs its name as an alias");
            check.That(row.IsFreePack || content.Recipes.Rows.SelectMany(recipe => recipe.Changes).OfType<ChangeBitArrayFlagAdd>()
                .Any(gain => gain.ResourceTypeNoIndex == ResourceCache.EmojiPacksOwned && gain.Value == row.Id), "nobody can get it");
        }
        foreach (var (row, check) in content.Each(content.LiveEvents)) Check(row, check, known);
        foreach (var (row, check) in content.Each(content.Tourneys)) Check(row, check, known);
        foreach (var (row, check) in content.Each(content.News)) Check(row, check, known);
        foreach (var (row, check) in content.Each(content.Interstitials)) Check(row, check, known);
        foreach (var (row, check) in content.Each(content.Kingdoms)) Check(row, check, known);
    }

    /// <summary>A chapter, a difficulty, or for a week a season that is over.</summary>
    static bool OpensEverySecondWeek(AuthoredContent content, SeasonData season)
    {
        HashSet<long> openings =
        [
            .. season.ChapterQuestUnlockDates!.Concat(season.DifficultyUnlockDates!).Select(unlock => unlock.Date),
            .. content.ArchiveEvents.Rows.Where(open => open.FreeAccess).Select(open => open.StartDate),
        ];
        for (var date = season.StartDate; date < season.EndDate; date += TwoWeeks)
            if (!openings.Contains(date)) return false;
        return true;
    }

    /// <summary>From which bounties ask for the same enemies; 0 for what can be done as soon as there are events.</summary>
    static int FindLevel(AuthoredContent content, string taskId)
    {
        var enemies = EnemiesOf(Array.Find(content.Tasks.Rows, task => task.Id == taskId));
        var bounty = Array.Find(content.Tasks.Rows, task =>
            task.Id!.StartsWith("DailyBounty_", StringComparison.Ordinal) && enemies != null && EnemiesOf(task) == enemies);
        var level = bounty?.Requirements?.GetValueOrDefault(TaskData.REQUIREMENT_LEVEL)?.Int ?? 0;
        return level > content.Variables.Features.GetAccountFlagLevelUnlock(AccountFlag.LiveEventsUnlocked) ? level : 0;
    }

    static string? EnemiesOf(TaskData? task) => task?.Conditions?.GetValueOrDefault(TaskData.CONDITION_ENEMY_TYPE)?.String;

    static void Check(SeasonData season, RecordCheck check, References known)
    {
        check.One(season.Name, known.Texts);
        check.One(season.Subtitle, known.Texts);
        check.One(season.NewContentString, known.Texts);
        check.One(SeasonCurrencyName(season.FileBase!), known.Texts);
        check.Optional(season.AdventureId, known.Adventures);
        check.Optional(season.DungeonId, known.Chapters);
        check.All(
            season.ChapterQuestUnlockDates!.Select(unlock => unlock.Data), known.Chapters, "ChapterQuestUnlockDates");
        check.All(season.SeasonPassExtraRewardRecipeIds, known.Recipes);
        check.All(season.WhatsNewData!.Select(tile => tile.Title!), known.Texts, "WhatsNewData");
        check.All(season.WhatsNewData!.Select(tile => tile.Subtitle!), known.Texts, "WhatsNewData");
        check.All(season.WhatsNewData!.Select(tile => tile.IconAddress!), known.Sprites, "WhatsNewData");
        check.That(season.DifficultyUnlockDates is { Length: > 0 }, "a season needs a difficulty");
        check.That(season.Id < ResourceCache.SeasonPassOwnedArrayLength * BitArrayWrapper.BIT_COUNT,
            "an account cannot hold the pass of this season");
    }

    /// <summary>From it come the battles of each day.</summary>
    static void CheckMap(SeasonData season, AdventureData map, RecordCheck check)
    {
        var dungeons = map.GetAllPossibleSkirmishDungeonBattles(chapterNumberUnlocked: 1);
        check.That(dungeons.Count > 0 && dungeons.All(dungeon => dungeon.BossId > 0), "the first day needs a dungeon with a boss");
        check.That(season.ChapterQuestUnlockDates!.Length == map.NodeGroups!.Length,
            "a chapter of the map without a date in ChapterQuestUnlockDates gives no battles");
    }

    static bool HasDungeon(AuthoredContent content, int chapterId) =>
        content.Chapters.Rows.First(chapter => chapter.Id == chapterId).Parts!.SelectMany(part =>
            part.Steps!).LastOrDefault(BattleData.IsInBattleIdRange) is var last
        && content.Battles.Rows.Any(battle => battle.Id == last && battle.BattleType == BattleData.Type.Dungeon);

    static void Check(LiveEventData liveEvent, RecordCheck check, References known)
    {
        check.One(liveEvent.Name, known.Texts);
        check.One(liveEvent.BattleId, known.Battles);
        check.One(liveEvent.ShopCacheRecipeBase, known.Recipes);
        check.All(liveEvent.BattleMods!.Select(mod => mod.StatusEffectBaseId!), known.StatusEffects, "BattleMods");
        check.All(liveEvent.RewardsPerTier!.SelectMany(tier => tier.ChestRecipes!), known.Recipes, "RewardsPerTier");
        for (var place = 0; place < LeaderboardPlaces; place++)
            check.One(AuthoredContent.Text($"{liveEvent.LeaderboardRewardsRecipeBase}_{place}"), known.Recipes,
                "LeaderboardRewardsRecipeBase");
        check.That(LiveEventRules.Of[liveEvent.EventType].IsPlayed, "events of this kind cannot be opened");
    }

    static void Check(PvPTourneyData tourney, RecordCheck check, References known)
    {
        check.One(tourney.Name, known.Texts);
        check.One(tourney.EnterCostRecipeNameBase, known.Recipes);
        check.One($"{tourney.LeaderboardRewardsRecipeBase}_0", known.Recipes);
        for (var tier = 0; tier < tourney.RewardTierPointRequirement!.Length; tier++)
            check.One(
                AuthoredContent.Text($"{tourney.TierRewardsRecipeBase}_{tier}"),
                known.Recipes, "TierRewardsRecipeBase");
    }

    static void Check(NewsData news, RecordCheck check, References known)
    {
        check.One(news.Heading, known.Texts);
        check.One(news.Description, known.Texts);
        check.One(news.ButtonText, known.Texts);
        check.Optional(news.InterstitialHeading, known.Texts);
        check.Optional(news.SecondaryDescription, known.Texts);
        check.That(news.Id > 9000, "seasons and events number their own news up to 9000");
    }

    static void Check(JObject kingdom, RecordCheck check, References known)
    {
        check.All(
            kingdom.Properties().Select(field => field.Name).Where(name => name != "Members"), known.Resources,
            "the names of its fields");
        check.All(kingdom["Members"]!.Select(member => (int)member["CharacterId"]!), known.Characters, "Members");
    }
}
