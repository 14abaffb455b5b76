namespace Ostrevan;

/// <summary>Adds a battle modifier to a string-array field that does not hold it yet.</summary>
public class ChangeModifierAddIfUnique : ChangeModifierAdd
{
    public ChangeModifierAddIfUnique() { }

    public ChangeModifierAddIfUnique(string type, Queue<Token> tokens, RecipeParser parser)
        : base(type, tokens, parser) { }

    protected override void Merge(string[] modifiers, int index) { }
}
