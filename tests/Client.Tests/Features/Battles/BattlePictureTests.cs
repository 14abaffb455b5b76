using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class BattlePictureTests : IDisposable
{
    readonly AssetBench bench = new();

    public BattlePictureTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    public static TheoryData<BattlesMenu.BattleModes> All => [.. Enum.GetValues<BattlesMenu.BattleModes>().SkipLast(1)];

    [Theory]
    [MemberData(nameof(All))]
    public void EveryKindOfBattleHasAPicture(BattlesMenu.BattleModes mode)
    {
        foreach (var isSmall in new[] { false, true })
            Assert.True(bench.Engine.Assets.Exists<Sprite>(AssetAddressUtility.BattleTileBackground(mode, isSmall)),
                AssetAddressUtility.BattleTileBackground(mode, isSmall));
        Assert.NotNull(bench.Engine.Assets.Hold<Sprite>(AssetAddressUtility.BattleTileBackground(mode, small: false)));
        bench.Frames(3);
    }

    [Fact]
    public void EveryGoalHasAPicture()
    {
        foreach (var goal in Enum.GetValues<PuzzleGoal>().SkipLast(1))
            foreach (var hasFailed in new[] { false, true })
                Assert.True(bench.Engine.Assets.Exists<Sprite>(AssetAddressUtility.GetPuzzleGoalIcon(goal, hasFailed)), $"{goal}");
    }
}
