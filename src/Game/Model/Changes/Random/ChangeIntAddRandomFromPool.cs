/*
 * Spreads a total number of units over a weighted pool of resource names. The first Apply draws
 * the units and stores them as follow-on changes, which the base class then applies. Until then
 * DisplayChange supplies the type and hash that are shown, and PossibleChanges offers the pool as
 * additions of one unit.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds a number of units, each of a resource drawn from a pool.</summary>
public class ChangeIntAddRandomFromPool : ResourceChange, IPossibleResourceChangeList
{
    [BlobPack] public int Value;
    [BlobPack] public WeightedData<string>[]? PossibleResources;

    /// <summary>
    /// Built when PossibleChanges is first read and kept from then on, so a pool that is replaced
    /// later does not show up in it.
    /// </summary>
    WeightedData<ResourceChange>[]? possibleChanges;

    public ChangeIntAddRandomFromPool() { }

    public ChangeIntAddRandomFromPool(string? displayType, int value, WeightedData<string>[] resourcePool)
    {
        // Without a display type there is no DisplayChange, which leaves ResourceType empty and
        // Hash at 0.
        if (!string.IsNullOrEmpty(displayType)) DisplayChange = new ChangeIntAdd(displayType, value);
        PossibleResources = resourcePool;
        Value = value;
    }

    /// <summary>
    /// Follow-ons that are read here count as the outcome, so Apply will not draw again.
    /// </summary>
    public ChangeIntAddRandomFromPool(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectWeightedStringArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    /// <summary>What to show until the resources are drawn.</summary>
    [BlobPack] public ChangeIntAdd? DisplayChange { get; set; }

    /// <summary>One unit of each resource of the pool.</summary>
    public IReadOnlyList<WeightedData<ResourceChange>> PossibleChanges => possibleChanges ??= Array.ConvertAll(
        PossibleResources ?? [],
        entry => new WeightedData<ResourceChange>(new ChangeIntAdd(entry.Data, 1), entry.Weight));

    /// <summary>
    /// The interface asks for a ResourceChange, while the public property has the narrower type, so
    /// it needs its own implementation.
    /// </summary>
    ResourceChange? IPossibleResourceChangeList.DisplayChange => DisplayChange;

    public virtual string ResourceType => DisplayChange?.ResourceType ?? "";

    public virtual int Hash => DisplayChange?.Hash ?? 0;

    public override bool IsRandomChange() => true;

    public override void Apply(ChangeContext context)
    {
        // Draws only while Then is null. With Value 5 and the draws A, B, A, A, B, it becomes two
        // additions: 3 of A and 2 of B. A Value of 0 or less gives an empty array, which also
        // counts as drawn.
        Then ??= DrawUnits(context.Random);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        var pool = (PossibleResources ?? [])
            .Select(entry => $"{{{RecipeParser.WeightText(entry.Weight)},\"{entry.Data}\"}}");
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",{Value},[{string.Join(',', pool)}]");
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        var pool = JsonUtility.SerializeObject(PossibleResources);
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{Value},\"PossibleResources\":{pool}");
        // True as soon as Then is set, even if the draw gave no units.
        return Then != null;
    }

    /// <summary>One addition for each resource that is drawn, in the order in which they first come out.</summary>
    ResourceChange[] DrawUnits(RNGoddess? rng) =>
    [
        .. Enumerable.Range(0, Math.Max(0, Value))
            .Select(_ => PossibleResources.GetRandomEntryData(rng!))
            .GroupBy(name => name)
            .Select(units => new ChangeIntAdd(units.Key, units.Count())),
    ];
}
