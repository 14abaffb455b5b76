using static Ostrevan.Constants.Followers;
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan.Server.Citadel;

/// <summary>Reforges gear. The player pays for a draw and then chooses, at once or when he comes back: until then the item stays as it is,
/// and has with it what was drawn.</summary>
/// <param name="change">Makes changes on the account.</param>
sealed class Reforging(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change)
{
    /// <summary>For kinds of gear that know no other attributes.</summary>
    const int MostDraws = 50;

    Member Member => session.Member!;
    static GameVariables Variables => GameVariables.Inst;

    public ReforgedItem DrawAttributes((int Follower, long Item, bool IsForced) wanted)
    {
        var (item, price) = Take(wanted.Follower, wanted.Item, FollowerAttributeReforge);
        if (item.CurrentRarity < (int)Variables.MinimumRarityRequiredForAttributeReforge) throw new RefusedException("[ERROR]");
        var names = DrawOthers(item);
        return new ReforgedItem(item.ResourceId, names, item.Element, change([.. price, Note(item, names, -1)]));
    }

    /// <summary>Nobody pays for the old ones in another order.</summary>
    string[] DrawOthers(ItemResource item)
    {
        var old = item.GetAttributes();
        List<string> names = [];
        for (var draw = 0; draw < MostDraws && names.TrueForAll(old.Contains); draw++)
        {
            names.Clear();
            RandomItemGenerator.RollItemAttributes(
                names, DataManager<ItemData>.Get(item.ItemId)!, [], (RarityType)item.CurrentRarity, session.Server.Random, null, old);
        }
        return [.. names];
    }

    public ReforgedItem DrawElement((int Follower, long Item, bool IsForced) wanted)
    {
        var (item, price) = Take(wanted.Follower, wanted.Item, FollowerElementReforge);
        RequireElement(item);
        var element = (item.Element + session.Server.Random.Range(1, (int)ElementType.Count)) % (int)ElementType.Count;
        return new ReforgedItem(item.ResourceId, item.GetAttributes(), element, change([.. price, Note(item, [], element)]));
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

    public ChangeSet ChooseAttributes((long Item, bool TakesNew) choice)
    {
        var item = Member.GetItem(choice.Item);
        if (item?.GetDrawnAttributes() is not { Length: > 0 } drawn) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Choose(item, choice.TakesNew, drawn.Select((name, i) => new ChangeStringSet(ResourceCache.AttributeIndex(i), name)));
    }

    public ChangeSet ChooseElement((long Item, bool TakesNew) choice)
    {
        var item = Member.GetItem(choice.Item);
        if (item?.GetDrawnElement() is not (>= 0 and var element)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        return Choose(item, choice.TakesNew, [new ChangeIntSet("Element", element)]);
    }

    ChangeSet Choose(ItemResource item, bool takesNew, IEnumerable<ResourceChange> drawn) =>
        change([Note(item, [], -1), .. takesNew ? [new ChangeNavigate(item.ResourceId, [.. drawn])] : Array.Empty<ResourceChange>()]);

    /// <summary>In the place of what was drawn before.</summary>
    static ChangeNavigate Note(ItemResource item, string[] attributes, int element) => new(item.ResourceId,
    [
        new ChangeIntSet("DrawnElement", element + 1),
        .. Enumerable.Range(0, ResourceCache.MaxItemAttributes).Select(i =>
            new ChangeStringSet(ResourceCache.DrawnAttributeIndex(i), attributes.ElementAtOrDefault(i) ?? "")),
    ]);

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
