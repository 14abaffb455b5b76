/*
 * Binds ChangeArrayAppend to string; the recipe holds one string after the type, and no logged
 * part is read.
 */
namespace Ostrevan;

public class ChangeStringArrayAppend : ChangeArrayAppend<string>
{
    public ChangeStringArrayAppend() { }

    public ChangeStringArrayAppend(ResourceName type, string value) : base(type, value) { }

    public ChangeStringArrayAppend(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }
}
