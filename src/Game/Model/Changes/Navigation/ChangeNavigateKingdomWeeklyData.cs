/*
 * Leads to the KingdomWeeklyData child dated at the last weekly reset, created when missing; the
 * base classes do everything but name the type.
 */
namespace Ostrevan;

public class ChangeNavigateKingdomWeeklyData : ChangeNavigateWeeklyData
{
    public ChangeNavigateKingdomWeeklyData() { }

    public ChangeNavigateKingdomWeeklyData(long date, params ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateKingdomWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string RecordType => "KingdomWeeklyData";
}
