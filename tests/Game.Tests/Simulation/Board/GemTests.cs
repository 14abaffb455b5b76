namespace Ostrevan.Game.Tests.Simulation;

public class GemTests
{
    [Theory]
    [InlineData(GemColor.Red, 2, 0, TargetGemType.AnyGem, true)]
    [InlineData(GemColor.Red, 2, 0, TargetGemType.AllButRed, false)]
    [InlineData(GemColor.Red, 2, 0, TargetGemType.AllBigGems, false)]
    [InlineData(GemColor.Red, 2, 1, TargetGemType.AllBigGems, true)]
    [InlineData(GemColor.Red, 2, 1, TargetGemType.AllSmallGems, false)]
    [InlineData(GemColor.Red, 100, 0, TargetGemType.AnyGem, true)]
    [InlineData(GemColor.Red, 100, 0, TargetGemType.AnyGemExcludingUltimate, false)]
    [InlineData(GemColor.None, -1, 0, TargetGemType.AnyGem, false)]
    [InlineData(GemColor.None, -1, 0, TargetGemType.AnyGemIncludingUncolored, true)]
    [InlineData(GemColor.None, -1, 0, TargetGemType.NotBlue, true)]
    [InlineData(GemColor.Blue, 0, 0, TargetGemType.NotBlue, false)]
    [InlineData(GemColor.Red, 2, 0, TargetGemType.NotBlue, true)]
    [InlineData(GemColor.Red, 2, 3, TargetGemType.NotBlue, true)]
    public void FiltersChooseGems(GemColor color, int type, int level, TargetGemType filter, bool expected)
    {
        var gem = new PuzzleGemData(color, type, level, 0, 0, 0, 1);

        Assert.Equal(expected, gem.CanTarget(filter));

        gem.IsLockedForMatch = true;
        Assert.Equal(expected && filter == TargetGemType.NotBlue, gem.CanTarget(filter));
        Assert.Equal(expected, gem.CanTarget(filter | TargetGemType.LockedGems));
    }
}
