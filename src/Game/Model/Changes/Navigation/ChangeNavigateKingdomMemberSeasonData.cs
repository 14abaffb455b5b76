/*
 * Leads to the record whose season and member both match, and creates it when there is none.
 * FindRecord searches by that pair, and CreateRecord writes the same pair into a new record.
 */
namespace Ostrevan;

/// <summary>Applies its changes to what a kingdom keeps about one member in one season.</summary>
public class ChangeNavigateKingdomMemberSeasonData : ChangeNavigateOrCreate
{
    [BlobPack] public int SeasonId;
    [BlobPack] public long MemberId;

    public ChangeNavigateKingdomMemberSeasonData() { }

    public ChangeNavigateKingdomMemberSeasonData(int seasonId, long memberId, params ResourceChange[]? then) =>
        (SeasonId, MemberId, Then) = (seasonId, memberId, then);

    /// <summary>
    /// The type is not used. The arguments take tokens from one queue, so their order is the order
    /// of the text: season, member, changes.
    /// </summary>
    public ChangeNavigateKingdomMemberSeasonData(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectInt(tokens), parser.ExpectLong(tokens), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    protected override string RecordType => "KingdomMemberSeasonData";

    // The reader accepts no commas here.
    protected override string KeyText => string.Create(Invariant, $"\"\",{SeasonId} {MemberId} ");

    public override WrappedResource? FindRecord(WrappedResource parent) =>
        parent.ResourceFields.OfType<KingdomMemberSeasonDataResource>()
            .FirstOrDefault(data => data.SeasonId == SeasonId && data.MemberId == MemberId);

    protected override WrappedResource CreateRecord(ChangeContext context)
    {
        var record = base.CreateRecord(context);
        // These two fields carry the key that FindRecord compares; without them a later change
        // would not match this record and would create another.
        record.CreateLongField(NameHash.MemberId, MemberId).SneakySave(context.Storage);
        record.CreateIntField(NameHash.SeasonId, SeasonId).SneakySave(context.Storage);
        return record;
    }
}
