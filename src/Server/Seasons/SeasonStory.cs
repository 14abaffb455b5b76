namespace Ostrevan.Server.Seasons;

/// <summary>How a season's story goes on.</summary>
sealed class SeasonStory(PlayedSeason season)
{
    QuestProgressResource Quest => season.Quest;
    UnlockDate[] Chapters => season.Data.ChapterQuestUnlockDates!;

    /// <summary>Only the next step can be played, when its chapter is open.</summary>
    public void RequireNext(out int step)
    {
        Quest.GetNextProgress(out var questId, out _);
        if (!QuestData.IsInQuestIdRange(questId) || !season.Data.IsQuestUnlocked(questId, season.Now))
            throw new RefusedException("[ERROR]");
        step = Quest.GetNextStepId();
    }

    public ResourceChange Move()
    {
        Quest.GetNextProgress(out var questId, out var progressFlags);
        List<ResourceChange> changes = [.. QuestProgressResource.UpdateValuesChanges(questId, progressFlags, null)];
        if (!Quest.HasClearedCurrentSeasonQuestProgress(season.Data))
        {
            changes.Add(new ChangeIntSet("ProgressFlagsHighestCompleted", progressFlags));
            changes.Add(new ChangeIntSet("ChapterHighestUnlocked", DataManager<ChapterQuestData>.Get(questId)!.ChapterIndex));
        }
        return new ChangeNavigate(Quest.ResourceId, [.. changes]);
    }

    public ResourceChange[] GiveRewards(Recipes recipes, (long Quest, int ExpectedQuest) request)
    {
        RequireNext(out _);
        if (request.Quest != Quest.ResourceId) throw new RefusedException("[ERROR]");
        return FindRewards(recipes, QuestSteps.RequireRewards(Quest, request.ExpectedQuest));
    }

    /// <summary>What the part gives that comes next; nothing when the story is over.</summary>
    public ResourceChange[] FindNextRewards(Recipes recipes)
    {
        Quest.GetNextProgress(out var questId, out var progressFlags);
        return DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags)) is { } part
            ? FindRewards(recipes, part) : [];
    }

    ResourceChange[] FindRewards(Recipes recipes, ChapterPartQuestData part)
    {
        var isKnown = Quest.HasClearedCurrentSeasonQuestProgress(season.Data);
        ResourceChange[] rewards =
            [.. recipes.ChangesOf(part.GetRewardRecipeId(Quest.Difficulty)),
            .. isKnown ? [] : recipes.ChangesOf(part.GetFirstClearRewards(Quest.Difficulty))];
        // It has the level of the first fights. Seasons are for veterans, too, and each difficulty gives it once more.
        foreach (var gear in rewards.OfType<ChangeItemObjectAdd>())
            if (gear.Level < GameVariables.GetShopChestLevel(season.Member)) (gear.Level, gear.Rarity) = (-1, -1);
        return SeasonUtility.ConvertSeasonCurrencyRewards(rewards, isArchive: !season.IsRunning, isReplay: isKnown);
    }

    /// <summary>The story is told again, to those who have heard all of it.</summary>
    public ResourceChange BeginDifficulty(int difficulty)
    {
        Quest.GetNextProgress(out var questId, out _);
        var next = season.Data.GetNextDifficultyUnlock(Quest.Difficulty);
        if (QuestData.IsInQuestIdRange(questId) || next?.Data != difficulty || next.Date > season.Now)
            throw new RefusedException("[ERROR]");
        return difficulty <= Quest.HighestDifficultyUnlocked ? GoTo(0, difficulty) : GoTo(0, difficulty,
            new ChangeIntSet("DifficultyHighestUnlocked", difficulty), new ChangeIntSet("ChapterHighestUnlocked", 1),
            new ChangeIntSet("ProgressFlagsHighestCompleted", QuestData.InvalidProgress));
    }

    /// <summary>Only in the archive: a running season would pay for it without end.</summary>
    public ResourceChange Replay(int chapter, int difficulty)
    {
        var isKnown = difficulty >= 0
            && (difficulty < Quest.HighestDifficultyUnlocked || difficulty == Quest.HighestDifficultyUnlocked
            && chapter < Quest.HighestChapterUnlocked);
        if (season.IsRunning || !isKnown || chapter < 0 || chapter >= Chapters.Length) throw new RefusedException("[ERROR]");
        return GoTo(chapter, difficulty);
    }

    ChangeNavigate GoTo(int chapter, int difficulty, params ResourceChange[] marks) => new(Quest.ResourceId,
        [.. QuestProgressResource.UpdateValuesChanges(Chapters[chapter].Data, QuestData.InvalidProgress, null),
            new ChangeIntSet("Difficulty", difficulty), .. marks]);
}
