/*
 * Adds crests to a kingdom's record and repeats the addition in the season record of the member
 * who earned them. ApplyIntChange lets the base class add the crests and book the week first, then
 * looks up the season active on the context's date and applies a nested change for the member. Log
 * text appends both bookings, where they exist, after the closing brace.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Gives a kingdom crests and books them to the member who earned them.</summary>
public class ChangeIntAddCrestsToKingdom : ChangeIntAdd
{
    [BlobPack] public long MemberId;
    public int AnalyticsBonusIngotAmount;

    /// <summary>The same addition to the member's record of the season.</summary>
    protected ResourceChange? SeasonMemberChange;

    public ChangeIntAddCrestsToKingdom() { }

    public ChangeIntAddCrestsToKingdom(int amount, long memberId = 0) : base("Crests", amount) => MemberId = memberId;

    public ChangeIntAddCrestsToKingdom(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntWithComma(tokens), parser.ExpectLongWithComma(tokens))
    {
        AnalyticsBonusIngotAmount = parser.ExpectInt(tokens);
        // The old value comes last, after the three numbers, just as Stringify writes it for logs.
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
    }

    /// <summary>The season in which the crests were booked; -1 for none.</summary>
    public int SeasonId { get; private set; } = SeasonDataManager.INVALID_ID;

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(
            Invariant, $"{{{ChangeType},\"{ResourceType}\",{Value},{MemberId},{AnalyticsBonusIngotAmount}");
        if (forLogs) sb.Append(Invariant, $"(,{From})");
        sb.Append('}');
        if (!forLogs) return;
        StringifyBooking(sb, WeeklyChange);
        StringifyBooking(sb, SeasonMemberChange);
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(Invariant, $",\"MemberId\":{MemberId}");
        return false;
    }

    protected override void ApplyIntChange(ChangeContext context)
    {
        base.ApplyIntChange(context);
        SeasonId = SeasonDataManager.GetActiveSeasonId(context.Date);
        // Without an active season the crests get no season booking, and neither the kingdom nor
        // the member id is required.
        if (SeasonId < 1) return;

        if (context.Kingdom == null) throw new InvalidOperationException("No Kingdom!?");
        if (MemberId == 0) throw new InvalidOperationException("No member id set!");
        // Value has passed the owner's cap by now, if capping was asked for, so the season books
        // what was really added.
        SeasonMemberChange =
            new ChangeNavigateKingdomMemberSeasonData(SeasonId, MemberId, new ChangeIntAdd(Hash, Value));
        SeasonMemberChange.Apply(context);
    }
}
