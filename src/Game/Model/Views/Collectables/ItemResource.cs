namespace Ostrevan;

/// <summary>An owned piece of gear.</summary>
public class ItemResource : WrappedResource, ICollectable
{
    public int ItemId => GetInt(NameHash.ItemId);
    public int Level => GetInt(NameHash.Level);
    public int CurrentRarity => GetInt(NameHash.CurrentRarity);
    public int Element => GetInt(NameHash.Element);
    public int Flags => GetInt(NameHash.Flags);
    public string AbilityLuaAddress => GetString(NameHash.AbilityLuaAddress);
    public string Attribute0 => GetString(NameHash.Attribute0);
    public string Attribute1 => GetString(NameHash.Attribute1);
    public string Attribute2 => GetString(NameHash.Attribute2);
    public string Attribute3 => GetString(NameHash.Attribute3);
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    ItemData Data => DataManager<ItemData>.Get(ItemId)!;

    public string GetName() => CollectableUtility.GetCollectableName(Data.FileBase!);

    public string GetAttribute(int attributeIndex) => GetString(ResourceCache.AttributeIndex(attributeIndex));

    /// <summary>The names up to the first empty one.</summary>
    public string[] GetAttributes() =>
        [.. Enumerable.Range(0, ResourceCache.MaxItemAttributes).Select(GetAttribute).TakeWhile(name => name != "")];

    /// <summary>What a follower has drawn for it. It waits until the player has chosen between old and new.</summary>
    public string[] GetDrawnAttributes()
    {
        string[] drawn = [.. Enumerable.Range(0, ResourceCache.MaxItemAttributes)
            .Select(i => GetString(ResourceCache.DrawnAttributeIndex(i))).TakeWhile(name => name != "")];
        // It may have become rarer since, and got one more.
        var old = GetAttributes();
        return drawn.Length == 0 ? [] : [.. drawn.Concat(old.Except(drawn)).Take(Math.Max(old.Length, drawn.Length))];
    }

    /// <inheritdoc cref="GetDrawnAttributes"/>
    /// <returns>−1 for none.</returns>
    public int GetDrawnElement() => GetInt("DrawnElement") - 1;

    /// <summary>The item as it would be.</summary>
    public ItemDataProgress GetReforged(string[] attributes, int element) => new(
        ItemId, Level, (ElementType)element, (RarityType)CurrentRarity, addDefaultUniqueAbility: false,
        new CharacterAttributes(Data, attributes, Level, CurrentRarity, element)) { AbilityLuaAddress = AbilityLuaAddress };

    /// <summary>What may be rolled in the place of one of them.</summary>
    public IEnumerable<string> GetPossibleAttributes(int attributeIndex) =>
        Data.SecondaryAbilities is { Length: > 0 } tables
            ? RandomItemGenerator.GetAttributeTable(tables, attributeIndex).ItemAbilityTable!.Select(static entry => entry.Data) : [];

    /// <param name="heroLevel">0 for the item's own level.</param>
    public CharacterAttributes BuildAttributes(int heroLevel) =>
        new(Data, GetAttributes(), heroLevel == 0 ? Level : heroLevel, CurrentRarity, Element);

    public List<StatValue> BuildStatValueArray() =>
        [.. IntFields.Where(field => ResourceCache.IsCharacaterStatHash(field.Hash))
            .Select(field => new StatValue(field.Type, field.Value))];

    public ItemDataProgress GetProgress(int heroLevel, bool disableItemAbilities)
    {
        var level = this.GetLevelFor(heroLevel);
        var ability = disableItemAbilities ? "" : AbilityLuaAddress;
        var attributes = BuildAttributes(level);
        return new ItemDataProgress(ResourceId, ItemId, Element, ability, CurrentRarity, level, Flags, attributes)
        {
            ActualLevel = Level, FoundLevel = FoundLevel,
        };
    }

    public ItemDataProgress GetProgressAtLevel(int targetLevel, int targetLevelRarity) => new(
        ResourceId, ItemId, Element, AbilityLuaAddress, targetLevelRarity, targetLevel, Flags,
        BuildAttributes(targetLevel));

    public override string GetMinimalDescription() => GetName();

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.Items.Add(this);
        Member.Collectables.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.Items.Remove(this);
        Member.Collectables.Remove(this);
    }

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => Element;
    public int CollectableId => ItemId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;
    public int FoundLevel => GetInt("FoundLevel", Level);

    public int DisplayFlags
    {
        get => Flags;
        set { }
    }

    public string ShardType => Data.Type.AsGearGroupType().ToString();
    public string EvolutionMaterialType => "Rune";
    public bool Upgradeable => Data.Upgradeable;
    public bool LimitedAvailability => Data.LimitedAvailability;
    public int RelicType => Data.RelicType;

    public T? GetBaseData<T>() where T : class => DataManager<ItemData>.Get(ItemId) as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetItem(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsItemEquippedInAnyLoadout(ResourceId, ItemId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetItemGearScore(this, heroLevel, Data.Type.AsGearGroupType());

    public ICollectable CreateLoadoutProgress(int heroLevel) => GetProgress(heroLevel, disableItemAbilities: false);
}
