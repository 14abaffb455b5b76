/*
 * Leads to the MemberWeeklyData child dated at the last weekly reset, created when missing; the
 * base classes use the type name given here.
 */
namespace Ostrevan;

public class ChangeNavigateMemberWeeklyData : ChangeNavigateWeeklyData
{
    public ChangeNavigateMemberWeeklyData() { }

    public ChangeNavigateMemberWeeklyData(long date, params ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateMemberWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string RecordType => "MemberWeeklyData";
}
