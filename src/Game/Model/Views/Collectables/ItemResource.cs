namespace Ostrevan;

/// <summary>An owned piece of gear.</summary>
public partial class ItemResource : WrappedResource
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
            ActualLevel = Level,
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
}
