using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

public sealed class BuildingPanelTests(ServerContentFixture fixture)
{
    const long Spare = 900;

    static readonly (int Level, int Rarity)[] states = [(1, 0), (5, 1), (15, 1), (25, 2), (40, 4), (50, 5)];

    /// <summary>As they are, and beside what they were.</summary>
    [Fact]
    public async Task EveryPanelTellsInWordsWhatItsFollowerDoesAtEveryAge()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        var menu = game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary);
        var faults = new List<string>();
        foreach (var role in FollowerWork.Roles)
        {
            var panel = OpenPanel(game, menu, role);
            var before = (BuildingResource?)null;
            var told = "";
            foreach (var (level, rarity) in states)
            {
                var building = BuildingResource.CreateTargetResourceState(member, role, level, rarity);
                panel.Initialise(menu, building, before);
                if (panel.Details.Text.Contains('[') || panel.Details.Text == "") faults.Add($"{role} {level}: {panel.Details.Text}");
                if (panel.Details.Text == told && role != "Seneschal") faults.Add($"{role} {level} seems to be no better than before");
                if (before != null && role != "Seneschal" && !Regex.IsMatch(panel.Details.Text, @"\((<[^>]*>)*\+"))
                    faults.Add($"{role} {level} doesn't say by how much: {panel.Details.Text}");
                if (Regex.IsMatch(panel.Details.Text, @"\)(<[^>]*>)*%"))
                    faults.Add($"{role} {level} tells the change before the percent sign: {panel.Details.Text}");
                (before, told) = (building, panel.Details.Text);
            }
            panel.Object.Destroy();
        }
        Assert.Equal([], faults);
        Assert.Empty(game.Errors);
    }

    static BuildingPanel OpenPanel(PlayedGame game, VyrnMenu menu, string role) =>
        game.Engine.Assets.Hold<Template>(AssetAddressUtility.BuildingPanelPrefab(role))!.Instantiate(menu.Transform)
            .GetComponent<BuildingPanel>()!;

    /// <summary>It is that of the relic in the player's purse.</summary>
    [Fact]
    public async Task WordsAndPicturesOfATradeAgreeOnTheColour()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var menu = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var panel = (BuildingSeneschal)OpenPanel(game, menu, "Seneschal");
        foreach (var (index, relic) in new[] { "Relic0", "Relic1", "Relic2", "Relic3_01", "Relic3_25" }.Index())
        {
            var level = GameVariables.Inst.SeneschalRecipeLevelRequirements[index].Level;
            panel.Initialise(menu, BuildingResource.CreateTargetResourceState(member, "Seneschal", level, 0));
            var color = RewardUtility.GetResourceRarityColorIndex(ResourceCache.TypeHash[relic]);
            Assert.Equal(color, panel.Scroller.Items[index].Rarity);
            Assert.Contains(BuildingTexts.GetHexColor(color), panel.Details.Text);
        }
    }

    /// <summary>The hero may have reached that number long ago.</summary>
    [Theory]
    [InlineData("Seneschal")]
    [InlineData("Armorer")]
    [InlineData("Fae")]
    public async Task WhatAHouseWillDoWaitsForTheHousesLevel(string role)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        var menu = game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary);
        var panel = (BuildingSelectableEntries)OpenPanel(game, menu, role);
        panel.Initialise(menu, BuildingResource.CreateTargetResourceState(member, role, 1, 0));
        var reasons = panel.Scroller.Items.Select(entry => entry.Lock).Where(text => text != "").ToArray();
        Assert.NotEmpty(reasons);
        Assert.All(reasons, reason => Assert.DoesNotMatch($"^{"[UNLOCKS_AT_LEVEL_N]".Localize(@"\d+")}$", reason));
    }

    /// <summary>Whoever has some, and has filtered it out, is told of the filter.</summary>
    [Theory]
    [InlineData(ElementType.None, "[NO_GEAR_WITH_ELEMENT]")]
    [InlineData(ElementType.Fire, "[NO_COLLECTABLES_GEAR]")]
    public async Task WhoHasNoGearWithAnElementReadsSoWhereItIsChanged(ElementType element, string told)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var list = EnterForge(game, recipe: 5, new ChangeIntSet("Element", (int)element)).Menu.InventoryList;
        game.Step(() => list.VaultFilter != null && !list.SettingData, "the smith's list");
        list.VaultFilter!.SetElementActive(ElementType.Fire, active: false);
        list.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: false);
        game.Step(() => list.NoCollectables!.ActiveInHierarchy, "an empty list");
        Assert.Equal(told.Localize(), list.NoCollectablesText!.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>The old piece stays as it is until the player has seen the new one and taken it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatIsDrawnAnewIsKeptOnlyByWhoWantsIt(bool takesNew)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 5);
        var member = game.Client.Member!;
        Assert.False(reforge.DoCraftButton.IsInteractable());
        reforge.Select(member.GetItem(sword));
        Assert.True(reforge.DoCraftButton.IsInteractable());
        Assert.Equal(
            [ElementType.Ice, ElementType.Poison, ElementType.Light, ElementType.Dark],
            reforge.Outlook.ElementReforgePotentialElements.Select(picture => Enum.GetValues<ElementType>().First(
                element => picture.IsSetAddress(AssetAddressUtility.MasteryIcon((int)element)))));
        reforge.DoCraftButton.Button!.Click();
        // Asked once, with the price.
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Contains(RewardUtility.GetDisplayResourceCosts(reforge.ResourceCost), question.Message.Text);
        question.OnButtonConfirm();
        var choice = game.WaitForMenu<ReforgeConfirmationMenu>(MenuSystem.LayerType.Popup);
        // Only one of them is worn, and says so.
        var (now, then) = (AreaOf(choice.CurrentProgressPanel), AreaOf(choice.ReforgedProgressPanel));
        Assert.Equal((now.Top, now.Height), (then.Top, then.Height));
        Assert.Equal((int)ElementType.Fire, member.GetItem(sword)!.Element);
        var drawn = choice.ReforgedProgressPanel.CollectableProgress!.ElementIndex;
        Assert.NotEqual((int)ElementType.Fire, drawn);
        choice.SendBackButtonEvent();
        choice.Answer(takesNew);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && game.Shell.SyncCount == 0, "answer");
        Assert.Equal(takesNew ? drawn : (int)ElementType.Fire, member.GetItem(sword)!.Element);
        Assert.Empty(game.Errors);

        static Rect AreaOf(PanelCollectableData panel) => panel.Rectangle!.GetWorldArea();
    }

    /// <summary>It was paid for, and the town asks once.</summary>
    [Fact]
    public async Task WhoLeavesBeforeChoosingIsAskedOnTheNextVisit()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 5);
        reforge.Select(game.Client.Member!.GetItem(sword));
        reforge.DoCraftButton.Button!.Click();
        AgreeUntil(game, () => game.Client.Member!.GetItem(sword)!.GetDrawnElement() >= 0, "draw");
        game.RestartClient();
        var drawn = game.EnterHub().GetItem(sword)!.GetDrawnElement();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.WaitForMenu<ReforgeConfirmationMenu>(MenuSystem.LayerType.Popup).Answer(takesNew: true);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && game.Shell.SyncCount == 0, "answer");
        Assert.Equal((drawn, -1), (game.Client.Member!.GetItem(sword)!.Element, game.Client.Member!.GetItem(sword)!.GetDrawnElement()));

        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowBuilding, "Weaponsmith");
        game.WaitForMenu<BuildingMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary);
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>A link leads to the smith without the town's question.</summary>
    [Fact]
    public async Task WhatWaitsIsChosenBeforeTheNextDraw()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 5, new ChangeIntSet("DrawnElement", (int)ElementType.Ice + 1));
        reforge.Select(game.Client.Member!.GetItem(sword));
        reforge.DoCraftButton.Button!.Click();
        var choice = game.WaitForMenu<ReforgeConfirmationMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal((int)ElementType.Ice, choice.ReforgedProgressPanel.CollectableProgress!.ElementIndex);
    }

    /// <summary>Another attribute comes, but as much of it as there was.</summary>
    [Fact]
    public async Task WhatMayBeDrawnIsToldBefore()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 4,
            new ChangeIntSet("CurrentRarity", (int)RarityType.Epic), new ChangeStringSet("Attribute0", "Vitality"),
            new ChangeStringSet("Attribute1", "Armor"));
        Assert.DoesNotContain(reforge.Outlook.CurrentAttributesGroup, icon => icon.Object.ActiveInHierarchy);
        reforge.Select(game.Client.Member!.GetItem(sword));
        Assert.Equal(["Rosy Cheeks +1", "Plates +1"], Tell(reforge.Outlook.CurrentAttributesGroup));
        Assert.Equal(["Surprise +1", "Surprise +1"], Tell(reforge.Outlook.NewAttributesGroup));
        Assert.Empty(game.Errors);

    }

    static string[] Tell(IEnumerable<AttributeIcon> icons) =>
        [.. icons.Where(icon => icon.Object.ActiveInHierarchy).Select(icon => icon.Label!.Text)];

    [Fact]
    public async Task WhoIsBehindTheirGearChoosesBetweenWhatTheyHaveOfIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 4,
            new ChangeIntSet("Level", 40), new ChangeIntSet("CurrentRarity", (int)RarityType.Rare),
            new ChangeStringSet("Attribute0", "Vitality"), new ChangeStringSet(ResourceCache.DrawnAttributeIndex(0), "Armor"));
        reforge.Select(game.Client.Member!.GetItem(sword));
        var told = Assert.Single(Tell(reforge.Outlook.CurrentAttributesGroup));
        reforge.DoCraftButton.Button!.Click();
        var choice = game.WaitForMenu<ReforgeConfirmationMenu>(MenuSystem.LayerType.Popup);
        Assert.Contains(told, Tell(choice.CurrentProgressPanel.Object.GetComponentsInChildren<AttributeIcon>()));
        Assert.Contains(
            told.Replace("Rosy Cheeks", "Plates"), Tell(choice.ReforgedProgressPanel.Object.GetComponentsInChildren<AttributeIcon>()));
    }

    /// <summary>The smith would refuse it, after the player has agreed to everything.</summary>
    [Fact]
    public async Task WhatIsTooPlainForNewAttributesCannotBeFilteredIn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, plain) = EnterForge(game, recipe: 4, new ChangeIntSet("CurrentRarity", (int)RarityType.Rare));
        var list = reforge.InventoryList;
        game.Step(() => list is { SettingData: false, VaultFilter: not null }, "pieces");
        list.FilterOptionsToggle!.OnSubmit();
        var filter = game.WaitForMenu<VaultFilterMenu>(MenuSystem.LayerType.Primary);
        filter.RarityToggles[(int)RarityType.Rare].OnSubmit();
        filter.RarityToggles[(int)RarityType.Epic].OnSubmit();
        Assert.Equal((false, false), (list.VaultFilter!.IsRarityActive(RarityType.Rare), list.VaultFilter.IsRarityActive(RarityType.Epic)));
        // With none chosen all are shown that he takes.
        list.VaultFilter.RarityFilter = 0;
        Assert.False(list.VaultFilter.Accepts(game.Client.Member!.GetItem(plain)!));
    }

    [Fact]
    public async Task OnlyTheWornPieceIsSaidToBeWorn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ResourceChange[] virtues = [new ChangeIntSet("CurrentRarity", (int)RarityType.Epic), new ChangeStringSet("Attribute0", "Vitality")];
        var (reforge, worn) = EnterForge(game, recipe: 4, virtues);
        var member = game.Client.Member!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd(
            "Item", [new ChangeIntSet("ItemId", member.GetItem(worn)!.ItemId), .. virtues]) { ResourceId = Spare }));
        Assert.Contains("You are wearing it.", Explain(worn));
        // It has as much of it as the one that it would replace.
        Assert.Contains("With this piece: 15 (<", Explain(Spare));

        string Explain(long item)
        {
            reforge.Select(member.GetItem(item));
            reforge.Outlook.CurrentAttributesGroup[0].Button!.Click();
            var tooltip = game.WaitForMenu<AttributeTooltipMenu>(MenuSystem.LayerType.Popup);
            tooltip.CloseMenu();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "end of the tooltip");
            return tooltip.ToolTipPanel.Description!.Text;
        }
    }

    /// <summary>Nobody pays for the element that the piece has by now.</summary>
    [Fact]
    public async Task AnElementIsChosenAnewEachTime()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (reforge, sword) = EnterForge(game, recipe: 6);
        var member = game.Client.Member!;
        reforge.Select(member.GetItem(sword));
        reforge.SelectGearOption.CollectableButton.Button!.Click();
        game.WaitForMenu<CollectableDetailsMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.Step(() => reforge is { InputBlocked: false } && reforge.IsOwnersActiveMenu(), "way back from the details");
        reforge.ElementSelectionButtons[(int)ElementType.Ice].IsOn = true;
        Assert.True(reforge.DoCraftButton.IsInteractable());
        reforge.DoCraftButton.Button!.Click();
        AgreeUntil(game, () => member.GetItem(sword)!.Element == (int)ElementType.Ice && !reforge.InputBlocked, "ice");
        var owner = reforge.Owner!.Object;
        game.Step(() => owner.GetComponentsInChildren<CollectableUpgradeEffect>().Any(), "celebration");
        Assert.Equal(
            LocalizationUtility.Element((int)ElementType.Ice).Localize(),
            owner.GetComponentsInChildren<CollectableUpgradeEffect>().Single().Title.Text);
        Assert.Equal((sword, -1), (reforge.SelectedCollectableId, reforge.SelectedElementIndex));
        Assert.False(reforge.DoCraftButton.IsInteractable());
        Assert.Empty(game.Errors);
    }

    /// <summary>The rules know more sets than there are pieces of, and elements that plain pieces never have.</summary>
    [Fact]
    public async Task SmithsOfferSetsThatExist()
    {
        string[] smiths = ["Armorer", "Artisan", "Weaponsmith"];
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
            [new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Followers),
            .. smiths.Select(smith => new ChangeObjectAdd(smith, [new ChangeIntSet("Level", 50), new ChangeIntSet("CurrentRarity", 5)]))]);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowBuilding, smiths[0]);
        foreach (var smith in smiths)
        {
            game.WaitForMenu<BuildingMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowCrafting, (smith, 2));
            var crafting = game.WaitForMenu<BuildingMenuCrafting>(MenuSystem.LayerType.Primary);
            crafting.ButtonOpenCraftSelectionMenu();
            var choice = game.WaitForMenu<ChooseItemMenu>(MenuSystem.LayerType.Popup);
            var sets = choice.ItemChoiceChange.PossibleGearSets!;
            Assert.Equal([false, false, true], GetMarks(crafting));
            Assert.False(crafting.DoCraftButton.IsInteractable(), smith);
            Assert.Equal(sets.Length, choice.GearSetGroup.AttributeCount);
            Assert.True(sets.Length > 1, smith);
            Assert.DoesNotContain(sets, set => LocalizationCodesUtility.GetGearSetName(set).Localize().StartsWith('['));
            Assert.DoesNotContain(sets, set => choice.ItemChoiceChange.FindItems(new() { GearSet = set }, Utc.GetDate()) is []);
            game.Step(() => choice.GearSetGroup.Scroller.ActiveCells.Count > 0, "sets");
            ((ChooseCraftingAttributeToggle)choice.GearSetGroup.Scroller.GetCellAt(0)!).Toggle.OnSubmit();
            Assert.Distinct(choice.ItemResultView.Items.Select(item => item.ItemId));
            choice.ConfirmSelection();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "smith again");
            Assert.Equal([false, false, false], GetMarks(crafting));
            Assert.True(crafting.DoCraftButton.IsInteractable(), smith);
            Assert.True(crafting.SetSelectionButton.ResultIcon.MainIcon!.IsSetAddress(AssetAddressUtility.GearSetIcon(sets[0])));
            crafting.SendBackButtonEvent();
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Before anybody pays for it.</summary>
    [Fact]
    public async Task SmithsShowWhatTheyMakeAtItsOwnLevel()
    {
        const int level = 4;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Followers), new ChangeIntSet("Coin", 10_000),
            new ChangeIntSet("Ore", 10_000), new ChangeObjectAdd("Armorer", [new ChangeIntSet("Level", level)]));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowCrafting, ("Armorer", 0));
        var crafting = game.WaitForMenu<BuildingMenuCrafting>(MenuSystem.LayerType.Primary);
        Assert.All(crafting.ItemResultView.Items, item => Assert.Equal(level, item.Level));
        var owned = member.Items.Select(item => item.ResourceId).ToHashSet();
        var gamepad = new DevicePlayer(game, InputType.Controller);
        gamepad.Wake();
        Assert.Equal(crafting.DoCraftButton.Button, gamepad.Current);
        gamepad.Use();
        game.Step(() => member.Items.Count > owned.Count, "a piece of armour");
        Assert.Equal(level, member.Items.Single(item => !owned.Contains(item.ResourceId)).Level);
    }

    /// <summary>What is still to be chosen.</summary>
    static bool[] GetMarks(BuildingMenuCrafting menu) =>
    [
        .. new[] { menu.SlotSelectionButton, menu.ElementSelectionButton, menu.SetSelectionButton }
            .Select(button => button.NotificationIcon!.Object.ActiveSelf),
    ];

    /// <summary>With a sword of fire, and all that it takes to change it.</summary>
    static (BuildingMenuReforge Menu, long Sword) EnterForge(PlayedGame game, int recipe, params ResourceChange[] virtues)
    {
        var sword = game.EnterHub().Items.First(item => DataManager<ItemData>.Get(item.ItemId)!.Type == GearType.Weapon).ResourceId;
        game.ReturnWith(
            new ChangeNavigate(sword, [new ChangeIntSet("Element", (int)ElementType.Fire), .. virtues]), new ChangeIntSet("Gem", 5000),
            new ChangeIntSet("Ore", 5000), new ChangeIntSet("Crystal_Weaponsmith", 2),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Followers),
            new ChangeObjectAdd("Weaponsmith", [new ChangeIntSet("Level", 50), new ChangeIntSet("CurrentRarity", 5)]));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowBuilding, "Weaponsmith");
        game.WaitForMenu<BuildingMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowCrafting, ("Weaponsmith", recipe));
        return (game.WaitForMenu<BuildingMenuReforge>(MenuSystem.LayerType.Primary), sword);
    }

    /// <summary>To the price first, and then to the question.</summary>
    static void AgreeUntil(PlayedGame game, Func<bool> isDone, string what) => game.Step(() =>
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question)
            question.OnButtonConfirm();
        return isDone();
    }, what);
}
