using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>What the hub proposes to heroes whose story is told.</summary>
static class AfterTheStory
{
    public static bool IsTold(Member member) =>
        QuestProgressUtility.GetCurrentProgressData(member.GetActiveHero()?.StoryQuestProgress) is { QuestComplete: true };

    /// <param name="season">None when none is running.</param>
    /// <param name="room">What the hub has on offer; none elsewhere.</param>
    public static BattleModes FindNext(Member member, SeasonData? season, AnchorRoomInfo? room)
    {
        if (season != null && member.HasUnlockedSeasons() && HasMore(season, member)) return BattleModes.Season;
        // Without a kingdom, the way there leads to one.
        if (member.HasUnlockedSocial() && (!member.IsInKingdom || room?.CountDefenseFights(member.GetDate()) > 0))
            return BattleModes.KingdomDefense;
        return member.HasUnlockedHunts() ? BattleModes.Hunt : BattleModes.Skirmish;
    }

    /// <summary>Whether there is something to play today: the next chapter, or all of them once more, but harder.</summary>
    static bool HasMore(SeasonData season, Member member)
    {
        var now = member.GetDate();
        if (season.HasAdventureData)
            return member.GetAdventureProgressByAdventureId<AdventureProgressResource>(season.AdventureId) is not { Completed: true } run
                || season.GetNextDifficultyUnlock(run.Difficulty)?.Date <= now;
        return SeasonChapter.FindNext(season, member.GetSeasonQuestProgress(season.Id))?.IsOpen(now) == true;
    }
}
