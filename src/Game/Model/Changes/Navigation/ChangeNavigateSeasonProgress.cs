using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's progress in a season, which is created when it is missing.</summary>
public class ChangeNavigateSeasonProgress : ResourceChange, INavigateChange
{
    [BlobPack] public int SeasonId = -1;

    /// <summary>The id for a new record; below 1 for none.</summary>
    [BlobPack] public long ResourceId;

    /// <summary>The id for the pass of a new record; below 1 for none.</summary>
    [BlobPack] public long BattlePassResourceId;

    public ChangeNavigateSeasonProgress() { }

    public ChangeNavigateSeasonProgress(int seasonId, ResourceChange then) : this(seasonId, [then]) { }

    public ChangeNavigateSeasonProgress(int seasonId, ResourceChange[]? then) => (SeasonId, Then) = (seasonId, then);

    public ChangeNavigateSeasonProgress(string seasonId, Queue<Token> tokens, RecipeParser parser)
        : this(int.Parse(seasonId, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    ResourceChange[]? INavigateChange.Then
    {
        get => Then;
        set => Then = value;
    }

    public bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateSeasonProgress other && other.SeasonId == SeasonId;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
