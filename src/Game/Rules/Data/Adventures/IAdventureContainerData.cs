namespace Ostrevan;

/// <summary>What an adventure is played for: a season or an event.</summary>
public interface IAdventureContainerData
{
    long GetChapterUnlockDate(int chapterIndex);
    BattleDifficultyData GetBattleDifficultyData(AdventureProgressResource adventureProgress);
}
