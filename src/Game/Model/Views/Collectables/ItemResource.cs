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
    public string[] GetAttributes() => throw new NotImplementedException();

    /// <param name="heroLevel">0 for the item's own level.</param>
    public CharacterAttributes BuildAttributes(int heroLevel) => throw new NotImplementedException();

    public List<StatValue> BuildStatValueArray() => throw new NotImplementedException();

    public ItemDataProgress GetProgress(int heroLevel, bool disableItemAbilities) => throw new NotImplementedException();

    public ItemDataProgress GetProgressAtLevel(int targetLevel, int targetLevelRarity) => throw new NotImplementedException();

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
