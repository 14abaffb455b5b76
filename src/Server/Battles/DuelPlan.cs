namespace Ostrevan.Server.Battles;

/// <summary>Against whom a duel is fought, and what it has brought.</summary>
[BlobPack]
public sealed class DuelPlan
{
    [BlobPack] public Opponent Rival = new();

    /// <summary>0 for a quick one, which nobody counts.</summary>
    [BlobPack] public long TourneyId;
    [BlobPack] public PvPTourneyData.TourneyType TourneyType = PvPTourneyData.TourneyType.Count;

    /// <summary>Known when the duel is over.</summary>
    [BlobPack] public int Score;

    /// <summary>Whether it is one of the best scores.</summary>
    [BlobPack] public bool IsRecorded;
}
