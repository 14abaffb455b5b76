namespace Ostrevan;

[BlobPack]
public class ChapterQuestData : QuestData
{
    [BlobPack] public ChapterPartQuestData[]? Parts;

    public ChapterPartQuestData? GetPart(int partIndex) =>
        partIndex >= 0 && partIndex < Parts?.Length ? Parts[partIndex] : null;

    public int GetNumParts() => Parts?.Length ?? 0;

    /// <summary>The steps of a part and the collection of its rewards.</summary>
    public int GetAvailableStepsForPart(int partIndex) => GetPart(partIndex)?.Steps?.Length + 1 ?? 0;

    public int GetPartIndexForStepId(int stepId) =>
        Array.FindIndex(Parts ?? [], part => part.Steps != null && Array.IndexOf(part.Steps, stepId) >= 0);

    public int GetStepIdForProgress(int progressFlags) =>
        Parts![GetPartIndexByFlag(progressFlags)].Steps![GetStepIndexByFlag(progressFlags)];

    /// <summary>The chapter's last battle, where that is a dungeon.</summary>
    public int? GetDungeonId()
    {
        var steps = (Parts ?? []).SelectMany(part => part.Steps ?? []);
        var lastBattle = steps.LastOrDefault(BattleData.IsInBattleIdRange);
        return lastBattle != 0 && IsDungeon(lastBattle) ? lastBattle : null;
    }

    /// <param name="skipSmallBattles">Whether to leave out battles against one or two enemies.</param>
    public List<int> GetPossibleSkirmishBattles(bool skipSmallBattles) =>
        [.. from step in SkirmishSteps
            where !skipSmallBattles || GetBattle(step.BattleId).EnemyIds?.Length > 2
            select step.BattleId];

    /// <summary>The battles that the player has reached, with the part of each.</summary>
    public List<int> GetPossibleSkirmishBattles(QuestProgressResource? questProgress, out List<int> battleIdParts)
    {
        var reached = SkirmishSteps.Where(step => IsReached(questProgress, step.Part, step.Step)).ToList();
        battleIdParts = reached.ConvertAll(step => step.Part);
        return reached.ConvertAll(step => step.BattleId);
    }

    bool IsReached(QuestProgressResource? progress, int part, int step) =>
        progress != null
        && (progress.QuestId > Id
            || (progress.QuestId == Id && (part, step).CompareTo((progress.PartIndex, progress.StepIndex)) <= 0));

    IEnumerable<(int Part, int Step, int BattleId)> SkirmishSteps =>
        from part in Enumerable.Range(0, GetNumParts())
        from step in Enumerable.Range(0, Parts![part].Steps?.Length ?? 0)
        let stepId = Parts![part].Steps![step]
        where BattleData.IsInBattleIdRange(stepId) && !IsDungeon(stepId)
        select (part, step, stepId);

    static bool IsDungeon(int battleId) => GetBattle(battleId).BattleType == BattleData.Type.Dungeon;

    static BattleData GetBattle(int battleId) =>
        DataManager<BattleData>.Get(battleId) ?? throw new KeyNotFoundException($"There is no battle {battleId}.");
}
