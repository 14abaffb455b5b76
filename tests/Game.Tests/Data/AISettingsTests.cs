using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Data;

public class AISettingsTests
{
    [Theory]
    [InlineData(-1, -1, 0.5f, int.MaxValue)]
    [InlineData(1, 4, 0.49f, 2)]
    [InlineData(1, 4, 0.51f, 3)]
    [InlineData(1, 4, 0.98f, 4)]
    [InlineData(0, 4, 0.01f, int.MaxValue)]
    public void SwapsAreDrawnOrUnlimited(int min, int max, float draw, int expected)
    {
        var settings = new AISettings { MinSwapsPerTurn = min, MaxSwapsPerTurn = max };
        settings.SetRNG(Drawing(draw));
        settings.SetRNG(null);
        Assert.Equal(expected, settings.GetSwapsPerTurn());
    }

    [Fact]
    public void EachAnswerTakesOneDraw()
    {
        var rng = Drawing(0.5f);
        var settings = new AISettings { TurnTimeEaseType = MathUtility.TweenEaseType.easeInQuad };
        settings.SetRNG(rng);
        var seeds = rng.GetSeedCount();

        Assert.Equal(1.05f, settings.GetTurnTime(), 0.01f);
        Assert.InRange(settings.GetFuzzySearchAmount(), -1.25f, 1.25f);
        Assert.Equal(2, rng.GetSeedCount() - seeds);
    }
}
