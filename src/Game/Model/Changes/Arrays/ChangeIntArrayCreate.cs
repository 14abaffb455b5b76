/*
 * Binds ChangeArrayCreate to int, so a recipe gives the whole starting array instead of a single
 * element.
 */
namespace Ostrevan;

public class ChangeIntArrayCreate : ChangeArrayCreate<int>
{
    public ChangeIntArrayCreate() { }

    public ChangeIntArrayCreate(ResourceName type, int[]? value) : base(type, value) { }

    public ChangeIntArrayCreate(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntArray(tokens)) { }
}
