using System.Text;

namespace Ostrevan;

/// <summary>Offers an amount that the player splits among several resources.</summary>
public class ChangeIntAddWithChoice : ChangeByChoice<ChangeIntAddWithChoice.ChangeChoice>
{
    [BlobPack] public int Value;
    [BlobPack] public string[]? PossibleResources;

    public ChangeIntAddWithChoice() { }

    public ChangeIntAddWithChoice(ResourceName type, int amount, int choiceKey, string[] possibleResources)
        : base(type) => (Value, ChoiceKey, PossibleResources) = (amount, choiceKey, possibleResources);

    public ChangeIntAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(
            type, parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectStringArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    /// <summary>The hashes of the possible resources; 0 for the generic name of a family.</summary>
    public int[] GetResourceHashes() => Array.ConvertAll(
        PossibleResources ?? [], name => ResourceUtility.ConvertToResourceHash(name, 0, 0, 0, 0));

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        var names = (PossibleResources ?? []).ToStringList(",", surroundWithQuotes: true);
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",{Value},{ChoiceKey},[{names}]");
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        var names = (PossibleResources ?? []).ToStringList(",", surroundWithQuotes: true);
        stringBuilder.Append(
            Invariant,
            $",\"ResourceType\":\"{ResourceType}\",\"Value\":\"{Value}\",\"ChoiceKey\":\"{ChoiceKey}\","
            + $"\"PossibleResources\":[{names}]");
        return false;
    }

    protected override bool Fits(ChangeChoice choice) =>
        choice.GetTotalAmount() == Value
        && choice is { ResourcesSelected: { } names, ResouceAmounts: { } amounts }
        && names.Length == amounts.Length
        && Array.TrueForAll(names, name => PossibleResources?.Contains(name) == true);

    protected override List<ResourceChange> CreateChanges(ChangeChoice choice, long date, RNGoddess? rng)
    {
        // Only the total was checked: a negative share would pay for more of another resource than was offered.
        var amounts = choice.ResouceAmounts!;
        foreach (var amount in amounts) Amounts.RequireAtLeast(0, amount);
        return [.. choice.ResourcesSelected!.Zip(amounts, (name, amount) => new ChangeIntAdd(name, amount))];
    }

    protected override void ClearOffer() => PossibleResources = [];

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public string[]? ResourcesSelected;

        /// <summary>One for each selected resource.</summary>
        [BlobPack] public int[]? ResouceAmounts;

        /// <summary>Never wraps around: a split of more than was offered must not look like one that fits.</summary>
        public long GetTotalAmount() => ResouceAmounts?.Sum(amount => (long)amount) ?? 0;
    }
}
