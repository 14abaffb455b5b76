namespace Ostrevan;

/// <summary>One line of a reward.</summary>
[BlobPack]
public class RewardData
{
    /// <summary>The name of a resource or of a chest.</summary>
    [BlobPack] public string? Type;
    [BlobPack] public int Amount;

    /// <summary>What it means depends on the type, such as the tier of a chest; negative for nothing.</summary>
    [BlobPack] public int Data = -1;
    [BlobPack] public bool New;

    public RewardData()
    {
    }

    public RewardData(string? type, int amount, int data)
    {
        Type = type;
        Amount = amount;
        Data = data;
    }

    public override string ToString() =>
        $"{(New ? "NEW - " : "")}{Amount}x {Type}{(Data >= 0 ? $" - {Data}" : "")}";
}

/// <summary>A chance that rewards drop.</summary>
[BlobPack]
public struct RewardDataDropChance(float chance, RewardData[]? rewards)
{
    [BlobPack] public float Chance = chance;
    [BlobPack] public RewardData[]? Rewards = rewards;
}
