using Ostrevan.Adventure;

namespace Ostrevan.Client;

// The season is played on a map, whose record is read when it is first needed, or in chapters.
public sealed partial class FavouriteBattleButton
{
    /// <summary>The map of the season, once it has been read.</summary>
    public AdventureData? AdventureData { get; private set; }

    /// <summary>The adventure that is being read; -1 for none.</summary>
    public int LoadingSeasonId { get; private set; } = -1;

    BattleOffer DescribeSeason(BattleOffer offer, Member member)
    {
        if (RoomInfo is not { ActiveSeasonId: >= 0 and var id } || DataManager<SeasonData>.Get(id) is not { } season)
            return member.HasUnlockedSeasons()
                ? offer with { Title = "[LOCKED]", Full = "[NO_SEASON_RUNNING]", IsClosed = true }
                : offer.Locked(AccountFlag.SeasonsUnlocked);

        offer = offer with
        {
            Title = season.Name,
            Icon = AssetAddressUtility.LocalAtlasedSpriteAddress("SA_CitadelMenu", "icon_chest_" + season.FileBase?.ToLowerInvariant()),
        };
        if (!member.HasUnlockedSeasons()) return offer.Locked(AccountFlag.SeasonsUnlocked);
        return season.HasAdventureData ? DescribeMap(offer, season, member) : DescribeChapters(offer, season, member);
    }

    BattleOffer DescribeMap(BattleOffer offer, SeasonData season, Member member)
    {
        var progress = member.GetAdventureProgressByAdventureId<AdventureProgressResource>(season.AdventureId);
        if (progress == null || progress.Completed && season.GetNextDifficultyUnlock(progress.Difficulty) != null)
            return offer.WithChapter(1).WithPercent(0);
        if (progress.Completed) return AllDone(offer);
        if (AdventureData?.Id != season.AdventureId) return offer with { AdventureToLoad = season.AdventureId };
        var chapter = progress.GetChapterNumber(AdventureData, season, out _, out _);
        return offer.WithChapter(chapter).WithPercent(progress.GetPercentCompleted(AdventureData));
    }

    static BattleOffer DescribeChapters(BattleOffer offer, SeasonData season, Member member)
    {
        var progress = member.GetSeasonQuestProgress(season.Id);
        var place = QuestProgressUtility.GetCurrentProgressData(progress);
        if (place == null || place.QuestComplete && season.GetNextDifficultyUnlock(progress!.Difficulty) != null)
        {
            var first = DataManager<ChapterQuestData>.Get(season.ChapterQuestUnlockDates?.FirstOrDefault()?.Data ?? -1);
            return offer.WithChapter(1).WithParts(1, first?.GetNumParts() ?? 0);
        }
        return place.QuestComplete ? AllDone(offer)
            : offer.WithChapter(place.ChapterIndex).WithParts(place.PartsCompletedForChapter, place.PartsForChapter);
    }

    static BattleOffer AllDone(BattleOffer offer) => offer with { Title = "[STORY_COMPLETE]", Extra = "[SEASON_COMPLETE_DETAILS]" };

    void LoadAdventure(int id)
    {
        LoadingSeasonId = id;
        AdventureDataManager.Get(id, record =>
        {
            if (LoadingSeasonId != id) return;
            LoadingSeasonId = -1;
            // Asking again for one that cannot be read would never end.
            if (record == null) return;
            AdventureData = record;
            if (ParentMenu?.NetMember is { } member) SetData(member);
        });
    }
}
