/*
 * Navigates to the Timer child and sets its StartDate and EndDate, with both dates worked out when
 * the change is applied.
 */
namespace Ostrevan;

/// <summary>Restarts the timer of a resource with a new length.</summary>
public class ChangeTimerSetDuration : ChangeNavigate
{
    const string Timer = "Timer";

    public ChangeTimerSetDuration() { }

    /// <summary>
    /// Then has to stay null, as Apply takes null to mean that the dates are still to be worked
    /// out.
    /// </summary>
    public ChangeTimerSetDuration(int length) : base(Timer, (ResourceChange[]?)null) => Length = length;

    public ChangeTimerSetDuration(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectInt(tokens))
    {
        if (type != Timer) throw new FormatException("type must be Timer, got: " + type);
    }

    /// <summary>In seconds.</summary>
    [BlobPack] public int Length { get; set; }

    public override void Apply(ChangeContext context)
    {
        if (Then == null)
        {
            if (context.Parent.GetResource(NameHash.Timer) == null)
                throw new InvalidOperationException("No timer resource!");
            // At date 1000 with Length 60, the timer runs from 1000 to 1060. Applying again reuses
            // these dates.
            Then = [new ChangeLongSet("StartDate", context.Date), new ChangeLongSet("EndDate", context.Date + Length)];
        }
        base.Apply(context);
    }
}
