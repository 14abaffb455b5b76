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

    /// <summary>Another hero has brought them further. Nobody should keep one for a level that it doesn't have here.</summary>
    [Fact]
    public async Task SpellsAheadOfTheHeroAreComparedAtTheHerosLevel()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var hero = member.GetActiveHero()!;
        var (worn, news) = (hero.ActiveLoadout!.Spell0, member.NormalSpells[^1].ResourceId);
        var ahead = new ChangeIntSet("Level", hero.Level + 9);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(worn, ahead), new ChangeNavigate(news, ahead)));
        Get(LayerType.Primary)!.BeginPushChildMenu(
            AssetAddressConstants.Menu_SpellSlotPickerMenu, new EquipSlotPickerMenu.InitData(news, [worn], null));
        var menu = game.WaitForMenu<EquipSlotPickerMenu>(LayerType.Primary);
        var level = "[LV_N]".Localize(TextUtility.GetLevelSync(hero.Level, hero.Level + 9));
        Assert.All([menu.NewItemButton, menu.EquipSlotButtons[0]], cell => Assert.Equal(level, cell.CollectableButton!.Level!.Text));
    }
}
