namespace Ostrevan.Server;

/// <summary>What is given and taken, by the names that the tables use.</summary>
public sealed class Recipes
{
    readonly Dictionary<string, ResourceRecipe> recipes = [];

    public Recipes(ServerContent content)
    {
        foreach (var address in content.List("Recipes")) content.Use(address, text =>
        {
            var parser = new RecipeParser();
            foreach (var recipe in parser.ExpectRecipeArray(parser.Tokenize(text))) recipes.Add(recipe.Name, recipe);
        });
    }

    public IReadOnlyDictionary<string, ResourceRecipe> ByName => recipes;

    /// <summary>Those of the names that there are.</summary>
    public Dictionary<string, ResourceRecipe> Of(IEnumerable<string?> names) =>
        names.OfType<string>().Distinct().Where(recipes.ContainsKey).ToDictionary(name => name, name => recipes[name]);

    /// <summary>What the recipe gives, to be applied; nothing when there is no such recipe.</summary>
    public ResourceChange[] ChangesOf(string? name) =>
        name != null && recipes.TryGetValue(name, out var recipe) ? recipe.CloneResourceChanges() : [];

    /// <summary>Those of the names that there are, with what they promise the player; to be shown.</summary>
    public Dictionary<string, ResourceRecipe> Of(IEnumerable<string?> names, Member member) => Of(names).Values.ToDictionary(
        recipe => recipe.Name,
        recipe => new ResourceRecipe(recipe.Name, recipe.Requirements, Promise(recipe.CloneResourceChanges(), member)));

    public Dictionary<string, ResourceChange[]> PromisesOf(IEnumerable<string?> names, Member member) =>
        Of(names, member).ToDictionary(recipe => recipe.Key, recipe => recipe.Value.Changes);

    /// <param name="gifts">Of which nothing is applied any more.</param>
    public static ResourceChange[] Promise(ResourceChange[] gifts, Member member)
    {
        var promised = LeaveOutOwned(gifts, member).FitTo(member);
        foreach (var thing in promised.OfType<ChangeCollectableObjectAdd>()) thing.Foretell();
        return promised;
    }

    /// <summary>Looks and frames that the player has are not won once more.</summary>
    public static ResourceChange[] LeaveOutOwned(ResourceChange[] gifts, Member member) =>
        Array.FindAll(gifts, gift => gift switch
        {
            ChangeSkinGroupAdd look => !SkinGroup.IsUnlocked(member, look.Profession, look.SkinIndex),
            ChangeBitArrayFlagAdd { ResourceTypeNoIndex: ResourceCache.PortraitFramesOwned } frame =>
                !member.PortraitFramesOwned.IsSet(frame.Value),
            _ => true,
        });
}
