namespace Ostrevan.Server.Battles;

/// <summary>What a battle is fought for.</summary>
[BlobPack]
public sealed class BattlePlan
{
    [BlobPack] public BattleMode Mode;
    [BlobPack] public int Difficulty;

    /// <summary>Of a dungeon or a skirmish.</summary>
    [BlobPack] public int ChapterQuestId;

    /// <summary>The record of the story or the hunt that goes on with a victory.</summary>
    [BlobPack] public long ProgressId;

    /// <summary>Of a season's battles.</summary>
    [BlobPack] public int SeasonId = -1;

    /// <summary>What a victory pays in the season's money; 0 for a battle that was fought without energy.</summary>
    [BlobPack] public int SeasonCurrency;

    /// <summary>None for a battle against the server's own enemies.</summary>
    [BlobPack] public DuelPlan? Duel;
}
