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
    public int? GetDungeonId() => throw new NotImplementedException();

    public List<int> GetPossibleSkirmishBattles(bool skipSmallBattles) => throw new NotImplementedException();

    /// <summary>The battles that the player has reached, with the part of each.</summary>
    public List<int> GetPossibleSkirmishBattles(QuestProgressResource? questProgress, out List<int> battleIdParts) =>
        throw new NotImplementedException();
}
