using Ostrevan.Client.Tests.Features.Events;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Help;

public sealed class BookTests(ServerContentFixture fixture)
{
    /// <summary>Spells have a book of their own.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_Dungeon)]
    [InlineData(AssetAddressConstants.Menu_Season)]
    [InlineData(AssetAddressConstants.Menu_TourneySummary)]
    [InlineData(AssetAddressConstants.Menu_VersusPlayer)]
    public void TheBookThatExplainsLeadsToNoSpells(string address)
    {
        using var bench = new ListBench(fixture, address, _ => []);
        bench.Frames(30);
        foreach (var button in Selectable.All.OfType<Button>().Where(HasBook).ToArray()) button.Click();
        bench.Frames(60);
        Assert.DoesNotContain(MenuSystem.All, static system => system.CurrentMenu is InventoryMenu);
    }

    static bool HasBook(Button button) => button.Object.GetComponentsInChildren<Image>()
        .Any(static image => image.Sprite?.Name.EndsWith("SA_MenuIcons[book]", StringComparison.Ordinal) == true);
}
