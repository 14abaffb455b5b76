/*
 * Raises both bounds by a bonus for the chest level, then lets the base class draw from them and
 * add the amount. ChestLevel must be set before Apply.
 */
namespace Ostrevan;

/// <summary>Adds a random amount that grows with the level of the chest.</summary>
public class ChangeIntAddRandomWithAmountByChestLevel : ChangeIntAddRandom
{
    public float AmountPerLevel;

    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeIntAddRandomWithAmountByChestLevel(ResourceName type, int min, int max, float amountPerLevel)
        : base(type, min, max) => AmountPerLevel = amountPerLevel;

    public ChangeIntAddRandomWithAmountByChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(
            type, parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens), parser.ExpectFloat(tokens)) { }

    public override void Apply(ChangeContext context)
    {
        if (ChestLevel < 1)
            throw new InvalidOperationException(
                "Chest Level is not set on ChangeIntAddRandomWithAmountByChestLevel!");
        // Rounded down: 1.5 per level at level 3 is 4.5, so the bonus is 4 and a range of 10 to 20
        // becomes 14 to 24. The width of the range stays the same.
        var bonus = (int)MathF.Floor(AmountPerLevel * ChestLevel);
        MinValue += bonus;
        MaxValue += bonus;
        base.Apply(context);
    }
}
