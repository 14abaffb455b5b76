using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's progress in a tourney, if it takes part.</summary>
public class ChangeNavigateTourneyProgress : ResourceChange
{
    [BlobPack] public long TourneyId = -1;

    /// <summary>0 to look the record up by its tourney.</summary>
    [BlobPack] public long ResourceId;

    public ChangeNavigateTourneyProgress() { }

    public ChangeNavigateTourneyProgress(long tourneyId, ResourceChange then) : this(tourneyId, [then]) { }

    public ChangeNavigateTourneyProgress(long tourneyId, ResourceChange[]? then) =>
        (TourneyId, Then) = (tourneyId, then);

    public ChangeNavigateTourneyProgress(string tourneyId, Queue<Token> tokens, RecipeParser parser)
        : this(long.Parse(tourneyId, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
