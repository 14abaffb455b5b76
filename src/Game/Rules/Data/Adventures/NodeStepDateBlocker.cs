using System.Globalization;

namespace Ostrevan.Adventure;

/// <summary>Opens at a date.</summary>
public class NodeStepDateBlocker : NodeStep
{
    public long UnlockDate = -1;

    /// <summary>Takes the date from the season or event instead: "ChapterUnlock_3" opens with the fourth chapter.</summary>
    public string? UnlockKeyword;
    public string? LockedMessage = "[QUEST_LOCKED_MESSAGE]";

    public override bool IsInvisible => true;

    public override bool CanCompleteInvisibly(Member member, IAdventureContainerData containerData) =>
        CheckUnlockConditions(member.GetDate(), containerData);

    public bool CheckUnlockConditions(long date, IAdventureContainerData containerData) =>
        date >= GetUnlockDate(containerData);

    public long GetUnlockDate(IAdventureContainerData containerData) =>
        UnlockKeyword?.Split('_') is [UnlockKeywords.ChapterUnlock, var chapter, ..]
        && int.TryParse(chapter, CultureInfo.InvariantCulture, out var chapterIndex)
            ? containerData.GetChapterUnlockDate(chapterIndex)
            : UnlockDate;

    public static class UnlockKeywords
    {
        public const string ChapterUnlock = "ChapterUnlock";
    }
}
