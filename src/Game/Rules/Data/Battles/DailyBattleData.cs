namespace Ostrevan;

/// <summary>The reward and the level of a daily challenge.</summary>
[BlobPack]
public class DailyBattleData : IGameData
{
    [BlobPack] public int Id;
    [BlobPack] public int Level;
    [BlobPack] public int Slot;
    [BlobPack] public string? CurrencyType;
    [BlobPack] public int CurrencyRewards;
    [BlobPack] public bool Skirmish;
    [BlobPack] public bool Dungeon;
    [BlobPack] public float Weighting;

    public int GetId() => Id;

    public ResourceChange GetRewardChange() => new ChangeIntAdd(CurrencyType!, CurrencyRewards);
}
