namespace Ostrevan;

/// <summary>What a versus opponent needs of a minion.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_PvP+OpponentMinionData")]
public class OpponentMinionData
{
    [BlobPack] public int MinionId;
    [BlobPack] public int Level;
    [BlobPack] public int Rarity;

    public OpponentMinionData() { }

    public OpponentMinionData(MinionResource minion)
    {
        MinionId = minion.MinionId;
        Level = minion.Level;
        Rarity = minion.CurrentRarity;
    }
}
