using System.Text;

namespace Ostrevan;

/// <summary>Offers several changes of which the player takes one.</summary>
public class ChangeWithChoice : NamedChange, IResourceChangeWithChoice
{
    [BlobPack] public int ChoiceKey;
    [BlobPack] public ChangeChoice? Choice;

    public ChangeWithChoice() { }

    public ChangeWithChoice(int choiceKey, ResourceChange[] possibleChanges) =>
        (ChoiceKey, PossibleChanges) = (choiceKey, possibleChanges);

    /// <param name="type">The resource to display; may be empty.</param>
    public ChangeWithChoice(string? type, int choiceKey, ResourceChange[] possibleChanges)
        : this(choiceKey, possibleChanges)
    {
        if (!string.IsNullOrEmpty(type)) Hash = ResourceCache.TypeHash[type];
    }

    public ChangeWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectResourceChangeArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    [BlobPack] public ResourceChange[]? PossibleChanges { get; set; }

    public override string ResourceType => Hash < 1 ? "" : base.ResourceType;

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

    public override ResourceChange Clone() => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public int SelectedChangeIndex = -1;

        public ChangeChoice() { }

        public ChangeChoice(int selectedChangeIndex) => SelectedChangeIndex = selectedChangeIndex;
    }
}
