namespace Ostrevan.Client;

static class PartyTexts
{
    /// <summary>What a party is about to fight, and where.</summary>
    public static string DescribeBattle(int battleId)
    {
        if (StoryQuestDataManager.GetChapterFromBattleId(battleId) is not { } chapter) return "[PARTY_NO_BATTLE_YET]".Localize();
        return PartyRoomInfo.GetBattleTypeForId(battleId) == PartyRoomInfo.SelectedBattleType.Dungeon
            ? "[PARTY_BATTLE_DUNGEON:]".Localize(LocalizationCodesUtility.GetDungeonName(chapter.Id).Localize())
            : "[PARTY_BATTLE_SKIRMISH:]".Localize("[CHAPTER_N]".Localize(chapter.ChapterIndex.ToNumeral()));
    }
}
