using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class EquipSlotPickerTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ANewSpellTakesTheChosenPlace()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var news = member.NormalSpells[^1].ResourceId;
        var answer = (0L, -1);
        var first = member.GetActiveHero()!.ActiveLoadout!.Spell0;
        Get(LayerType.Primary)!.BeginPushChildMenu(
            AssetAddressConstants.Menu_SpellSlotPickerMenu,
            new EquipSlotPickerMenu.InitData(news, [first, first], (id, slot) => answer = (id, slot)));
        var menu = game.WaitForMenu<EquipSlotPickerMenu>(LayerType.Primary);
        menu.ButtonConfirmSelection();
        Assert.False(menu.NewItemButton.CollectableButton!.Interactable);
        Assert.Equal([true, true, false, false], menu.EquipSlotButtons.Select(cell => cell.CollectableButton!.Interactable));

        menu.EquipSlotButtons[1].CollectableButton!.Button!.OnSubmit();
        menu.ConfirmButton.Button!.OnSubmit();
        game.Step(() => !menu.Exists(), "the hub again");
        Assert.Equal((news, 1), answer);
        Assert.Empty(game.Errors);
    }
}
