using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrevan.Server.Accounts;

/// <summary>Makes accounts and kingdoms from recipe texts. They tell times from the present: "now-3600" is an hour ago.
/// </summary>
public static partial class AccountRecipes
{
    public static Member CreateMember(long memberId, params ReadOnlySpan<string> recipes) => CreateMember(memberId, Utc.GetDate(), recipes);

    /// <param name="now">What the texts call so.</param>
    public static Member CreateMember(long memberId, long now, params ReadOnlySpan<string> recipes)
    {
        var member = new Member(validateResources: false) { MemberId = memberId, RootResource = (RootResource)CreateTree("Root") };
        member.PostUnpack(null);
        foreach (var text in recipes)
            if (text != "") member.ApplyChangeSet(ReadChanges(text, now), capResource: false);
        member.RootResource.Validate(null);
        return member;
    }

    public static Kingdom CreateKingdom(long kingdomId, string recipes) => CreateKingdom(kingdomId, Utc.GetDate(), recipes);

    /// <inheritdoc cref="CreateMember(long, long, ReadOnlySpan{string})"/>
    public static Kingdom CreateKingdom(long kingdomId, long now, string recipes)
    {
        var kingdom = new Kingdom(validateResources: false)
        {
            KingdomId = kingdomId, Active = 1, KingdomResource = (KingdomResource)CreateTree("Kingdom"),
        };
        kingdom.PostUnpack(null);
        kingdom.ApplyChangeSet(ReadChanges(recipes, now), capResource: false);
        kingdom.KingdomResource.Validate(null);
        return kingdom;
    }

    static WrappedResource CreateTree(string type) => WrappedResource.Create(new Resource(ResourceCache.TypeHash[type]))!;

    static ChangeSet ReadChanges(string text, long now)
    {
        var changes = new ChangeSet(now);
        foreach (var recipe in Read(text, now)) changes.AddRecipeChanges(recipe);
        return changes;
    }

    public static IReadOnlyList<ResourceRecipe> Read(string text, long now)
    {
        var dated = TimePattern().Replace(
            text, time => (now + long.Parse(time.Groups[1].Value, CultureInfo.InvariantCulture)).ToString(CultureInfo.InvariantCulture));
        var parser = new RecipeParser();
        return [.. parser.ExpectRecipeArray(parser.Tokenize(dated))];
    }

    [GeneratedRegex(@"\bnow([+-][0-9]+)")] private static partial Regex TimePattern();
}
