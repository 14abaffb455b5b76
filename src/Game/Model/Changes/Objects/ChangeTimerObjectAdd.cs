namespace Ostrevan;

/// <summary>Adds a timer that starts when the change is applied; with a negative length it has run out.</summary>
public class ChangeTimerObjectAdd : ChangeObjectAdd
{
    public ChangeTimerObjectAdd() { }

    public ChangeTimerObjectAdd(long length) : base("Timer", []) => Length = length;

    public ChangeTimerObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectLong(tokens)) { }

    /// <summary>In seconds.</summary>
    [BlobPack] public long Length { get; set; }

    public override void Apply(ChangeContext context)
    {
        // With an id, the sender has set the dates already.
        if (ResourceId == 0)
            Then =
            [
                new ChangeLongSet("StartDate", Math.Min(context.Date, context.Date + Length)),
                new ChangeLongSet("EndDate", context.Date + Length),
            ];
        base.Apply(context);
    }
}
