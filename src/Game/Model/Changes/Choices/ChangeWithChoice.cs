using System.Text;

namespace Ostrevan;

/// <summary>Offers several changes of which the player takes one.</summary>
public class ChangeWithChoice : ChangeByChoice<ChangeWithChoice.ChangeChoice>
{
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

    public override List<ResourceChange>? CreateResourceChangeWithoutChoice(
        ResourceChangeChoice? choiceData, long date, RNGoddess? rng) =>
        PossibleChanges is null or []
            ? throw new InvalidOperationException("No possible changes")
            : base.CreateResourceChangeWithoutChoice(choiceData, date, rng);

    public override ResourceChange Clone()
    {
        var copy = (ChangeWithChoice)base.Clone();
        if (PossibleChanges != null) copy.PossibleChanges = PossibleChanges.CloneResources();
        return copy;
    }

    /// <summary>Whatever the player will take, it must be possible.</summary>
    public override bool Evaluate(ChangeContext context) => Array.TrueForAll(PossibleChanges ?? [], change => change.Evaluate(context));

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",{ChoiceKey}, ");
        RecipeParser.Stringify(PossibleChanges ?? [], sb, forLogs);
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"ChoiceKey\":\"{ChoiceKey}\",\"PossibleChanges\":");
        RecipeParser.StringifyJson(PossibleChanges, stringBuilder);
        return false;
    }

    protected override bool Fits(ChangeChoice choice) => choice.SelectedChangeIndex.IsInRange(PossibleChanges);

    protected override List<ResourceChange> CreateChanges(ChangeChoice choice, long date, RNGoddess? rng) =>
        [PossibleChanges![choice.SelectedChangeIndex].Clone()];

    protected override void ClearOffer() => PossibleChanges = [];

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public int SelectedChangeIndex = -1;

        public ChangeChoice() { }

        public ChangeChoice(int selectedChangeIndex) => SelectedChangeIndex = selectedChangeIndex;
    }
}
