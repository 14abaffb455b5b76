using Ostrevan.Client.Tests.Features.Hub.Menu;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class LevelUpBannerTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData]
    [InlineData(AssetAddressConstants.Menu_Season)]
    public void ANewLevelTellsOnlyOfWhatTheGameHas(params string[] later)
    {
        using var hub = new HubBench(fixture, later: later);
        var banner = LevelUpBanner.Create();
        hub.Menu.Object.Add(banner.Object);
        banner.Play(
            7,
            [.. new[] { AccountFlag.HuntsUnlocked, AccountFlag.SeasonsUnlocked }.Select(flag =>
                new ChangeBitArrayFlagAdd("AccountFlags", (int)flag))]);
        hub.Frames(2);
        Assert.Contains("[FEATURE_UNLOCKED_HUNTSUNLOCKED]".Localize(), banner.LevelUpLabel.Text);
        Assert.Equal(hub.Engine.Templates.Exists(AssetAddressConstants.Menu_Season),
            banner.LevelUpLabel.Text.Contains("[FEATURE_UNLOCKED_SEASONSUNLOCKED]".Localize()));
    }
}
