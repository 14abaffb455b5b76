namespace Ostrevan;

public class ChangeNavigateMemberFourWeeklyData : ChangeNavigateWeeklyData
{
    public ChangeNavigateMemberFourWeeklyData() { }

    public ChangeNavigateMemberFourWeeklyData(long date, ResourceChange then) : base(date, [then]) { }

    public ChangeNavigateMemberFourWeeklyData(long date, ResourceChange[]? then) : base(date, then) { }

    public ChangeNavigateMemberFourWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : base(date, tokens, parser) { }

    protected override string GetStringifyType() => nameof(ChangeNavigateMemberFourWeeklyData);

    protected override int GetHash() => ResourceCache.TypeHash["MemberFourWeeklyData"];

    protected override long GetStartDate(long date) => GameVariables.GetLastBattlePassReset(date);
}
