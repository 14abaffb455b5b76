namespace Ostrevan.Utility;

public static partial class CollectableUtility
{
    public static string GetCollectableName(string? fileBase) => KnownText.Of($"[{KnownText.Upper(fileBase ?? "")}_NAME]");

    /// <summary>Items of an element are named by their rarity tier and element.</summary>
    public static string GetCollectableName(string? fileBase, RarityType rarity, ElementType element)
    {
        if (element is ElementType.None or ElementType.Count) return GetCollectableName(KnownText.Of($"{fileBase}_00"));
        var tier = rarity switch
        {
            RarityType.Rare or RarityType.Epic or RarityType.Legendary => 1,
            RarityType.Mythic => 2,
            _ => 0,
        };
        return GetCollectableName(KnownText.Of($"{fileBase}_{tier:00}_{element}"));
    }

    public static string GetCollectableName(string? fileBase, int rarity, int element) =>
        GetCollectableName(fileBase, (RarityType)rarity, (ElementType)element);

    public static string GetCollectableName(ChangeObjectAdd addObject)
    {
        if (!addObject.IsCollectable()) throw NotACollectable(addObject);
        addObject.GetCollectableVariables(out _, out _, out _, out var collectableId, out _);
        return RecordName(addObject.ResourceType, collectableId);
    }

    public static string GetCollectableName(ChangeObjectRemove objRemove)
    {
        if (!objRemove.IsCollectable()) throw NotACollectable(objRemove);
        objRemove.GetCollectableVariables(out _, out _, out _, out var collectableId);
        return RecordName(objRemove.ResourceType, collectableId);
    }

    static string RecordName(string resourceType, int collectableId) => resourceType switch
    {
        Constants.Resources.Item => GetCollectableName(DataManager<ItemData>.Get(collectableId)!.FileBase),
        Constants.Resources.Spell => DataManager<SpellData>.Get(collectableId)!.Name,
        Constants.Resources.Minion => DataManager<MinionData>.Get(collectableId)!.Name,
        _ => "",
    };

    static ArgumentException NotACollectable(NamedChange change) =>
        new("Not a collectable, but trying to get a collectable name! ResourceType: " + change.ResourceType);
}
