using SearchOption = Ostrevan.AISettings.SearchOptionType;

namespace Ostrevan.Game.Tests.Simulation;

public class MoveChoiceTests
{
    /// <summary>The first draws are 0.417 and 0.400.</summary>
    [Theory]
    [InlineData(SearchOption.First, 0, 0, 5, 7)]
    [InlineData(SearchOption.Best, 0, 1, 5, 5, 3)]
    [InlineData(SearchOption.Best, 2, 0, 1, 2, 3)]
    [InlineData(SearchOption.FuzzySearch, 1, 3, 5, 6, 1)]
    [InlineData(SearchOption.CompletelyRandom, 1, 1, 5, 6, 1)]
    public void OnlyWhatIsLeftToChanceDraws(SearchOption option, int expected, int draws, params int[] weightings)
    {
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(1);
        var seeds = rng.GetSeedCount();
        var moves = Array.ConvertAll(weightings, weighting => new MatchAIAction(1, null) { Weighting = weighting });

        Assert.Same(moves[expected], Choose(moves));
        Assert.Equal(draws, rng.GetSeedCount() - seeds);
        Assert.Null(Choose([]));

        MatchAIAction? Choose(MatchAIAction[] moves) =>
            BaseAIAction.GetBestMoveFromList(moves, option, rng, MathUtility.TweenEaseType.None, 0, 0.1f);
    }

    /// <summary>Four gems that fill a spell, however many matches of three come after them.</summary>
    [Fact]
    public void AutomaticPlayMostlyMakesTheBestMatch()
    {
        const int Choices = 10_000;
        var settings = GameVariables.Read(ContentFiles.Read("GameData/GameVariables.json")).BattleAI.PlayerAISettings;
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(1);
        float[] weightings = [1, 0.875f, 0.875f, 0.875f, 0.8f, 0.8f, 0.7f, 0.7f, 0.7f, 0.7f];
        var moves = Array.ConvertAll(weightings, weighting => new MatchAIAction(1, null) { Weighting = weighting });
        var taken = Enumerable.Range(0, Choices).Select(_ => BaseAIAction.GetBestMoveFromList(
            moves, settings.SearchType, rng, settings.FuzzySearchEaseType, settings.FuzzySearchMinAmount, settings.FuzzySearchMaxAmount));
        Assert.InRange(taken.Count(move => move == moves[0]), 0.8 * Choices, Choices);
    }

    [Fact]
    public void DevelopersReadWhatThereWasToChooseFrom()
    {
        var lines = BaseAIAction.OutputActions([new MatchAIAction(1, null) { Weighting = 7 }, null]).Split('\n');
        Assert.Equal(("Found 2 Actions to use", 4, "END"), (lines[0], lines.Length, lines[^1]));
        Assert.Matches("^1\\. MatchAIAction .*Weighting: 7", lines[1]);
        Assert.StartsWith("2. null", lines[2], StringComparison.Ordinal);
        Assert.DoesNotContain('\n', BaseAIAction.OutputActions<MatchAIAction>([]));
    }
}
