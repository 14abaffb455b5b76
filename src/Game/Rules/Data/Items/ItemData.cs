namespace Ostrevan;

/// <summary>A piece of gear.</summary>
[BlobPack]
public class ItemData : IGameData
{
    public const int BASE_ITEM_ID = 300000;
    public const int MAX_BASE_ITEM_ID = 399999;

    [BlobPack] public int Id;
    [BlobPack] public string? FileBase;
    [BlobPack] public GearType Type;

    /// <summary>The highest value of an attribute, by rarity.</summary>
    [BlobPack] public int[]? AttributeValuePerRarity = [0, 1, 2, 3, 4, 8];
    public bool Upgradeable = true;
    public bool LimitedAvailability;
    public bool Craftable;
    [BlobPack] public int StatBlockId;
    public Dictionary<string, float>? StatBlockModifiers;

    /// <summary>The ability table of each attribute position; the last one also serves the positions beyond.</summary>
    [BlobPack] public int[]? SecondaryAbilities;
    [BlobPack] public WeightedData<string>[]? UniqueAbility;
    [BlobPack] public string? UniqueAbilityIconFileBase;
    [BlobPack] public int RelicType = 1;
    [BlobPack] public string? GearSet;
    [BlobPack] public long ReleaseDate;

    string? _UpperFileBase;

    public string UpperFileBase => _UpperFileBase ??= FileBase?.ToUpperInvariant() ?? "";

    public static bool IsInItemIdRange(int id) => id >= BASE_ITEM_ID && id < MAX_BASE_ITEM_ID;

    public int GetId() => Id;

    public bool IsReleased(long date) => ReleaseDate > 0 && date >= ReleaseDate;

    public int GetAttributeValue(int level, int rarityIndex) =>
        Math.Min(
            GameVariables.Inst.CharacterAttributes.GetAttributeValueForLevel(level),
            AttributeValuePerRarity.SafeGet(rarityIndex));
}
