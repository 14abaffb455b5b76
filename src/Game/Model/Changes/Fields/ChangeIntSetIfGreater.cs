namespace Ostrevan;

/// <summary>Raises an int field to a value; a greater one stays.</summary>
public class ChangeIntSetIfGreater : ChangeIntSet
{
    public ChangeIntSetIfGreater() { }

    public ChangeIntSetIfGreater(ResourceName type, int value) : base(type, value) { }

    public ChangeIntSetIfGreater(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override int NewValue(int? current) => Math.Max(current ?? Value, Value);
}
