using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the battle pass of the period that contains a date.</summary>
public class ChangeNavigateBattlePass : ResourceChange, INavigateChange
{
    /// <summary>0 for the time of the change set. Once applied, the start of the period.</summary>
    [BlobPack] public long Date;

    /// <summary>The id for a new record; below 1 for none.</summary>
    [BlobPack] public long ResourceId;

    public ChangeNavigateBattlePass() { }

    public ChangeNavigateBattlePass(long date, ResourceChange then) : this(date, [then]) { }

    public ChangeNavigateBattlePass(long date, ResourceChange[]? then) => (Date, Then) = (date, then);

    public ChangeNavigateBattlePass(string date, Queue<Token> tokens, RecipeParser parser)
        : this(long.Parse(date, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    ResourceChange[]? INavigateChange.Then
    {
        get => Then;
        set => Then = value;
    }

    public bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateBattlePass other && other.Date == Date;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
