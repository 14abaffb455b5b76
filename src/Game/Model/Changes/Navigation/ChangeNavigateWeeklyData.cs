namespace Ostrevan;

/// <summary>Applies its changes to what is counted in the week that contains a date.</summary>
public abstract class ChangeNavigateWeeklyData : ChangeNavigatePeriodData
{
    protected ChangeNavigateWeeklyData() { }

    protected ChangeNavigateWeeklyData(long date, ResourceChange[]? then) : base(date, then) { }

    protected ChangeNavigateWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    public override bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateWeeklyData other && other.Date == Date;

    protected override long GetStartDate(long date) => GameVariables.GetLastWeeklyReset(date);
}
