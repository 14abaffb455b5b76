/*
 * Binds ChangeArrayAppendIfUnique to int; a recipe gives one int, and the test for duplicates is
 * left to the base.
 */
namespace Ostrevan;

public class ChangeIntArrayAppendIfUnique : ChangeArrayAppendIfUnique<int>
{
    public ChangeIntArrayAppendIfUnique() { }

    public ChangeIntArrayAppendIfUnique(ResourceName type, int value) : base(type, value) { }

    public ChangeIntArrayAppendIfUnique(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) { }
}
