using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to what a kingdom keeps about one member in one season.</summary>
public class ChangeNavigateKingdomMemberSeasonData : ResourceChange
{
    [BlobPack] public int SeasonId;
    [BlobPack] public long MemberId;

    /// <summary>The id for a new record; below 1 for none.</summary>
    [BlobPack] public long ResourceId;

    public ChangeNavigateKingdomMemberSeasonData() { }

    public ChangeNavigateKingdomMemberSeasonData(int seasonId, long memberId, ResourceChange then)
        : this(seasonId, memberId, [then]) { }

    public ChangeNavigateKingdomMemberSeasonData(int seasonId, long memberId, ResourceChange[]? then) =>
        (SeasonId, MemberId, Then) = (seasonId, memberId, then);

    public ChangeNavigateKingdomMemberSeasonData(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectInt(tokens), parser.ExpectLong(tokens), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        var record = parentWrappedResource.ResourceFields.OfType<KingdomMemberSeasonDataResource>()
            .FirstOrDefault(data => data.SeasonId == SeasonId && data.MemberId == MemberId);
        if (record != null)
        {
            base.Apply(member, kingdom, record, rng, date, capResource, sneakyObject);
            return;
        }

        var newRecord = parentWrappedResource.CreateChild(
            ResourceCache.TypeHash["KingdomMemberSeasonData"], ResourceId, sneakyObject);
        ResourceId = newRecord.ResourceId;
        newRecord.CreateLongField(NameHash.MemberId, MemberId).SneakySave(sneakyObject);
        newRecord.CreateIntField(NameHash.SeasonId, SeasonId).SneakySave(sneakyObject);
        base.Apply(member, kingdom, newRecord, rng, date, capResource, sneakyObject);
        newRecord.OnAdd(member, kingdom, false, parentWrappedResource);
    }

    // The reader accepts no commas here.
    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"\",{SeasonId} {MemberId} ");
        StringifyThen(sb, forLogs);
        if (forLogs) sb.Append(Invariant, $"(,{ResourceId})");
        sb.Append('}');
    }
}
