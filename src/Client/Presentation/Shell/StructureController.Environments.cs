namespace Ostrevan.Client;

// The place that menus are shown in: where the story goes on.
public sealed partial class StructureController
{
    const int BeforeFirstHero = 2, WithoutBattle = 6;

    public static int GetCurrentEnvironmentId() =>
        Inst?.NetClient?.Member?.GetActiveHero()?.StoryQuestProgress is { } progress
            ? GetEnvironmentId(progress.QuestId, progress.ProgressFlags, -1)
            : BeforeFirstHero;

    /// <summary>Where the next battle of the story is fought, or the last one before.</summary>
    /// <param name="conversationStep">Counts the talks of the part, from 0; -1 for where the progress stands.</param>
    public static int GetEnvironmentId(int questId, int progressFlags, int conversationStep)
    {
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
        QuestData.GetProgressIndiciesFromFlags(progressFlags, out var part, out var step);
        if (part == -1 || questId == -1 || DataManager<ChapterQuestData>.Get(questId)?.GetPart(part)?.Steps is not { } steps)
            return WithoutBattle;
        if (conversationStep != -1) step = FindBattleOfTalk(steps, step, conversationStep);

        var ahead = steps.Skip(step).FirstOrDefault(BattleData.IsInBattleIdRange);
        var behind = steps.Take(step).Reverse().Select(DataManager<BattleData>.Get).FirstOrDefault(battle => battle != null);
        var battle = DataManager<BattleData>.Get(ahead) ?? behind ?? DataManager<BattleData>.Get(Inst?.LastBattleResult.BattleId ?? 0);
        return battle?.EnvironmentId ?? WithoutBattle;
    }

    static int FindBattleOfTalk(int[] steps, int step, int talksLeft)
    {
        var hasBattle = false;
        for (var i = 0; i < steps.Length && !(hasBattle && talksLeft < 0); i++)
        {
            if (BattleData.IsInBattleIdRange(steps[i])) (step, hasBattle) = (i, true);
            else talksLeft--;
        }
        return step;
    }
}
