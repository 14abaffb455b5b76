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

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        // With an id, the sender has set the dates already.
        if (ResourceId == 0)
            Then =
            [
                new ChangeLongSet("StartDate", Math.Min(date, date + Length)),
                new ChangeLongSet("EndDate", date + Length),
            ];
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }
}
