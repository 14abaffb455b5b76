namespace Ostrevan.Server.Battles;

/// <summary>What a battle has to remember beside its state.</summary>
[BlobPack]
public sealed class BattleNotes
{
    /// <summary>Accounts remember by it which battle they were rewarded for last.</summary>
    [BlobPack] public long Id = Random.Shared.NextInt64(1, long.MaxValue);
    [BlobPack] public bool IsOver;

    /// <summary>Tells only of a battle that is over.</summary>
    [BlobPack] public bool IsVictory;

    /// <summary>Altars or rests.</summary>
    [BlobPack] public int OffersMade;
    [BlobPack] public bool IsResting;

    /// <summary>Of battles that were made by a set of rules.</summary>
    [BlobPack] public int[] KillsForAltars = [];
    [BlobPack] public bool HasRests;
    [BlobPack] public int CoinsFound;
    [BlobPack] public BattleDeeds Deeds = new();

    /// <summary>Of the chest that the battle is fought for; −1 for none.</summary>
    [BlobPack] public int ChestTier = -1;

    /// <summary>Its place among the kinds.</summary>
    [BlobPack] public int ChestKind;

    /// <summary>How often the player has come back since the last move.</summary>
    [BlobPack] public int JoinsInVain;

    /// <summary>How often the two sides differed lately, and since when that counts.</summary>
    [BlobPack] public int Differences;
    [BlobPack] public long DifferencesSince;

    /// <summary>Nobody asks for it any more. It stays, or the battles of older versions could not be read.</summary>
    [BlobPack] public long LastMoveDate;
}
