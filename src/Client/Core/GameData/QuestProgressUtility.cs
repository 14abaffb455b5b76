namespace Ostrevan.Client;

/// <summary>Tells where the story goes on.</summary>
public static class QuestProgressUtility
{
    public static ChapterPartQuestData.StepType GetStepType(int stepActionId)
    {
        if (!BattleData.IsInBattleIdRange(stepActionId))
            return ConversationData.IsInIdRange(stepActionId)
                ? ChapterPartQuestData.StepType.Conversation : ChapterPartQuestData.StepType.Reward;
        if (DataManager<BattleData>.Get(stepActionId) is not { BattleType: BattleData.Type.Dungeon } dungeon)
            return ChapterPartQuestData.StepType.Battle;
        return dungeon.IsMiniDungeon
            ? ChapterPartQuestData.StepType.BattleStoryCacheMiniDungeon
            : ChapterPartQuestData.StepType.BattleStoryCacheDungeon;
    }

    /// <summary>The next step of a story and the battle that it leads to; none without progress.</summary>
    public static CurrentQuestProgessData? GetCurrentProgressData(QuestProgressResource? questProgress)
    {
        if (questProgress == null) return null;
        questProgress.GetNextProgress(out var questId, out var flags);
        return questId < 0 ? new CurrentQuestProgessData { QuestComplete = true } : Describe(questId, flags);
    }

    public static CurrentQuestProgessData GetBeginning(int questId) => Describe(questId, flags: 0);

    static CurrentQuestProgessData Describe(int questId, int flags)
    {
        var chapter = DataManager<ChapterQuestData>.Get(questId);
        QuestData.GetProgressIndiciesFromFlags(flags, out var part, out var step);
        var action = chapter?.GetPart(part)?.Steps?.ElementAtOrDefault(step) is > 0 and var id ? id : -1;
        var (battleStep, battle) = FindNextBattle(questId, flags);
        return new CurrentQuestProgessData
        {
            QuestId = questId, PartId = part, StepId = step, StepActionId = action, StepType = GetStepType(action),
            ChapterIndex = chapter?.ChapterIndex ?? -1, PartsCompletedForChapter = part + 1, PartsForChapter = chapter?.GetNumParts() ?? 0,
            NextBattleStepIndex = battleStep, NextBattleData = battle, ConversationEnvironmentId = battle?.EnvironmentId ?? -1,
        };
    }

    /// <summary>The first battle from a place on that belongs to the same part.</summary>
    static (int Step, BattleData? Battle) FindNextBattle(int questId, int flags)
    {
        QuestData.GetProgressIndiciesFromFlags(flags, out var firstPart, out var step);
        for (var part = firstPart; part == firstPart;)
        {
            if (DataManager<ChapterQuestData>.Get(questId)?.GetPart(part) is not { } place) break;
            if (place.Steps?.ElementAtOrDefault(step) is { } id && BattleData.IsInBattleIdRange(id))
                return (step, DataManager<BattleData>.Get(id));
            StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref flags, recurrsive: false);
            QuestData.GetProgressIndiciesFromFlags(flags, out part, out step);
        }
        return (-1, null);
    }

    /// <summary>A place in the story, as menus show it.</summary>
    public sealed record CurrentQuestProgessData
    {
        /// <summary>There is nothing further, and nothing else is told.</summary>
        public bool QuestComplete { get; init; }
        public int QuestId { get; init; } = -1;
        public int PartId { get; init; } = -1;
        public int StepId { get; init; } = -1;
        /// <summary>A battle or a talk; -1 when the part's rewards are next.</summary>
        public int StepActionId { get; init; } = -1;
        public ChapterPartQuestData.StepType StepType { get; init; } = ChapterPartQuestData.StepType.None;
        public int ChapterIndex { get; init; } = -1;
        public int PartsCompletedForChapter { get; init; } = -1;
        public int PartsForChapter { get; init; } = -1;
        public int ConversationEnvironmentId { get; init; } = -1;
        public int NextBattleStepIndex { get; init; } = -1;
        public BattleData? NextBattleData { get; init; }

        public string QuestChapterPartName => LocalizationCodesUtility.QuestChapterPartName(QuestId, PartId);
    }
}
