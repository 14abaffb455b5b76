using System.Text;

namespace Ostrevan;

/// <summary>Offers an amount that the player splits among several resources.</summary>
public class ChangeIntAddWithChoice : NamedChange, IResourceChangeWithChoice
{
    [BlobPack] public int Value;
    [BlobPack] public int ChoiceKey;
    [BlobPack] public string[]? PossibleResources;
    [BlobPack] public ChangeChoice? Choice;

    public ChangeIntAddWithChoice() { }

    public ChangeIntAddWithChoice(string type, int amount, int choiceKey, string[] possibleResources)
        : this(ResourceCache.TypeHash[type], amount, choiceKey, possibleResources) { }

    public ChangeIntAddWithChoice(int hash, int amount, int choiceKey, string[] possibleResources) : base(hash) =>
        (Value, ChoiceKey, PossibleResources) = (amount, choiceKey, possibleResources);

    public ChangeIntAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(
            type, parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectStringArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    /// <summary>The hashes of the possible resources; 0 for the generic name of a family.</summary>
    public int[] GetResourceHashes() => throw new NotImplementedException();

    public int GetChoiceKey => ChoiceKey;

    public void InvalidateChoice() => Choice = null;

    public bool ValidateChoiceData(ResourceChangeChoice? choiceData) => throw new NotImplementedException();

    public bool SetAndValidateChoiceData(ResourceChangeChoice? choiceData)
    {
        if (ValidateChoiceData(choiceData)) Choice = (ChangeChoice)choiceData!;
        return Choice != null;
    }

    public List<ResourceChange>? CreateResourceChangeWithoutChoice(
        ResourceChangeChoice? choiceData, long date, RNGoddess? rng) => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public string[]? ResourcesSelected;

        /// <summary>One for each selected resource.</summary>
        [BlobPack] public int[]? ResouceAmounts;

        public int GetTotalAmount() => ResouceAmounts?.Sum() ?? 0;
    }
}
