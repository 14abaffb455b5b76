/*
 * Fills in the minion-specific parts of a reward drawn from a list of ids. IsAvailable decides
 * which ids count, and Describe adds a timer to what the base class describes. The parameterless
 * constructor leaves the ids out, for a subclass that finds them itself.
 */
namespace Ostrevan;

/// <summary>Adds one of several minions.</summary>
public class ChangeMinionObjectAdd : ChangeCollectableObjectAdd
{
    protected ChangeMinionObjectAdd() : base("Minion") { }

    public ChangeMinionObjectAdd(int[] minionIds) : base("Minion", minionIds, MinionData.IsInIdRange) { }

    public ChangeMinionObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens)) => ReadDescription(tokens, parser);

    /// <summary>0 until it is drawn.</summary>
    public int MinionId
    {
        get => ChosenId;
        set => ChosenId = value;
    }

    public bool AllowUnreleased { get; set; }

    public bool IgnoreMaxRarityLevel { get; set; }

    protected override bool IsLevelLimitedByRarity => !IgnoreMaxRarityLevel;

    /// <summary>
    /// An id unknown to the minion data counts as unavailable, unless AllowUnreleased skips the
    /// lookup.
    /// </summary>
    protected override bool IsAvailable(int id, Member member, long date) =>
        AllowUnreleased || MinionDataManager.Get(id)?.IsReleased(date) == true;

    /// <summary>With a timer that has run out: the minion is rested.</summary>
    protected override ResourceChange[] Describe(RNGoddess rng) =>
        [.. base.Describe(rng), new ChangeTimerObjectAdd(-TimeUtility.HOURS_TO_SECONDS)];
}
