using static Ostrevan.Constants.Followers;
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan.Server.Citadel;

/// <summary>Reforges gear. The player pays for a draw and then chooses: until then the item stays as it is, also when the game ends.
/// </summary>
/// <param name="change">Makes changes on the account.</param>
sealed class Reforging(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change)
{
    /// <summary>What the last draw would make of an item.</summary>
    (long Item, ReforgeKind Kind, ResourceChange[] Changes)? drawn;

    enum ReforgeKind { Attributes, Element }

    Member Member => session.Member!;
    static GameVariables Variables => GameVariables.Inst;

    public ReforgedItem DrawAttributes((int Follower, long Item, bool IsForced) wanted)
    {
        var (item, price) = Take(wanted.Follower, wanted.Item, FollowerAttributeReforge);
        if (item.CurrentRarity < (int)Variables.MinimumRarityRequiredForAttributeReforge) throw new RefusedException("[ERROR]");
        List<string> names = [];
        RandomItemGenerator.RollItemAttributes(
            names, DataManager<ItemData>.Get(item.ItemId)!, [], (RarityType)item.CurrentRarity, session.Server.Random, null,
            item.GetAttributes());
        return Propose(item, price, ReforgeKind.Attributes, [.. names], item.Element,
            [.. names.Select((name, i) => new ChangeStringSet(ResourceCache.AttributeIndex(i), name))]);
    }

    public ReforgedItem DrawElement((int Follower, long Item, bool IsForced) wanted)
    {
        var (item, price) = Take(wanted.Follower, wanted.Item, FollowerElementReforge);
        RequireElement(item);
        var element = (item.Element + session.Server.Random.Range(1, (int)ElementType.Count)) % (int)ElementType.Count;
        return Propose(item, price, ReforgeKind.Element, item.GetAttributes(), element, [new ChangeIntSet("Element", element)]);
    }

    /// <summary>Nothing is drawn, so nothing is left to choose.</summary>
    public ReforgedItem SelectElement((int Follower, long Item, int Element) wanted)
    {
        var (item, price) = Take(wanted.Follower, wanted.Item, FollowerElementSelect);
        RequireElement(item);
        if (wanted.Element is < 0 or >= (int)ElementType.Count || wanted.Element == item.Element) throw new RefusedException("[ERROR]");
        var attributes = item.GetAttributes();
        return new ReforgedItem(item.ResourceId, attributes, wanted.Element,
            change([.. price, new ChangeNavigate(item.ResourceId, new ChangeIntSet("Element", wanted.Element))]));
    }

    public ChangeSet ChooseAttributes((long Item, bool TakesNew) choice) => Choose(choice, ReforgeKind.Attributes);
    public ChangeSet ChooseElement((long Item, bool TakesNew) choice) => Choose(choice, ReforgeKind.Element);

    ChangeSet Choose((long Item, bool TakesNew) choice, ReforgeKind kind)
    {
        if (drawn is not { } draw || (draw.Item, draw.Kind) != (choice.Item, kind) || Member.GetItem(draw.Item) == null)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        drawn = null;
        return change(choice.TakesNew ? [new ChangeNavigate(draw.Item, draw.Changes)] : []);
    }

    ReforgedItem Propose(
        ItemResource item, ResourceChange[] price, ReforgeKind kind, string[] attributes, int element, ResourceChange[] changes)
    {
        var paid = change(price);
        drawn = (item.ResourceId, kind, changes);
        return new ReforgedItem(item.ResourceId, attributes, element, paid);
    }

    (ItemResource Item, ResourceChange[] Price) Take(int follower, long itemId, Func<string, string> nameRecipe)
    {
        var crafter = Member.FindFollower(follower, Armorer, Artisan, Weaponsmith);
        if (!Member.TryGetItem(itemId, out var item)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (!GameVariables.GetFollowerCraftingGearTypes(follower).Contains(DataManager<ItemData>.Get(item.ItemId)!.Type))
            throw new RefusedException("[ERROR]");
        return (item, Member.Follow(GameVariables.GetFollowerCraftingCostRecipe(nameRecipe(crafter.Type), crafter.Type, crafter.Level)));
    }

    static void RequireElement(ItemResource item)
    {
        if (item.Element < 0) throw new RefusedException("[ERROR]");
    }
}
