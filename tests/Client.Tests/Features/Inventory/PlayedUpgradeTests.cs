using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Inventory;

/// <summary>Compares, equips and improves by pressing buttons, with the server's answers.</summary>
public sealed class PlayedUpgradeTests(ServerContentFixture fixture)
{
    const long Spare = 77_001, Ultimate = 77_002;
    const int HeroLevel = 5;

    static readonly string[] purses = ["Coin", "ShardWeapon", "ShardArmor", "ShardSpell", "ShardMinion", "Rune0",
        "Rune1", "Scroll0", "Scroll1"];

    [Fact]
    public async Task WhatIsImprovedIsSeenAtOnceWhereItWasComparedAndThenPutOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        hub.SendMenuControllerEvent("ShowItemDetails", member.GetItem(Spare)!.CreateLoadoutProgress(member.GetActiveHero()!.Level));
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        Assert.Equal((true, Spare), (compare.EquippedPanel.IsShowing, compare.SelectedCollectable!.ResourceId));

        Press(compare.SelectedPanel.ButtonUpgrade!);
        var upgrade = game.WaitForMenu<AnchorItemUpgradeMenu>(LayerType.Primary);
        var coins = member.Coin;
        upgrade.DetailsPanel.IncrementUpgradeOptionSelected(1);
        game.Step(() => upgrade.Panel.UpgradeTargetCollectableProgress!.ActualLevel == 3, "second step");
        Press(upgrade.Panel.ButtonAction);

        Assert.Same(compare, game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary));
        game.Step(() => compare.SelectedPanel.CollectableProgress!.ActualLevel == 3, "refreshed panel");
        Assert.Equal((3, coins - 24 - 36), (member.GetItem(Spare)!.Level, member.Coin));

        Press(compare.SelectedPanel.ButtonEquip!);
        game.Step(() => !compare.Exists(), "the hub again");
        Assert.Equal(Spare, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon));
        game.Step(() => Get(LayerType.Notification)!.HasMenuOfType<EquippedCalloutMenu>(), "callout");
        game.Step(() => !Get(LayerType.Notification)!.HasMenuOfType<EquippedCalloutMenu>(), "no callout");
        Assert.Empty(game.Errors);
    }

    /// <summary>The list beside it still shows the same kind, and is not filled anew.</summary>
    [Fact]
    public async Task WhatWasBetterThanAPieceLosesItsSignWhenThatIsImproved()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        Apply(game, member, _ => new ChangeNavigate(Spare, new ChangeIntSet("Level", 2)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button.OnSubmit();
        var inventory = game.WaitForMenu<InventoryMenu>(LayerType.Primary);
        var list = inventory.VaultList;
        game.Step(() => list is { Initialised: true, SettingData: false }, "the list");
        inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!.Button!.OnSubmit();
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        game.Step(() => !list.SettingData && !compare.InputBlocked && IsBetter(), "the sign");

        Press(compare.EquippedPanel.ButtonUpgrade!);
        var upgrade = game.WaitForMenu<AnchorItemUpgradeMenu>(LayerType.Primary);
        for (var level = 3; level <= 4; level++)
        {
            upgrade.DetailsPanel.IncrementUpgradeOptionSelected(1);
            game.Step(() => upgrade.Panel.UpgradeTargetCollectableProgress!.ActualLevel == level, $"level {level}");
        }
        Press(upgrade.Panel.ButtonAction);
        Assert.Same(compare, game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary));
        game.Step(() => compare.EquippedPanel.CollectableProgress!.ActualLevel == 4, "refreshed panel");
        game.Step(() => !IsBetter(), "no sign");
        Assert.Empty(game.Errors);

        bool IsBetter() =>
            list.GetActiveCollectableCellView(Spare)?.CollectableButton.ImprovementIconFlag!.ActiveSelf == true;
    }

    /// <summary>The places where it can be had have ways to the gear, too.</summary>
    [Fact]
    public async Task WhoeverLooksForWhatAPieceLacksCanImproveItOnTheWay()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHubAsSample();
        Give(game, member);
        new AttentivePlayer(game).GoHome();
        game.WaitForMenu<AnchorBase>(LayerType.Primary).ButtonOpenInventoryGear();
        var first = Improve();
        BeginPushChildMenu(LayerType.Popup, AssetAddressConstants.Menu_MaterialFinder, new MaterialFinderMenu.InitData("Coin"));
        game.WaitForMenu<MaterialFinderMenu>(LayerType.Popup).Entries[2].Button.OnSubmit();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary);
        BeginOpenMenu(LayerType.Primary, AssetAddressConstants.Menu_Skirmish);
        game.WaitForMenu<SkirmishMenu>(LayerType.Primary).ButtonOpenInventoryGear();
        var second = Improve();
        Assert.NotSame(first, second);
        Press(second.Panel.ButtonAction);
        game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        // The way back doesn't lead through a step that has been taken.
        Get(LayerType.Primary)!.BeginPopToMenu(first);
        game.Step(() => !first.Exists(), "the way back");
        var panel = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel;
        game.Step(() => panel.CollectableProgress!.ActualLevel == member.GetItem(Spare)!.Level, "the piece as it is now");
        Assert.Empty(game.Errors);

        AnchorItemUpgradeMenu Improve()
        {
            game.WaitForMenu<InventoryMenu>(LayerType.Primary).Send(
                CollectableKind.Item.Messages.ShowDetails, member.GetItem(Spare)!.CreateLoadoutProgress(member.GetActiveHero()!.Level));
            Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonUpgrade!);
            return game.WaitForMenu<AnchorItemUpgradeMenu>(LayerType.Primary);
        }
    }

    /// <summary>Whoever presses nothing but what is green.</summary>
    [Fact]
    public async Task WhoHasLostImprovesWhatTheyKnowAndGoesOn()
    {
        const int troll = 400002;
        await using var game = await PlayedGame.StartAsync(fixture);
        ReturnWithShards(game);
        new BattleOnScreen(game).ComeBackTo(DataManager<BattleData>.Get(troll)!, level: 1, SampleHeroes.Create(1, HeroLevel));
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: false);
        var wayOn = ImproveSpells<DefeatMenu>(game);
        Assert.Equal("[CONTINUE]".Localize(), wayOn.Object.GetComponentInChildren<Label>()!.Text);
    }

    [Fact]
    public async Task WhoComesToAHardBattleImprovesWhatTheyKnowFirst()
    {
        const int troll = 400002, siege = 400035;
        await using var game = await PlayedGame.StartAsync(fixture);
        ReturnWithShards(game);
        var menu = Prepare(game, troll);
        Assert.True(menu.StartBattleButton.IsCallToAction());
        menu.CloseMenu();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);

        menu = Prepare(game, siege);
        Assert.Same(menu.StartBattleButton, ImproveSpells<PrebattleMenu>(game));
    }

    static PrebattleMenu Prepare(PlayedGame game, int battle)
    {
        Get(LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_Prebattle_BattleDetails, new PrebattleMenu.InitData(
            new BattleDataDisplayData(
                game.Client.Member!.GetActiveHero()!, DataManager<BattleData>.Get(battle)!, difficulty: -1, "Story", [], null),
            () => { }, null));
        return game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
    }

    /// <summary>Their spells have never been improved.</summary>
    static void ReturnWithShards(PlayedGame game)
    {
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        game.ReturnWith(
        [
            .. Lessons.AllBut(), new ChangeNavigate(hero, new ChangeIntSet("Level", HeroLevel)),
            new ChangeIntSet("HighestHeroLevel", HeroLevel), new ChangeIntSet("Coin", 10_000), new ChangeIntSet("ShardSpell", 1000),
        ]);
        game.WaitForHub();
    }

    /// <returns>What is green after that.</returns>
    static Button ImproveSpells<TMenu>(PlayedGame game) where TMenu : VyrnMenu
    {
        var member = game.Client.Member!;
        var spells = member.GetActiveHero()!.ActiveLoadout!.GetSpellLoadout(includeUltimate: false).Select(member.GetSpell)
            .OfType<SpellResource>().ToArray();
        Assert.All(spells, spell => Assert.Equal(1, spell.Level));
        foreach (var _ in spells)
        {
            FindGreen().OnSubmit();
            var upgrade = game.WaitForMenu<AnchorSpellUpgradeMenu>(LayerType.Primary);
            Press(upgrade.Panel.ButtonAction);
            game.Step(() => !upgrade.Exists(), "the way back");
        }
        Assert.All(spells, spell => Assert.Equal(HeroLevel, spell.Level));
        Assert.Empty(game.Errors);
        return FindGreen();

        Button FindGreen()
        {
            var menu = game.WaitForMenu<TMenu>(LayerType.Primary);
            Button[] green = [];
            game.Step(() => (green = [.. menu.Object.GetComponentsInChildren<Button>().Where(button =>
                button.IsCallToAction() && game.Engine.Navigator.CanGoTo(button))]).Length > 0, "something green");
            // Keys and gamepad begin there, too.
            Assert.Equal(menu.InitialSelection, Assert.Single(green).Rectangle);
            return green[0];
        }
    }

    [Fact]
    public async Task ASpellThatIsTakenApartFallsToDustAndItsMenuGoesWithIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        var spell = member.GetActiveHero()!.ActiveLoadout!.GetSpellAtEquipSlotIndex(0);
        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent("ShowSpellMenu", (spell, 0));
        var details = game.WaitForMenu<AnchorSpellDetailsMenu>(LayerType.Primary);
        details.SalvageButton.OnSubmit();
        game.WaitForMenu<SalvageMenu>(LayerType.Primary).Confirm();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => details.Panel.DissolveHandle.IsRunning, "dust");
        game.Step(() => !details.Object.Exists(), "the hub again");
        Assert.Equal((null, 0), (member.GetSpell(spell), member.GetActiveHero()!.ActiveLoadout!.GetSpellAtEquipSlotIndex(0)));
        Assert.Empty(game.Errors);
    }

    /// <summary>Another hero of the account may be further than the one who casts it.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(4)]
    public async Task TheNextStepOfAnUltimateSpellIsOnePress(int heroLevel)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        Apply(game, member, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", heroLevel)));
        var details = ShowUltimateSpell(game, member);
        foreach (var (level, rarity) in new[] { (5, 0), (5, 1) })
        {
            Press(details.NextStepButton);
            game.Step(
                () => member.GetSpell(Ultimate) is { } spell && (spell.Level, spell.CurrentRarity) == (level, rarity)
                    && !details.InputBlocked, $"level {level}, rarity {rarity}");
            // Whoever presses on at once has not read the next price.
            var read = game.Engine.Clock.RealTime + 1;
            game.Step(() => game.Engine.Clock.RealTime >= read, "price read");
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>As where all its steps are shown.</summary>
    [Theory]
    [InlineData(4, 4, "One of your heroes has to reach level 5 first.")]
    [InlineData(4, 10, "Your hero is level 4. Before level 5, this makes nothing stronger.")]
    [InlineData(5, 5, "")]
    public async Task BesideTheNextStepOfAnUltimateSpellStandsWhichLevelAHeroNeeds(int heroLevel, int highestLevel, string note)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        Apply(game, member, side => new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", heroLevel)));
        Apply(game, member, _ => new ChangeIntSet("HighestHeroLevel", highestLevel));
        var details = ShowUltimateSpell(game, member);
        Assert.Equal(highestLevel > 4, details.NextStepButton.Button!.Interactable);
        Assert.Equal(note, details.NextStepNote.Object.ActiveSelf ? details.NextStepNote.Text : "");
    }

    [Fact]
    public async Task WhoComesBackWithEnoughCoinsCanTakeTheNextStepOfAnUltimateSpell()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        Apply(game, member, _ => new ChangeIntSet("Coin", 0));
        var details = ShowUltimateSpell(game, member);
        Assert.False(details.NextStepButton.Button!.IsCallToAction());

        // Other languages say more, and the buttons have room all the same.
        details.Panel.EquippedFooterInfo!.GetComponent<Label>()!.Text = "Это заклинание остаётся навсегда.";
        game.Engine.Frame(0.1f);
        var improve = details.Panel.ButtonUpgrade!.Label!;
        Assert.Equal(improve.Measure(null).X, MathF.Ceiling(improve.TextSize.X));

        Press(details.Panel.ButtonUpgrade!);
        var upgrade = game.WaitForMenu<AnchorSpellUpgradeMenu>(LayerType.Primary);
        Press(upgrade.Panel.ButtonAction);
        game.WaitForMenu<ShopItemListUpsellMenu>(LayerType.Primary).CloseMenu();
        Assert.Same(upgrade, game.WaitForMenu<AnchorSpellUpgradeMenu>(LayerType.Primary));
        Apply(game, member, _ => new ChangeIntSet("Coin", 9_000));
        upgrade.CloseMenu();
        Assert.Same(details, game.WaitForMenu<AnchorSpellDetailsMenu>(LayerType.Primary));
        Press(details.NextStepButton);
        game.Step(() => member.GetSpell(Ultimate)!.Level == 5, "the next level");
        Assert.Empty(game.Errors);
    }

    /// <summary>In a window that lies over the spell.</summary>
    [Fact]
    public async Task WhatArrivesMeanwhileCountsForTheNextStepOfAnUltimateSpell()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member);
        Apply(game, member, _ => new ChangeIntSet("Coin", 0));
        var details = ShowUltimateSpell(game, member);
        Assert.Equal((false, false), Invite());
        game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("Coin", 9_000));
        game.Step(() => member.Coin == 9_000, "coins");
        Assert.Equal((true, true), Invite());
        Assert.Empty(game.Errors);

        (bool, bool) Invite() => (details.NextStepButton.Button!.IsCallToAction(), details.Panel.ButtonUpgrade!.Icon!.Enabled);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 2)]
    public async Task ASpellKnowsHowManyOfItsColourComeBeforeIt(int slot, int before)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var spells = DataManager<SpellData>.Inst!.AllData!.Where(spell => !spell.IsUltimateSpell).ToLookup(spell => spell.ManaSource);
        var wanted = spells[ManaSourceType.Red].First().Id;
        var other = spells[ManaSourceType.Blue].First().Id;
        foreach (var (place, spell) in new[] { wanted, other, wanted, wanted }.Index())
            member.ApplyChangeSet(ChangeSet.Of(0,
                new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", spell), new ChangeIntSet("Level", 1)])
                {
                    ResourceId = Spare + place,
                },
                member.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(Spare + place, place)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent("ShowSpellMenu", (Spare + slot, slot));
        Assert.Equal(before, game.WaitForMenu<AnchorSpellDetailsMenu>(LayerType.Primary).Panel.DuplicateManaSourceIndex);
    }

    static AnchorSpellDetailsMenu ShowUltimateSpell(PlayedGame game, Member member)
    {
        var ultimate = DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell).Id;
        Apply(game, member, _ => new ChangeObjectAdd("Spell",
            [new ChangeIntSet("SpellId", ultimate), new ChangeIntSet("Level", 4)]) { ResourceId = Ultimate });
        Apply(game, member, side =>
            side.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(Ultimate, LoadoutResource.UltimateSpellEquipSlot));
        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent(
            "ShowSpellMenu", (Ultimate, LoadoutResource.UltimateSpellEquipSlot));
        return game.WaitForMenu<AnchorSpellDetailsMenu>(LayerType.Primary);
    }

    static void Apply(PlayedGame game, Member member, Func<Member, ResourceChange> change)
    {
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! }) side.ApplyChangeSet(ChangeSet.Of(0, change(side)));
    }

    /// <summary>The same on both sides, as a reward would.</summary>
    static void Give(PlayedGame game, Member member)
    {
        var weapon = member.GetItem(member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0,
            [
                new ChangeObjectAdd("Item",
                    [new ChangeIntSet("ItemId", weapon.ItemId), new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
                        new ChangeIntSet("Element", 2)]) { ResourceId = Spare },
                .. purses.Select(purse => new ChangeIntSet(purse, 9_000)),
                new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 10)),
                new ChangeIntSet("HighestHeroLevel", 10),
            ]));
    }

    static void Press(TWButton button)
    {
        Assert.True(button.Button!.IsInteractable, button.Object.Name);
        button.Button.OnSubmit();
    }
}
