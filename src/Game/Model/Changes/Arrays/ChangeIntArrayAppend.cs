/*
 * Binds ChangeArrayAppend to int; a recipe supplies just the value, with no index and no logged
 * part.
 */
namespace Ostrevan;

public class ChangeIntArrayAppend : ChangeArrayAppend<int>
{
    public ChangeIntArrayAppend() { }

    public ChangeIntArrayAppend(ResourceName type, int value) : base(type, value) { }

    public ChangeIntArrayAppend(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) { }
}
