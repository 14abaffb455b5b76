namespace Ostrevan.Server.Rooms;

/// <summary>Finds what the home hub has on offer for a player.</summary>
sealed class HubOffers(GameServer server, Member member)
{
    /// <summary>The story knows one; seasons have more.</summary>
    public const int StoryDifficulty = 0;

    readonly long now = member.GetDate();

    public AnchorRoomInfo Create()
    {
        var info = new AnchorRoomInfo
        {
            FreebieRewardRecipes = server.Recipes.ChangesOf(DataManager<FreebieData>.Inst!.AllData!.Select(gift => gift.RecipeName)),
            HolidayEventRewardRecipes = HolidayRewards(holiday => holiday.RewardRecipeIds),
            HolidayEventDailyRewardRecipes = HolidayRewards(holiday => holiday.DailyRewardRecipeIds),
        };
        AddSeason(info);
        foreach (var quest in member.GetActiveHero()?.QuestProgress ?? []) AddQuest(info, quest);
        return info;
    }

    Dictionary<string, ResourceChange[]> HolidayRewards(Func<HolidayEventData, string[]?> recipes) =>
        server.Recipes.ChangesOf(
            DataManager<HolidayEventData>.Inst!.AllData!
                .Where(holiday => holiday.StartDate <= now && now < holiday.EndDate).SelectMany(holiday => recipes(holiday) ?? []));

    void AddSeason(AnchorRoomInfo info)
    {
        var season = Array.Find(DataManager<SeasonData>.Inst!.AllData!, season => season.StartDate <= now && now < season.EndDate);
        if (season == null) return;
        (info.ActiveSeasonId, info.ActiveSeasonFileBase) = (season.Id, season.FileBase ?? "");
        (info.ActiveSeasonEndDate, info.ActiveSeasonVersion) = (season.EndDate, season.SeasonVersion);
    }

    void AddQuest(AnchorRoomInfo info, QuestProgressResource quest)
    {
        if (DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex) is not { } part) return;
        info.CurrentQuestRewards[quest.QuestId] = server.Recipes.ChangesOf(part.GetRewardRecipeId(StoryDifficulty));
        info.CurrentFirstTimeClearQuestRewards[quest.QuestId] = server.Recipes.ChangesOf(part.GetFirstClearRewards(StoryDifficulty));
    }
}
