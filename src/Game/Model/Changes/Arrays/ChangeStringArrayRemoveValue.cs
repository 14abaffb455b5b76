/*
 * Binds ChangeArrayRemoveValue to string; the element is named by its value, so the recipe has no
 * index to parse.
 */
namespace Ostrevan;

public class ChangeStringArrayRemoveValue : ChangeArrayRemoveValue<string>
{
    public ChangeStringArrayRemoveValue() { }

    public ChangeStringArrayRemoveValue(ResourceName type, string value) : base(type, value) { }

    public ChangeStringArrayRemoveValue(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }
}
