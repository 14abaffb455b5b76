/*
 * Binds ChangeArrayRemove to int; index and value are dequeued in that order, and the logged part
 * after them fills From.
 */
namespace Ostrevan;

public class ChangeIntArrayRemove : ChangeArrayRemove<int>
{
    public ChangeIntArrayRemove() { }

    public ChangeIntArrayRemove(ResourceName type, int index, int value) : base(type, index, value) { }

    public ChangeIntArrayRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
