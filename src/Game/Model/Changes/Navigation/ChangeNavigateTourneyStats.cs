using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's statistics of one type of tourney.</summary>
public class ChangeNavigateTourneyStats : ResourceChange
{
    [BlobPack] public PvPTourneyData.TourneyType TourneyType = PvPTourneyData.TourneyType.Count;

    /// <summary>0 to look the record up by its type.</summary>
    [BlobPack] public long ResourceId;

    public ChangeNavigateTourneyStats() { }

    public ChangeNavigateTourneyStats(PvPTourneyData.TourneyType tourneyType, ResourceChange[]? then) =>
        (TourneyType, Then) = (tourneyType, then);

    public ChangeNavigateTourneyStats(string tourneyType, Queue<Token> tokens, RecipeParser parser)
        : this(Enum.Parse<PvPTourneyData.TourneyType>(tourneyType), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
