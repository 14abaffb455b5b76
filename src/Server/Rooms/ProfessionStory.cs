namespace Ostrevan.Server.Rooms;

/// <summary>How far the heroes of one profession have come together. It opens what the account can play, and nobody is rewarded twice for
/// what a hero of the same profession has done before.</summary>
static class ProfessionStory
{
    /// <summary>Brings the record of the active hero's profession up to a place of the story, never back.</summary>
    public static IEnumerable<ResourceChange> Follow(Member member, int questId, int progressFlags)
    {
        if (!QuestData.IsInQuestIdRange(questId) || ProfessionOf(member) is not { } profession) yield break;
        if (!member.ProfessionQuestProgressResources.TryGetValue(profession, out var record))
            yield return ProfessionQuestProgressResource.Create(profession, questId, progressFlags);
        else if (record.StoryQuestProgress is { } reached
            && PlaceOf(questId, progressFlags).CompareTo(PlaceOf(reached.QuestId, reached.ProgressFlags)) > 0)
            yield return new ChangeNavigate(record.ResourceId, reached.Update(questId, progressFlags, null));
    }

    /// <summary>Remembers a part of a follower's quest that is done, also when the hero's own record goes.</summary>
    public static IEnumerable<ResourceChange> Clear(Member member, int questId, int progressFlags)
    {
        if (ProfessionOf(member) is not { } profession || !member.ProfessionQuestProgressResources.TryGetValue(profession, out var record))
            yield break;
        var follower = DataManager<ChapterQuestData>.Get(questId)?.FollowerFileBase;
        yield return new ChangeNavigate(record.ResourceId, record.GetQuestProgressByQuestId(questId) is { } known
            ? known.Update(questId, progressFlags, null) : QuestProgressResource.Create(questId, progressFlags, follower));
    }

    /// <summary>Whether no hero of the profession has done the part before.</summary>
    public static bool IsFirst(Member member, int questId, int progressFlags) =>
        ProfessionOf(member) is not { } profession
            || member.ProfessionQuestProgressResources.GetValueOrDefault(profession)?.HasClearedQuest(questId, progressFlags) != true;

    /// <summary>Whether a hero of the same profession has done a follower's quest.</summary>
    public static bool HasTold(Member member, HeroResource hero, int questId) =>
        DataManager<CharacterData>.Get(hero.CharacterId) is { } character
            && member.ProfessionQuestProgressResources.GetValueOrDefault(character.Profession)?.GetQuestProgressByQuestId(questId) != null;

    /// <summary>What a part gives when a profession does it first, with what is meant for that profession alone.</summary>
    public static ResourceChange[] FindFirstRewards(Recipes recipes, Member member, ChapterPartQuestData part)
    {
        var recipe = part.GetFirstClearRewards(HubOffers.StoryDifficulty);
        var own = recipes.ChangesOf($"{recipe}_{ProfessionOf(member)}".ToLowerInvariant());
        return Recipes.LeaveOutOwned([.. recipes.ChangesOf(recipe), .. own], member);
    }

    static ProfessionType? ProfessionOf(Member member) =>
        DataManager<CharacterData>.Get(member.GetActiveHero()?.CharacterId ?? -1)?.Profession;

    static (int Chapter, int Part, int Step) PlaceOf(int questId, int progressFlags) =>
        (StoryQuestDataManager.GetChapterIndexFromQuestId(questId), QuestData.GetPartIndexByFlag(progressFlags),
            QuestData.GetStepIndexByFlag(progressFlags));
}
