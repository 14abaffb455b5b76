using Tabletop;

namespace Ostrevan.Client.Tests.Server;

public sealed class ChooseItemTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task WhatIsLeftOpenIsChosenAndSeen()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        (GearType, ElementType, string)? confirmed = null;
        var menu = Open(game, new(
            5, (int)RarityType.Rare, 0, true, true, [GearType.Helm, GearType.Boots], false, [ElementType.Fire, ElementType.Dark], true,
            ["Guard", "Royal"]), (type, element, set) => confirmed = (type, element, set));
        Assert.Equal((0, false), (menu.ItemResultView.ItemCount, menu.ConfirmSelectionButton.IsInteractable));
        Assert.False(GetToggle(menu.ElementTypeGroup, 0).IsInteractable);
        // Chance decides, and a flame would promise fire.
        Assert.Equal(
            "SA_MenuIcons[dice]", menu.ElementTypeGroup.Object.GetComponentsInChildren<Image>().Select(image => image.Sprite?.Name)
                .Single(name => name?.StartsWith("SA_MenuIcons", StringComparison.Ordinal) == true));

        Press(menu.GearTypeGroup, 1);
        Assert.Equal("[NO_ITEMS_SELECTED]".Localize(), menu.ItemResultView.NoItemsText.Text);
        Press(menu.GearSetGroup, 0);
        Assert.Equal(
            [(GearType.Boots, "Guard", ElementType.Fire), (GearType.Boots, "Guard", ElementType.Dark)],
            menu.ItemResultView.Items.Select(item => (item.BaseItemData!.Type, item.BaseItemData.GearSet!, (ElementType)item.ItemElement)));
        Press(menu.GearSetGroup, 0);
        Assert.False(menu.ConfirmSelectionButton.IsInteractable);
        Press(menu.GearSetGroup, 1);
        menu.ConfirmSelectionButton.OnSubmit();
        Assert.Equal((GearType.Boots, ElementType.None, "Royal"), confirmed);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);

        void Press(ChooseCraftingAttributeGroup group, int index)
        {
            GetToggle(group, index).OnSubmit();
            game.Step(() => !menu.InputBlocked, "chosen");
        }
    }

    [Fact]
    public async Task WhoChoosesAgainSeesTheLastChoice()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        GearType[] types = [GearType.Chestpiece, GearType.Pants, GearType.Boots, GearType.Gloves, GearType.Shoulderplates, GearType.Helm];
        var menu = Open(
            game, new(5, (int)RarityType.Rare, 0, true, true, types, true, [ElementType.Fire, ElementType.Dark], false, ["Royal"]),
            (_, _, _) => { }, new() { GearType = GearType.Helm, Element = ElementType.Dark });
        var list = menu.GearTypeGroup.Scroller;
        var chosen = GetToggle(menu.GearTypeGroup, 5);
        Assert.True(chosen.IsOn && list.Position > 0);
        Assert.Equal(list.ScrollLength, list.Position, 1f);
    }

    [Fact]
    public async Task WhatCanBeChosenStandsOneBelowTheOther()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var menu = Open(game, new(
            5, (int)RarityType.Rare, 0, true, true, [GearType.Helm, GearType.Boots], true, [ElementType.Fire, ElementType.Dark], true,
            ["Guard", "Royal"]), (_, _, _) => { });
        Rect[] choices = [.. new[] { menu.GearTypeGroup, menu.ElementTypeGroup, menu.GearSetGroup }.Select(
            choice => choice.Rectangle!.GetWorldArea())];
        Assert.All(choices.Zip(choices.Skip(1)), pair => Assert.True(pair.First.Y >= pair.Second.Top, $"{pair}"));
        Assert.All(choices, choice => Assert.Equal(choices[0].Width, choice.Width, 1f));
    }

    [Fact]
    public async Task WhatMayComeExplainsItselfWhenItIsPressed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var menu = Open(
            game, new(5, (int)RarityType.Rare, 0, true, true, [GearType.Helm, GearType.Boots], false, [ElementType.Fire], false, ["Royal"]),
            (_, _, _) => { }, new() { GearType = GearType.Boots });
        var list = menu.ItemResultView;
        game.Step(() => list.Scroller.ActiveCells.Count > 0, "what may come");
        ((VaultCollectableCellView)list.Scroller.GetCellAt(0)!).CollectableButton.Object.GetComponent<Button>()!.Click();
        var help = game.WaitForMenu<TooltipMenu>(MenuSystem.LayerType.Popup);
        var name = list.Items[0].BaseItemData!.Name().Localize();
        Assert.Contains(help.Object.GetComponentsInChildren<Label>(), label => label.Text == name);
        Assert.Empty(game.Errors);
    }

    static ChooseItemMenu Open(PlayedGame game, ChangeItemObjectAddWithChoice change, Action<GearType, ElementType, string> onConfirm,
        ChangeItemObjectAddWithChoice.ChangeChoice? choice = null)
    {
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_ChooseItem,
            new ChooseItemMenu.InitData("", "", onConfirm, change, choice));
        var menu = game.WaitForMenu<ChooseItemMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => menu.GearTypeGroup.Scroller.ActiveCells.Count > 0, "choices");
        return menu;
    }

    static VyrnToggle GetToggle(ChooseCraftingAttributeGroup group, int index) =>
        ((ChooseCraftingAttributeToggle)group.Scroller.GetCellAt(index)!).Toggle;
}
