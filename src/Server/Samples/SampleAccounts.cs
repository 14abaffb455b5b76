namespace Ostrevan.Server.Samples;

/// <summary>A player well into the game and the kingdom she belongs to: what screens and tests start from.</summary>
public static class SampleAccounts
{
    public const long MemberId = 7;
    public const long KingdomId = 500;

    public static Member CreateMember(ServerContent content)
    {
        var member = AccountRecipes.CreateMember(MemberId, content.Read("Samples/Account.recipes"));
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), [.. LevelUnlocks.FindNew(member).Select(LevelUnlocks.Open)]));
        return member;
    }

    public static Kingdom CreateKingdom(ServerContent content) =>
        AccountRecipes.CreateKingdom(KingdomId, content.Read("Samples/Kingdom.recipes"));
}
