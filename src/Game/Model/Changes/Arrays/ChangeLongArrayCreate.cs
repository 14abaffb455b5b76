/*
 * Binds ChangeArrayCreate to long, taking the whole starting array from the recipe through
 * ExpectLongArray.
 */
namespace Ostrevan;

public class ChangeLongArrayCreate : ChangeArrayCreate<long>
{
    public ChangeLongArrayCreate() { }

    public ChangeLongArrayCreate(ResourceName type, long[]? value) : base(type, value) { }

    public ChangeLongArrayCreate(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLongArray(tokens)) { }
}
