namespace Ostrevan.Client;

/// <summary>Why there are no skirmishes or dungeons yet. All screens that lead to them say the same.</summary>
static class BattleLock
{
    /// <summary>In a few words; none when they are open.</summary>
    public static string? Find(Member member, BattleData.Type battles) =>
        member.CanChoose(battles) ? null : FindLevel(member, battles)
            ?? (battles == BattleData.Type.Dungeon ? WaitForChapter(1) : "[SKIRMISH_LOCKED_SHORT]");

    /// <summary>In a few words, of the dungeon below the chapter.</summary>
    public static string WaitForChapter(int chapter) => LocalizationManager.GetText("[DUNGEON_LOCKED_SHORT]", chapter.ToNumeral());

    /// <summary>At length.</summary>
    public static string Explain(Member member, BattleData.Type battles) => FindLevel(member, battles) ?? $"[{NameOf(battles)}_LOCKED]";

    /// <summary>None for dungeons before the first chapter is over, which takes longer than the level.</summary>
    static string? FindLevel(Member member, BattleData.Type battles) =>
        member.HasUnlockedBattles() || battles == BattleData.Type.Dungeon && !member.HasUnlockedDungeons() ? null
        : LocalizationUtility.UnlockLevel(AccountFlag.BattlesUnlocked);

    static string NameOf(BattleData.Type battles) => battles.ToString().ToUpperInvariant();
}
