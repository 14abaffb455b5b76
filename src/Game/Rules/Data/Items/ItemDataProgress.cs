namespace Ostrevan;

/// <summary>An item at a level and a rarity, with its rolled attributes, stats and ability.</summary>
[BlobPack]
public class ItemDataProgress : BattleEventLuaObjectBase, ICollectable
{
    /// <summary>The resource id of the owned item, 0 without one.</summary>
    [BlobPack] public long Id;
    [BlobPack] public int ItemId;
    [BlobPack] public CharacterStats? ItemStats;

    /// <summary>The base name of the ability script; empty for none.</summary>
    [BlobPack] public string? AbilityLuaAddress = "";
    [BlobPack] public int CurrentRarity;
    [BlobPack] public int ItemElement = (int)ElementType.None;

    /// <summary>The level that the stats are for; it may be capped below the item's real one.</summary>
    [BlobPack] public int Level = 1;
    [BlobPack] public int EnhancementCount;
    [BlobPack] public int Flags;
    [BlobPack] public CharacterAttributes? Attributes;
    [BlobPack] public int ActualLevel = -1;

    ItemData? _BaseItemData;

    public ItemDataProgress()
    {
    }

    /// <summary>An item that an account owns.</summary>
    public ItemDataProgress(
        long resourceId, int itemId, int element, string? abilityLuaAddress, int currentRarity, int level, int flags,
        CharacterAttributes? attributes)
    {
        Id = resourceId;
        ItemId = itemId;
        ItemElement = element;
        AbilityLuaAddress = abilityLuaAddress;
        CurrentRarity = currentRarity;
        Level = ActualLevel = level;
        Flags = flags;
        Attributes = attributes;
        CalculateItemStats();
    }

    /// <summary>An item by design. A rarity beyond the highest asks for the rarity of the level.</summary>
    public ItemDataProgress(
        int itemId, int level, ElementType element, RarityType itemRarity, bool addDefaultUniqueAbility,
        CharacterAttributes? attributes)
    {
        ItemId = itemId;
        Level = ActualLevel = level;
        ItemElement = (int)element;
        Attributes = attributes;
        CurrentRarity = itemRarity < RarityType.Count
            ? (int)itemRarity
            : GameVariables.Inst.GetRarityForLevel(level);
        CalculateItemStats();
        if (addDefaultUniqueAbility && IsAbilityRarity && BaseItemData?.UniqueAbility is [var onlyAbility])
            AbilityLuaAddress = onlyAbility.Data;
    }

    /// <summary>As a hero of that level wears it. One who is behind it holds it back.</summary>
    /// <param name="heroLevel">0 for no hero.</param>
    public ItemDataProgress InHandsOf(int heroLevel)
    {
        var level = this.GetLevelFor(heroLevel);
        var attributes = new CharacterAttributes { RarityIndex = CurrentRarity };
        foreach (var (name, _) in Attributes ?? []) attributes[name] = BaseItemData!.GetAttributeValue(level, CurrentRarity);
        return new ItemDataProgress(Id, ItemId, ItemElement, AbilityLuaAddress, CurrentRarity, level, Flags, attributes)
        {
            ActualLevel = ActualLevel, FoundLevel = FoundLevel,
        };
    }

    void CalculateItemStats()
    {
        if (BaseItemData is not { } item)
            return;
        var statBlock = DataManager<CharacterStatBlock>.Get(item.StatBlockId)
            ?? throw new KeyNotFoundException($"Item {ItemId} has no stat block {item.StatBlockId}.");
        var element = (ElementType)ItemElement;
        ItemStats = statBlock.CreateItemStats(Level, item, element);
        ItemStats.AddPrimarySkillMultiplier(GameVariables.Inst.CharacterStatMultiplierPerRarity[CurrentRarity]);
        if (Attributes != null)
            ItemStats.AddAttributes(Attributes, CurrentRarity, element, GameVariables.Inst.CharacterAttributes);
    }

    public ItemData? BaseItemData => _BaseItemData ??= DataManager<ItemData>.Get(ItemId);
    public bool HasAbility => !string.IsNullOrEmpty(AbilityLuaAddress);

    public bool AbilityUnlocked => HasAbility && IsAbilityRarity;
    bool IsAbilityRarity => CurrentRarity >= (int)GameVariables.Inst.ItemAbilityUnlockRarity;

    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    /// <summary>The scale of the ability scripts, which begins with rare items.</summary>
    public override int LuaRarityIndex => CurrentRarity - (int)RarityType.Rare;
    public override int LuaElementIndex => ItemElement;

    /// <summary>How far the item has come on the way to the highest level, from 0 to 1.</summary>
    public float GetNormalisedProgressValue() =>
        Math.Clamp((Level - 1) / ((float)GameVariables.Inst.MaxLevelForScalingStats - 1), 0, 1);

    /// <summary>What it is worn for. 0 for an item without stats; artefacts are worn for other reasons.</summary>
    public int GetPrimaryStatValue() => ItemStats is not { } stats ? 0 : BaseItemData?.Type switch
    {
        GearType.Weapon => stats.Damage + stats.Power,
        GearType.Shield => stats.Block,
        >= GearType.Chestpiece and <= GearType.Helm => stats.Armor,
        GearType.Necklace or GearType.Belt or GearType.Ring => stats.Resistance,
        _ => 0,
    };

    public int GetAttributeValue() => BaseItemData!.GetAttributeValue(Level, CurrentRarity);

    public int GetActualLevelAttributeValue() => BaseItemData!.GetAttributeValue(ActualLevel, CurrentRarity);

    public void BeginInit(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete)
    {
        if (HasAbility)
            base.BeginLoadLuaFile(
                AssetAddressConstants.ItemAbilityAddress(AbilityLuaAddress!), luaManager, luaVmid, assets, onComplete);
        else
            onComplete?.Invoke(null);
    }

    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => ItemElement;
    public int CollectableId => ItemId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.ItemHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    public int FoundLevel { get; init; } = 1;
    int ICollectable.Flags => Flags;

    public int DisplayFlags
    {
        get => Flags;
        set => Flags = value;
    }

    public string ShardType => BaseItemData!.Type.AsGearGroupType().ToString();
    public string EvolutionMaterialType => "Rune";
    public bool Upgradeable => BaseItemData!.Upgradeable;
    public bool LimitedAvailability => BaseItemData!.LimitedAvailability;
    public int RelicType => BaseItemData!.RelicType;

    public string GetName() => CollectableUtility.GetCollectableName(BaseItemData!.FileBase!);

    public T? GetBaseData<T>() where T : class => BaseItemData as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetItem(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsItemEquippedInAnyLoadout(Id, ItemId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetItemGearScore(this, heroLevel, BaseItemData!.Type.AsGearGroupType());

    public ICollectable CreateLoadoutProgress(int heroLevel) => this;

    /// <summary>Orders by item id; what is absent comes last.</summary>
    public static class Comparers
    {
        public static int CompareIds(ItemData? x, ItemData? y) => Compare(x?.Id, y?.Id);
        public static int CompareIds(ItemData? x, ItemDataProgress? y) => Compare(x?.Id, y?.ItemId);
        public static int CompareIds(ItemDataProgress? x, ItemData? y) => Compare(x?.ItemId, y?.Id);
        public static int CompareIds(ItemDataProgress? x, ItemDataProgress? y) => Compare(x?.ItemId, y?.ItemId);

        static int Compare(int? x, int? y) => (x ?? int.MaxValue).CompareTo(y ?? int.MaxValue);
    }
}
