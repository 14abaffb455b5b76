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

    /// <summary>The level of whoever comes last, which grows with the party.</summary>
    public static string DescribeLevel(PartyRoomInfo party, int battleId, int difficulty)
    {
        var battle = DataManager<BattleData>.Get(battleId)!;
        var band = battle.GetGearScoreDataForBattle(difficulty, party.GetBasicBattleLevel());
        return "[LEVEL_N]".Localize(new EnemyLevels(battle, band, Math.Max(1, party.MemberInfos?.Count ?? 0)).OfBoss);
    }
}
