/*
 * Checks the damage modifier that follows from the difference between two gear scores. The caps
 * come from the current GameVariables, which one test replaces for its duration, so the class
 * joins the shared collection to keep such tests from running side by side.
 */
namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class GearScoreDamageTests
{
    /// <summary>
    /// A lead of 100 over 1000 gives 0.1, but the reverse only -0.05. Twice the target's score
    /// stops at the bonus cap of 0.5, and a score of 0 at the penalty cap of -0.25.
    /// </summary>
    [Theory]
    [InlineData(1100, 1000, 0.1f)]
    [InlineData(2000, 1000, 0.5f)]
    [InlineData(1000, 1000, 0)]
    [InlineData(1000, 1100, -0.05f)]
    [InlineData(0, 1000, -0.25f)]
    public void TheDamageModifierIsCapped(int own, int target, float modifier)
    {
        using var variables = new OwnVariables(
            """{ "GearScoreDifferenceDamageBonusCap": 0.5, "GearScoreDifferenceDamagePenaltyCap": -0.25 }""");
        Assert.Equal(modifier, GameVariables.GetGearScoreDamageModifier(own, target));
    }

    /// <summary>
    /// The built-in values set no caps, so even a gap of 1 to 1000 changes nothing.
    /// </summary>
    [Fact]
    public void WithoutCapsThereIsNone() => Assert.Equal(0, GameVariables.GetGearScoreDamageModifier(1, 1000));
}
