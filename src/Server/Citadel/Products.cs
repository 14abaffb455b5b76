using static Ostrevan.Constants.Followers;
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan.Server.Citadel;

/// <summary>Draws what a crafter makes, by the chances of its level.</summary>
public sealed class Products(BuildingResource crafter, Recipes recipes, RNGoddess random)
{
    static GameVariables Variables => GameVariables.Inst;

    /// <summary>The one thing that it works on for some hours.</summary>
    public IEnumerable<ResourceChange> Finish() => crafter.Type switch
    {
        Mage => [Describe(new ChangeSpellObjectAddDynamic(ElementType.None))],
        Stablemaster => [Describe(new ChangeMinionObjectAddDynamic(ElementType.None))],
        Runesmith => DrawStones("Rune", random.RangeInclusive(Variables.RunesmithCraftingMinAmount, crafter.AmountCap)),
        _ => [new ChangeIntAdd(DrawTicket(), DrawAmount(Variables.LocksmithDropAmount))],
    };

    /// <summary>What one of its recipes gives at once.</summary>
    /// <exception cref="RefusedException">The recipe lets the player choose, and that was not done.</exception>
    public IEnumerable<ResourceChange> Make(string recipe, ResourceChangeChoice? choice) =>
        (crafter.Type == Hunter ? Gather(recipe, choice) : Forge(recipe, choice ?? new ChangeItemObjectAddWithChoice.ChangeChoice()))
            ?? throw new RefusedException("[PLEASE_SELECT_AN_OPTION]");

    List<ResourceChange>? Forge(string recipe, ResourceChangeChoice choice)
    {
        var date = crafter.Member!.GetDate();
        var offer = (ChangeItemObjectAddWithChoice)GameVariables.GetFollowerCraftingResult(recipe, crafter.Type);
        if (!offer.CanMake(choice, date)) return null;
        (offer.Rarity, offer.Level) = DrawQuality(crafter.LevelCap);
        return offer.CreateResourceChangeWithoutChoice(choice, date, random);
    }

    IEnumerable<ResourceChange>? Gather(string recipe, ResourceChangeChoice? choice)
    {
        if (recipes.ChangesOf(recipe) is not [ChangeWithChoice offer])
            return DrawStones(
                recipe == HUNTER_RANDOM_RUNE || recipe != HUNTER_RANDOM_SCROLL && random.RandBool() ? "Rune" : "Scroll",
                DrawAmount(crafter.AmountCap));
        var chosen = offer.CreateResourceChangeWithoutChoice(choice, crafter.Member!.GetDate(), random)?.ToArray();
        ResourceUtility.MultiplyResourceChanges(DrawAmount(1), chosen);
        return chosen;
    }

    ChangeCollectableObjectAdd Describe(ChangeCollectableObjectAdd product)
    {
        (product.Rarity, product.Level) = DrawQuality(crafter.Level);
        return product;
    }

    (int Rarity, int Level) DrawQuality(int levelCap)
    {
        var rarity = DrawRarity();
        return (rarity, GameVariables.GetCraftedLevel(levelCap, rarity));
    }

    int DrawRarity() => (int)GameVariables.GetCraftingRarityChances(crafter).GetRandomEntryData(random);

    /// <summary>Runes and scrolls of the better qualities are of an element, which is drawn.</summary>
    ResourceChange[] DrawStones(string kind, int amount) => new[]
    {
        ResourceUtility.BuildDynamicIntResourceChange($"{kind}{Math.Max(DrawRarity() - 1, 0)}", amount),
    }.ProcessAndConsolidateRandomChanges(random);

    string DrawTicket()
    {
        var chances = Variables.LocksmithBaseDropChances;
        var perLevel = Variables.LocksmithDropChancesPerLevel;
        return chances.Keys.Union(perLevel.Keys)
            .Select(ticket => new WeightedData<string>(
                ticket, chances.GetValueOrDefault(ticket) + crafter.Level * perLevel.GetValueOrDefault(ticket)))
            .ToArray().GetRandomEntryData(random);
    }

    /// <summary>Now and then it is twice as much.</summary>
    int DrawAmount(int amount) => random.Range(0f, 100f) < crafter.DoubleChance ? 2 * amount : amount;
}
