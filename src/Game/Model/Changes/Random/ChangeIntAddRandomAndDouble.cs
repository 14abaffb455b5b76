/*
 * Draws an amount between the two bounds, doubles it by chance and stores it in Value, which the
 * base class then adds.
 */
namespace Ostrevan;

/// <summary>Adds a random amount, which may be doubled, to an int field.</summary>
public class ChangeIntAddRandomAndDouble : ChangeIntAdd
{
    public int MinValue;
    public int MaxValue;
    public float DoubleChance;

    public ChangeIntAddRandomAndDouble(ResourceName type, int min, int max, float doubleChance)
        : base(type, 0) => (MinValue, MaxValue, DoubleChance) = (min, max, doubleChance);

    public ChangeIntAddRandomAndDouble(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens), parser.ExpectFloat(tokens)) { }

    public override void Apply(ChangeContext context)
    {
        Value = ChangeIntAddRandom.DrawAmount(context.Parent, Hash, MinValue, MaxValue, context.Random!);
        // With a chance of 0 no second random number is drawn. Otherwise a hit shifts the amount
        // left by one bit, so 6 becomes 12.
        if (DoubleChance > 0 && context.Random!.rand() <= DoubleChance) Value <<= 1;
        base.Apply(context);
    }
}
