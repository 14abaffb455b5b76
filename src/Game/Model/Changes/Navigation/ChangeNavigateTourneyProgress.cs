/*
 * Runs nested changes on the progress record of one tourney. A missing record is no error: the
 * nested changes are skipped and the change still counts as applied. No record is ever created
 * here.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's progress in a tourney, if it takes part.</summary>
public class ChangeNavigateTourneyProgress : ChangeNavigateRecord
{
    [BlobPack] public long TourneyId = -1;

    public ChangeNavigateTourneyProgress() { }

    public ChangeNavigateTourneyProgress(long tourneyId, params ResourceChange[]? then) =>
        (TourneyId, Then) = (tourneyId, then);

    public ChangeNavigateTourneyProgress(string tourneyId, Queue<Token> tokens, RecipeParser parser)
        : this(long.Parse(tourneyId, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    protected override string KeyText => string.Create(Invariant, $"\"{TourneyId}\", ");

    public override void Apply(ChangeContext context)
    {
        // Catches the initial -1, which means that no tourney was set.
        if (TourneyId < 0)
            throw new InvalidOperationException(string.Create(Invariant, $"Invalid Tourney Id: {TourneyId}"));
        if (FindRecord(context.Parent) is { } tourney)
            base.Apply(context.At(tourney));
        // Stands outside the condition so that it is also set when no record was found.
        Applied = true;
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"TourneyId\":{TourneyId}");
        return true;
    }

    /// <summary>
    /// A record id other than 0 is tried first. If it is 0 or leads nowhere, the first progress
    /// record with the same TourneyId is taken.
    /// </summary>
    public override WrappedResource? FindRecord(WrappedResource parent) =>
        (ResourceId == 0 ? null : parent.GetResourceByResourceId(ResourceId))
        ?? parent.ResourceFields.OfType<TourneyProgressResource>()
            .FirstOrDefault(tourney => tourney.TourneyId == TourneyId);
}
