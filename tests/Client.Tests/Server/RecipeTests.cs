/*
 * Applies each recipe of the game's content to an account that can afford it, and checks some
 * rules on what recipes contain. Apply makes a new rich member, copies the changes, fits them to
 * the member or opens them as a chest, settles all choices, and only then evaluates and applies
 * them. This order matters, since evaluation sees the changes as they will be applied. It returns
 * null for success and otherwise a text, and the test collects these texts for all recipes.
 */
using Ostrevan.Server;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Collectables;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Every recipe is given to an account that it is meant for.</summary>
public sealed class RecipeTests(ServerContentFixture fixture)
{
    static readonly string[] currencies = ["Coin", "Gem", "Crown", "Honor", "Crystal_Fae", .. Possessions.Marks];

    readonly RNGoddess random = new(RNGoddess.Algorithm.Platform, reseed: false);

    /// <summary>
    /// The level matters only to recipes that belong to chests; the others are fitted to the member
    /// and ignore it.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void EveryRecipeCanBeApplied(int chestLevel)
    {
        var recipes = new Recipes(fixture.Content).ByName.Values;
        // Faults are gathered before the assertion, so one run names each recipe that fails
        // instead of stopping at the first.
        var faults = recipes.Select(recipe => (recipe.Name, Fault: Apply(recipe, chestLevel)))
            .Where(recipe => recipe.Fault != null).ToArray();
        Assert.True(faults.Length == 0, string.Join('\n', faults.Select(recipe => $"{recipe.Name}: {recipe.Fault}")));
    }

    [Fact]
    public void TheShopTakesEveryMarkThatEventsHandOut()
    {
        // A mark counts as taken when some recipe removes it as a price. What is left after Except
        // are marks that could be earned but not spent.
        var prices = new Recipes(fixture.Content).ByName.Values.SelectMany(recipe => recipe.Changes).OfType<ChangeIntRemove>()
            .Select(price => price.ResourceType).ToHashSet();
        Assert.Empty(Possessions.Marks.Except(prices));
    }

    /// <summary>Only the story knows how far a hero is when it gives something.</summary>
    [Fact]
    public void WhatIsGivenAtAnyLevelIsOfTheHerosLevel() => Assert.Empty(
        from recipe in new Recipes(fixture.Content).ByName.Values
        where !recipe.Name.StartsWith("quest_", StringComparison.Ordinal)
            && !recipe.Name.StartsWith("tutorial_", StringComparison.Ordinal)
        where recipe.Changes.OfType<ChangeCollectableObjectAdd>().Any(thing => thing.Level > 1 || thing is { Level: < 0, Rarity: >= 0 })
        select recipe.Name);

    string? Apply(ResourceRecipe recipe, int chestLevel)
    {
        // A new account for each recipe keeps what one recipe spends or gives from deciding the
        // outcome of the next.
        var member = CreateRichMember();
        // The choices below are written into the changes, so they must go into a copy and not into
        // the recipe that other tests read from the content.
        var changes = recipe.CloneResourceChanges();
        // Chests are opened at a level, and parts of them only in them.
        changes = IsOfChest(recipe.Name)
            ? [.. new ChestContents(member, random, tier: 4, chestLevel).Open(changes)] : changes.FitTo(member);
        // An offer needs a choice before it can be evaluated. The first possibility is taken
        // throughout, so the others are not tried here.
        foreach (var offer in changes.OfType<ChangeWithChoice>()) offer.SetAndValidateChoiceData(new ChangeWithChoice.ChangeChoice(0));
        foreach (var offer in changes.OfType<ChangeItemObjectAddWithChoice>())
            offer.SetAndValidateChoiceData(new ChangeItemObjectAddWithChoice.ChangeChoice
            {
                GearType = offer.PossibleGearTypes![0], Element = offer.PossibleElements![0], GearSet = offer.PossibleGearSets![0],
            });
        // The whole amount goes to a single resource: an offer of 300 becomes 300 of the first one
        // possible.
        foreach (var offer in changes.OfType<ChangeIntAddWithChoice>())
            offer.SetAndValidateChoiceData(
                new ChangeIntAddWithChoice.ChangeChoice
                {
                    ResourcesSelected = [offer.PossibleResources![0]], ResouceAmounts = [offer.Value],
                });
        try
        {
            // A length that differs from the recipe's means that fitting or opening has dropped or
            // added something, which counts as a refusal too. Requirements and changes are both
            // evaluated before anything is applied.
            if (changes.Length != recipe.Changes.Length || !member.EvaluateChanges(recipe.Requirements, member.GetDate())
                || !member.EvaluateChanges(changes, member.GetDate()))
                return "it is refused";
            member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes), random);
            member.RootResource.Validate(null);
            return null;
        }
        catch (Exception fault) when (fault is InvalidOperationException or ArgumentException or KeyNotFoundException)
        {
            // These three kinds of exception become the fault of this one recipe. Others pass
            // through and end the test.
            return fault.Message;
        }
    }

    /// <summary>
    /// Decides by name alone, so a new chest recipe has to keep to one of these patterns to be
    /// opened as a chest.
    /// </summary>
    static bool IsOfChest(string name) =>
        name.Contains("chest_", StringComparison.Ordinal) || name.StartsWith("find_", StringComparison.Ordinal);

    /// <summary>A player well into the game, who is on an adventure and can pay for everything.</summary>
    Member CreateRichMember()
    {
        // Starts from the sample account and adds what recipes may ask for: 20,000 of each
        // currency, an emoji pack still to be had, a running adventure that ends in an hour, and
        // season currency.
        var member = SampleAccounts.CreateMember(fixture.Content);
        var adventure = AdventureDataManager.Deserialize(fixture.Content.Read(AssetAddressConstants.AdventureData(1)), 1);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(),
        [
            .. currencies.Select(currency => new ChangeIntSet(currency, 20_000)),
            new ChangeBitArrayFlagRemove(ResourceCache.EmojiPacksOwned, 1),
            AdventureEventProgressResource.Create(
                adventure, eventId: 0, member.GetActiveHero()!.ResourceId, difficulty: 0, startEnergy: 5,
                maxEnergy: 20, member.GetDate() + 3600,
                active: true, rewardCollected: false, unlimitedEnergy: false, null),
            new ChangeNavigate("Fae", new ChangeIntSet("CurrentRarity", 5)),
            new ChangeNavigate("%ActiveSeason%", new ChangeIntSet("SeasonCurrency", 5000)),
        ]), random, capResource: false);
        // Has to be a second set, as the path leads to the adventure that the first one adds.
        member.ApplyChangeSet(
            ChangeSet.Of(member.GetDate(), new ChangeNavigate("%ActiveAdventure%", new ChangeIntSet("AdventureCurrency0", 50))));
        return member;
    }
}
