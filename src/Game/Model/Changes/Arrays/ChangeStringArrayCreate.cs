/*
 * Binds ChangeArrayCreate to string, so that a recipe can give the whole starting array through
 * ExpectStringArray.
 */
namespace Ostrevan;

public class ChangeStringArrayCreate : ChangeArrayCreate<string>
{
    public ChangeStringArrayCreate() { }

    public ChangeStringArrayCreate(ResourceName type, string[]? value) : base(type, value) { }

    public ChangeStringArrayCreate(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectStringArray(tokens)) { }
}
