/*
 * Runs nested changes on the statistics record of one tourney type. The record must exist already,
 * as Apply throws when it finds none. After the first Apply the change holds the record's id.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's statistics of one type of tourney.</summary>
public class ChangeNavigateTourneyStats : ChangeNavigateRecord
{
    /// <summary>
    /// Count serves as the value for "not set".
    /// </summary>
    [BlobPack] public PvPTourneyData.TourneyType TourneyType = PvPTourneyData.TourneyType.Count;

    public ChangeNavigateTourneyStats() { }

    public ChangeNavigateTourneyStats(PvPTourneyData.TourneyType tourneyType, ResourceChange[]? then) =>
        (TourneyType, Then) = (tourneyType, then);

    /// <summary>
    /// The name must match an enum member, including its case, or Enum.Parse throws.
    /// </summary>
    public ChangeNavigateTourneyStats(string tourneyType, Queue<Token> tokens, RecipeParser parser)
        : this(Enum.Parse<PvPTourneyData.TourneyType>(tourneyType), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    protected override string KeyText => $" \"{TourneyType}\", ";

    public override void Apply(ChangeContext context)
    {
        var stats = FindRecord(context.Parent)
            ?? throw new InvalidOperationException($"No statistics of {TourneyType} tourneys!");
        // From here on FindRecord goes by id and no longer by type.
        ResourceId = stats.ResourceId;
        base.Apply(context.At(stats));
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"TourneyType\":\"{TourneyType}\"");
        return true;
    }

    /// <summary>
    /// There is no fallback: an id that leads nowhere gives null even if statistics of this type
    /// exist.
    /// </summary>
    public override WrappedResource? FindRecord(WrappedResource parent) => ResourceId == 0
        ? parent.GetResource(ResourceCache.TypeHash[ResourceCache.TourneyStats(TourneyType)])
        : parent.GetResourceByResourceId(ResourceId);
}
