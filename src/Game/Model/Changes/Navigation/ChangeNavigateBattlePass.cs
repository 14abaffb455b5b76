/*
 * Leads to the BattlePass child whose Date is the last battle pass reset for the given date. The
 * base class does the search and the creation; the type name and the rule for the start date come
 * from here.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the battle pass of the four weeks that contain a date.</summary>
public class ChangeNavigateBattlePass : ChangeNavigatePeriodData
{
    public ChangeNavigateBattlePass() { }

    public ChangeNavigateBattlePass(long date, params ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateBattlePass(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string RecordType => "BattlePass";

    /// <summary>
    /// Dates are compared as they stand, so two dates within one period match only once both are
    /// set to its start.
    /// </summary>
    public override bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateBattlePass other && other.Date == Date;

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"Date\":{Date}");
        return true;
    }

    protected override long GetStartDate(long date) => GameVariables.GetLastBattlePassReset(date);
}
