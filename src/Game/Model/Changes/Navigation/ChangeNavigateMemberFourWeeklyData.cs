/*
 * Leads to the MemberFourWeeklyData child of a period, created when missing; GetStartDate is
 * overridden because this period starts at the battle pass reset, not the weekly one.
 */
namespace Ostrevan;

public class ChangeNavigateMemberFourWeeklyData : ChangeNavigateWeeklyData
{
    public ChangeNavigateMemberFourWeeklyData() { }

    public ChangeNavigateMemberFourWeeklyData(long date, params ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateMemberFourWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string RecordType => "MemberFourWeeklyData";

    protected override long GetStartDate(long date) => GameVariables.GetLastBattlePassReset(date);
}
