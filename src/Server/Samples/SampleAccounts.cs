using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrevan.Server.Samples;

/// <summary>A player well into the game and the kingdom she belongs to, made by recipes: what screens and tests start
/// from.</summary>
public static partial class SampleAccounts
{
    public const long MemberId = 7;
    public const long KingdomId = 500;

    public static Member CreateMember(ServerContent content)
    {
        var member = new Member(validateResources: false) { MemberId = MemberId, RootResource = (RootResource)CreateTree("Root") };
        member.PostUnpack(null);
        member.ApplyChangeSet(ReadChanges(content.Read("Samples/Account.recipes"), member.GetDate()), capResource: false);
        member.RootResource.Validate(null);
        return member;
    }

    public static Kingdom CreateKingdom(ServerContent content)
    {
        var kingdom = new Kingdom(validateResources: false)
        {
            KingdomId = KingdomId, Active = 1, KingdomResource = (KingdomResource)CreateTree("Kingdom"),
        };
        kingdom.PostUnpack(null);
        kingdom.ApplyChangeSet(ReadChanges(content.Read("Samples/Kingdom.recipes"), Utc.GetDate()), capResource: false);
        kingdom.KingdomResource.Validate(null);
        return kingdom;
    }

    static WrappedResource CreateTree(string type) =>
        WrappedResource.Create(new Resource(ResourceCache.TypeHash[type]))!;

    /// <summary>The texts tell times from the present: "now-3600" is an hour ago.</summary>
    static ChangeSet ReadChanges(string text, long now)
    {
        var dated = TimePattern().Replace(
            text, time => (now + long.Parse(time.Groups[1].Value, CultureInfo.InvariantCulture)).ToString(CultureInfo.InvariantCulture));
        var parser = new RecipeParser();
        var changes = new ChangeSet(now);
        foreach (var recipe in parser.ExpectRecipeArray(parser.Tokenize(dated))) changes.AddRecipeChanges(recipe);
        return changes;
    }

    [GeneratedRegex(@"\bnow([+-][0-9]+)")] private static partial Regex TimePattern();
}
