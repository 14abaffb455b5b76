namespace Ostrevan.Server.Seasons;

/// <summary>What a player gets to begin a season with.</summary>
sealed class SeasonBeginning(PlayedSeason season, RNGoddess random)
{
    /// <summary>Any number does: it chooses among the battles.</summary>
    const int BattleDraws = 1_000_000;

    /// <summary>Only what is missing.</summary>
    public IEnumerable<ResourceChange> Find()
    {
        var member = season.Member;
        var data = season.Data;
        if (member.GetSeasonProgress(data.Id) == null)
            yield return new ChangeNavigateSeasonProgress(
                data.Id, DrawBattles(random), new ChangeIntSet("Active", season.IsRunning ? 1 : 0));
        if (member.GetSeasonQuestProgress(data.Id) == null)
        {
            var quest = QuestProgressResource.CreateSeasonQuest(
                data.ChapterQuestUnlockDates![0].Data, data.Id, QuestData.InvalidProgress, difficulty: 0);
            quest.Then = [.. quest.Then!, new ChangeIntSet("ChapterHighestUnlocked", 1)];
            yield return quest;
        }
        if (!season.IsRunning || season.Goals.Count > 0) yield break;
        foreach (var goal in SeasonGoals.Of(data).Where(goal => goal.PreviousTask == null))
            yield return NewTask.Begin(0, goal.Id!, data.GoalGroupContext);
    }

    public static ChangeIntSet DrawBattles(RNGoddess random) => new("SkirmishRand", random.Range(0, BattleDraws));
}
