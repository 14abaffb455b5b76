namespace Ostrevan.Client;

/// <summary>Why a link leads nowhere yet. The screens on its way say the same.</summary>
static class DeepLinkLock
{
    /// <summary>None when nobody says anything about it.</summary>
    public static string? Explain(Member member, Dictionary<string, string?> link) =>
        DeepLinkUtility.GetTopLevelMenu(link, member.GetDate()) switch
        {
            DeepLinkMenu.Tavern when link.GetValueOrDefault("data0") is { Length: > 0 } follower =>
                LocalizationCodesUtility.CitadelDescription(follower, locked: true),
            DeepLinkMenu.Dungeon when int.TryParse(link.GetValueOrDefault("data1"), out var quest) =>
                BattleLock.WaitForChapter(StoryQuestDataManager.GetChapterIndexFromQuestId(quest)),
            DeepLinkMenu.Dungeon => BattleLock.Find(member, BattleData.Type.Dungeon),
            DeepLinkMenu.Challenges => LocalizationUtility.UnlockLevel(AccountFlag.BattlesUnlocked),
            DeepLinkMenu.Events => LocalizationUtility.UnlockLevel(AccountFlag.LiveEventsUnlocked),
            DeepLinkMenu.Versus => LocalizationUtility.UnlockLevel(AccountFlag.VersusUnlocked),
            _ => null,
        };
}
