namespace Ostrevan.Server.Rooms;

/// <summary>What the parts give that a hero's story comes to next, by their quests.</summary>
sealed class StoryOffers
{
    /// <param name="ofFollowers">Their quests in place of the story.</param>
    public StoryOffers(Recipes recipes, Member member, bool ofFollowers = false)
    {
        foreach (var quest in member.GetActiveHero()?.QuestProgress ?? [])
        {
            if (quest.FollowerId != "" != ofFollowers || !QuestData.IsInQuestIdRange(quest.QuestId)) continue;
            quest.GetNextProgress(out var questId, out var progressFlags);
            if (DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags)) is not { } part) continue;
            Rewards[questId] = Recipes.Promise(recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)), member);
            if (ProfessionStory.IsFirst(member, questId, progressFlags))
                FirstTimeRewards[questId] = Recipes.Promise(ProfessionStory.FindFirstRewards(recipes, member, part), member);
        }
    }

    public Dictionary<int, ResourceChange[]> Rewards { get; } = [];
    public Dictionary<int, ResourceChange[]> FirstTimeRewards { get; } = [];
}
