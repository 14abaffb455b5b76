using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class LoadoutTileTests(ServerContentFixture fixture)
{
    /// <summary>As they are in a narrow window, in a language of long words.</summary>
    [Fact]
    public void NumbersBesideLongWordsStayInOneLine()
    {
        using var bench = new PanelBench(fixture.Content);
        var tile = ActiveHeroCollectableMetroTileButton.Create("SA_MenuIcons[book]", "[SPELLS]", () => { });
        bench.Place(tile.Object.Sized(358, HubTile.WideHeight));
        tile.SetSpellData(bench.Member);
        tile.SetMessageDisplay(ActiveHeroCollectableMetroTileButton.MessageType.Upgrade);
        tile.CalloutText!.Text = "Kann besser werden";
        bench.Frames(3);
        Assert.Equal(tile.EquippedText!.Measure(null).Y, MathF.Ceiling(tile.EquippedText.TextSize.Y));
        Assert.True(tile.CalloutText.TextSize.Y < tile.EquippedText.TextSize.Y, "Only the words give way.");
    }
}
