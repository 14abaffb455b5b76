/*
 * Draws the outcome by weight and then drops the candidates, so that only the choice remains. An
 * optional display type and amount stand in for the outcome until it is drawn.
 */
namespace Ostrevan;

/// <summary>Applies one of several changes, drawn by weight.</summary>
public class ChangeWeightedRandom : ChangeSelection
{
    public ChangeWeightedRandom() { }

    public ChangeWeightedRandom(WeightedData<ResourceChange>[] possibleChanges) : base(possibleChanges) { }

    public ChangeWeightedRandom(
        string? displayType, int displayAmount, WeightedData<ResourceChange>[] possibleChanges) : this(possibleChanges)
        => SetDisplayChange(displayType, displayAmount);

    public ChangeWeightedRandom(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, ExpectDisplayAmount(type, tokens, parser), parser.ExpectWeightedResourceChangeArray(tokens)) { }

    /// <summary>Empty once the outcome is drawn.</summary>
    [BlobPack] public override WeightedData<ResourceChange>[]? PossibleChanges { get; set; }

    /// <summary>
    /// Tests this change itself, where the inherited version would look through to the outcome.
    /// </summary>
    public override T? As<T>() where T : class => this as T;

    protected override string DisplayArguments => (ChosenChange ?? DisplayChange) is { } shown
        ? string.Create(Invariant, $"\"{ResourceCache.HashType[shown.GetResourceHash()]}\", {shown.GetAmount(true)}")
        : base.DisplayArguments;

    protected override ResourceChange Choose(WeightedData<ResourceChange>[] possibleChanges, RNGoddess? rng)
    {
        var chosen = possibleChanges.GetRandomEntryData(rng!);
        // The draw is done by now, and Apply needs only the choice. From here on Evaluate has no
        // candidates to ask and answers true.
        PossibleChanges = [];
        return chosen;
    }

    /// <summary>
    /// The amount is optional: after a type, a leading 50 is taken as the amount, while a list that
    /// follows directly leaves it at 1. It must be read before the list, as both come from the same
    /// queue.
    /// </summary>
    static int ExpectDisplayAmount(string type, Queue<Token> tokens, RecipeParser parser) =>
        type != "" && parser.Peek(tokens)?.Type == TokenType.Int ? parser.ExpectIntWithComma(tokens) : 1;
}
