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

    /// <summary>Of the stops of an adventure.</summary>
    [BlobPack] public int AdventureEventId = -1;
    [BlobPack] public int AdventureNode;
    [BlobPack] public int AdventureStep;

    /// <summary>What holds in this battle besides its own rules.</summary>
    [BlobPack] public BattleData.BattleMod[] Modifiers = [];

    /// <summary>What the hero has left from the battle before; 0 or less for a whole heart.</summary>
    [BlobPack] public int RemainingLife;

    /// <summary>0 for somebody who fights alone. What a party fights for is not kept.</summary>
    public int PartySize;

    /// <summary>Helps others where the own story has not come yet, so nothing goes on there.</summary>
    public bool IsGuest;

    /// <summary>After so many an altar stands on the way.</summary>
    [BlobPack] public int[] KillsForAltars = [];

    /// <summary>Before the first enemy and between the others there is time for a potion.</summary>
    [BlobPack] public bool HasRests;
}
