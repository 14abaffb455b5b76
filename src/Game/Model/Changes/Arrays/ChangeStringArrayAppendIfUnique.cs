/*
 * Binds ChangeArrayAppendIfUnique to string; the recipe holds one string, and the base decides
 * whether it is already there.
 */
namespace Ostrevan;

public class ChangeStringArrayAppendIfUnique : ChangeArrayAppendIfUnique<string>
{
    public ChangeStringArrayAppendIfUnique() { }

    public ChangeStringArrayAppendIfUnique(ResourceName type, string value) : base(type, value) { }

    public ChangeStringArrayAppendIfUnique(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }
}
