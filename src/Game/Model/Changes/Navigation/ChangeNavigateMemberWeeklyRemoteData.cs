/*
 * Leads to the MemberWeeklyRemoteData child dated at the last weekly reset, created when missing;
 * search, creation and dates come from the base classes.
 */
namespace Ostrevan;

public class ChangeNavigateMemberWeeklyRemoteData : ChangeNavigateWeeklyData
{
    public ChangeNavigateMemberWeeklyRemoteData() { }

    public ChangeNavigateMemberWeeklyRemoteData(long date, params ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateMemberWeeklyRemoteData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string RecordType => "MemberWeeklyRemoteData";
}
