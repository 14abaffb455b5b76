using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class QuestPassLevelTests(ServerContentFixture fixture) : IDisposable
{
    const int Current = 3;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    /// <summary>The best pass gives everything twice, also what was collected before it was bought.</summary>
    [Theory]
    [InlineData(BattlePassType.Free, 3, false, 0, "[READY!]", false)]
    [InlineData(BattlePassType.Free, 3, false, 1, "[COLLECTED]", false)]
    [InlineData(BattlePassType.Free, 3, true, 0, "[LOCKED]", false)]
    [InlineData(BattlePassType.Free, 4, false, 0, "[LOCKED]", false)]
    [InlineData(BattlePassType.PremiumPlus, 3, true, 0, "[READY!]", true)]
    [InlineData(BattlePassType.PremiumPlus, 3, true, 1, "[READY!+]", false)]
    [InlineData(BattlePassType.PremiumPlus, 3, false, 2, "[COLLECTED]", true)]
    public void APressCollectsWhatIsReadyAndExplainsAllElse(
        BattlePassType type, int level, bool isPremium, int timesCollected, string state, bool isTwofold)
    {
        var pass = (BattlePassResource)WrappedResource.Create(new Resource(ResourceCache.TypeHash["BattlePass"]))!;
        Set("BattlePassType", (int)type);
        Set("Horns", Current * GameVariables.Inst.HornsPerBattlePassLevel);
        foreach (var times in (string[])["0", "Doubled0"])
            if (timesCollected-- > 0) Set((isPremium ? "CollectedFlagsPremium" : "CollectedFlags") + times, 1 << level - 1);
        var collected = new List<(int, bool)>();
        var row = QuestPassRewardGroupDisplay.Template.Instantiate(bench.Primary.Transform);
        row.Rectangle!.Stretch();
        row.Initialise((at, isOnPremiumTrack) => collected.Add((at, isOnPremiumTrack)));
        row.SetData(level, pass, new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Gem", 5));
        bench.Frames(2);

        var tile = (isPremium ? row.PremiumReward : row.FreeReward).Tile;
        Assert.Equal((state, isTwofold), (tile.SubTitleText!.Text, tile.TitleText!.Text.Contains("x2", StringComparison.Ordinal)));
        foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
            Pointer.Post(bench.Engine, kind, Pointer.PlaceOf(tile.Button!));
        bench.Frames(12);
        var isReady = state.StartsWith("[READY", StringComparison.Ordinal);
        Assert.Equal(isReady ? [(level, isPremium)] : [], collected);
        Assert.Equal(isReady, MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenus.Count == 0);

        void Set(string value, int amount) => pass.CreateIntField(ResourceCache.TypeHash[value], amount);
    }
}
