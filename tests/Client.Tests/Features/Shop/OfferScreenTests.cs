/*
 * Opens the menus for offers, choices and the merchant's vault in a hub bench and checks what they
 * show and whether they sell. Most tests first change the member, through Offer or hub.Change,
 * then call Open, which lets frames pass until the menu takes input, and then read labels and
 * buttons. Offer rewrites the member's first offer, so a second call in a test replaces the first.
 * Time moves by a LaterClock or by dates written into the member, and an open menu needs further
 * frames before it shows the change.
 */
using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Shop;

/// <summary>What the screens of offers tell, without a server.</summary>
public sealed class OfferScreenTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    Member Member => hub.Member;

    public void Dispose() => hub.Dispose();

    /// <summary>
    /// Waits up to 200 frames for a menu of type T that no longer blocks input. The assertion wants
    /// exactly T: a derived menu would end the loop and still fail, so menus whose type varies
    /// can't be opened this way.
    /// </summary>
    T Open<T>(LayerType layer, string address, VyrnMenu.MenuData? data = null) where T : VyrnMenu
    {
        BeginOpenMenu(layer, address, data);
        for (var i = 0; i < 200 && Get(layer)!.CurrentMenu is not T { InputBlocked: false }; i++) hub.Frames(1);
        return Assert.IsType<T>(Get(layer)!.CurrentMenu);
    }

    /// <summary>
    /// Writes new terms into the member's first offer instead of adding another. It needs a member
    /// with at least one offer. The offer begins now and ends 3600 seconds later, which tests of
    /// expiry rely on. Without arguments it has one purchase left, no stated value, no bonus and no
    /// collectable to upgrade.
    /// </summary>
    FlashOfferMenu.InitData Offer(
        int value = 0, int left = 1, long collectable = 0, ResourceChange[]? bonus = null, params ResourceChange[] contents)
    {
        var offer = Member.Offers[0];
        var product = ShopProductDataManager.GetByCategory(ShopMinorCategory.Shards)![0];
        var now = Member.GetDate();
        hub.Change(new ChangeNavigate(offer.ResourceId, OfferResource.Create(
            Member, product.Id!, contents, bonus, 1, 0, 0, 0, left, 0, value, collectable, now, now, now + 3600, "", "", "", null).Then!));
        return new FlashOfferMenu.InitData(offer, new PurchasableOffer(offer));
    }

    /// <summary>It hangs from a button on the right, which the narrow window has further left.</summary>
    [Fact]
    public void AListOfOffersStaysInAWindowThatIsTurned()
    {
        // The list is opened at x = 1800, which fits a width of 1920 but lies outside one of 1080.
        // Its right edge must come inside when the window is turned, and go back to 1800 or beyond
        // when it is turned again, so the first position may not be lost.
        hub.Engine.Screen.Resize(1920, 1080);
        var menu = Open<FlashOfferListMenu>(
            LayerType.Popup, "PF_Menu_FlashOfferList", new FlashOfferListMenu.InitData(new(1800, 0, 0), Member.GetDate()));
        hub.Engine.Screen.Resize(1080, 1920);
        hub.Frames(2);
        Assert.InRange(menu.Panel.GetWorldArea().Right, 0, 1080);
        hub.Engine.Screen.Resize(1920, 1080);
        hub.Frames(2);
        Assert.InRange(menu.Panel.GetWorldArea().Right, 1800, 1920);
    }

    /// <summary>
    /// A value of 0 hides the label, 99 reads as a discount and 100 as a worth, so the wording
    /// changes between 99 and 100.
    /// </summary>
    [Theory]
    [InlineData(0, 1, null, "One for you")]
    [InlineData(99, 2, "99% off", "2 left for you")]
    [InlineData(100, 1, "Worth 100%", "One for you")]
    public void AnOfferTellsItsTerms(int value, int left, string? worth, string remaining)
    {
        var menu = Open<FlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer", Offer(
            value, left, contents: [new ChangeIntRemove("Gem", -1), new ChangeIntAdd("Coin", 5), new ChangeIntAdd("VipExperience", 1500)]));
        Assert.Equal(worth, menu.ValueGroup.ActiveSelf ? menu.ValueLabel.Text : null);
        Assert.Equal(remaining, menu.RemainingPurchasesLabel.Text);
        // Of the three contents only the coins are listed: the gem is a removal, and the VIP
        // experience has a text of its own.
        Assert.Equal("Coin", Assert.IsType<ChangeIntAdd>(Assert.Single(menu.Things.Items)).ResourceType);
        Assert.True(menu.VIPText.Object.ActiveSelf);
        Assert.Contains("1,500", menu.VIPText.Text);
        // Offer was given neither bonus nor collectable, so neither display may show.
        Assert.False(menu.BonusRewardDisplay.Object.ActiveSelf || menu.Upgrade.Object.ActiveSelf);
    }

    [Fact]
    public void BehindTheBestPlaceNoneIsPromised()
    {
        // With the last threshold already reached, a further 1500 can't lead to a higher place,
        // and the line about VIP must stay away.
        hub.Change(new ChangeIntSet("VipExperience", GameVariables.Inst.VIPSpendLevel[^1]));
        var menu = Open<FlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer", Offer(
            contents: [new ChangeIntAdd("Coin", 5), new ChangeIntAdd("VipExperience", 1500)]));
        Assert.False(menu.VIPText.Object.ActiveSelf);
    }

    /// <summary>
    /// The offer lasts one hour, so a lead of two hours puts it past its end while the menu stays
    /// open.
    /// </summary>
    [Fact]
    public void WhatHasExpiredCannotBeBoughtAnyMore()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var menu = Open<FlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer", Offer(contents: new ChangeIntAdd("Coin", 5)));
        Assert.True(menu.PurchaseButton!.IsInteractable());
        clock.Lead = TimeSpan.FromHours(2);
        // The menu notices the end only as frames pass, so each counts as one second, and the loop
        // gives up after 100.
        for (var i = 0; i < 100 && menu.PurchaseButton.IsInteractable(); i++) hub.Frames(1, delta: 1);
        Assert.Equal("[EXPIRED]".Localize(), menu.TimerText!.Text);
        // A purchase that ends after the offer did must not bring the button back to life.
        menu.OnControllerEvent(MenuMessages.PurchaseCompleted.Name, false);
        Assert.False(menu.PurchaseButton.IsInteractable());
    }

    /// <summary>The way to the list counts it as long.</summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(1, false)]
    public void AVaultIsMarkedUntilThePlayerHasSeenThatItIsForSale(int seenAfter, bool isMarked)
    {
        Tools.Samples.FillVault(Member);
        // The second argument is when the player last looked. One second before the vault's timer
        // began leaves the mark on, one second after it takes the mark away.
        var offers = Open<FlashOfferListMenu>(LayerType.Popup, "PF_Menu_FlashOfferList",
            new FlashOfferListMenu.InitData(default, Member.MerchantVault!.Timer!.StartDate + seenAfter));
        hub.Frames(2);
        var row = offers.Object.GetComponentsInChildren<TWButtonFlashOffer>().Single(row => row.Item.MerchantVault != null);
        Assert.Equal(isMarked, row.Object.GetComponentInChildren<MenuNotificationIcon>(includeInactive: true)!.Object.ActiveInHierarchy);
    }

    /// <summary>The badge on the way counts an offer again in its last hour, and none that has come up by itself.</summary>
    [Theory]
    [InlineData(1, 5, 0, true)]
    [InlineData(3, 5, 0, false)]
    [InlineData(3, 0.5, 0, true)]
    [InlineData(1, 5, 1, false)]
    public void TheOffersThatTheBadgeCountsAreMarked(double hoursSinceBegin, double hoursLeft, int shown, bool isMarked)
    {
        // The player last looked two hours ago. An offer begun one hour ago is new and marked; one
        // begun three hours ago is not, unless only half an hour is left. One of three displays
        // already used up takes the mark from a new offer too.
        const int Seen = 2;
        Offer(contents: new ChangeIntAdd("Coin", 5));
        var now = Member.GetDate();
        // The dates are written after Offer has run, since it would set them to an hour from now
        // again.
        hub.Change(new ChangeNavigate(Member.Offers[0].ResourceId,
            new ChangeLongSet("StartDate", now - At(hoursSinceBegin)), new ChangeLongSet("EndDate", now + At(hoursLeft)),
            new ChangeIntSet("Priority", 1), new ChangeIntSet("DisplaysTotal", 3), new ChangeIntSet("DisplaysRemaining", 3 - shown)));
        var offers = Open<FlashOfferListMenu>(
            LayerType.Popup, "PF_Menu_FlashOfferList", new FlashOfferListMenu.InitData(default, now - At(Seen)));
        hub.Frames(2);
        var row = offers.Object.GetComponentsInChildren<TWButtonFlashOffer>().First(row => row.Item.FlashOffer == Member.Offers[0]);
        Assert.Equal(isMarked, row.Object.GetComponentInChildren<MenuNotificationIcon>(includeInactive: true)!.Object.ActiveInHierarchy);

        // Turns hours into whole seconds, so 0.5 becomes 1800.
        static long At(double hours) => (long)(hours * 3600);
    }

    [Fact]
    public void ACartThatHasLeftHasTakenEverythingAlong()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        // The vault is filled while the clock still tells the present; the lead of 60 days then
        // puts its timer far in the past.
        Tools.Samples.FillVault(Member);
        clock.Lead = TimeSpan.FromDays(60);
        var offers = Open<FlashOfferListMenu>(
            LayerType.Popup, "PF_Menu_FlashOfferList", new FlashOfferListMenu.InitData(default, Member.GetDate()));
        hub.Frames(2);
        // The list and the vault's own menu must agree that nothing is left, though the member's
        // data was filled above.
        Assert.Contains("0 / 1,000", offers.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
        var vault = Open<MerchantVaultMenu>(LayerType.Popup, "PF_Menu_MerchantVault");
        Assert.Equal(("[VAULT_CLOSED!]".Localize(), "0 / 1,000"), (vault.VaultInfoText.Text, vault.VaultCapacityText.Text));
    }

    /// <summary>As in the shop, whoever has chosen them may still choose others.</summary>
    [Fact]
    public void ShardsThatNothingTakesAreMarkedBeforeTheyArePaid()
    {
        var loadout = Member.GetActiveHero()!.ActiveLoadout!;
        var weapon = loadout.GetEquippedItemResourceId(EquipSlotType.Weapon);
        // At the highest level of the last rarity the equipped weapon can't take any more shards,
        // which is what calls for the warning.
        hub.Change(new ChangeNavigate(weapon, new ChangeIntSet("Level", GameVariables.Inst.CollectableMaxLevelPerRarity[^1])));
        var menu = Open<ChooseResourceFlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer_ChooseResource", Offer(
            contents: new ChangeIntAddWithChoice("Shard", 300, 1, ["ShardWeapon", "ShardMinion"])));
        hub.Frames(10);
        // The offer has a single panel, and its callback opens the question of which shards to
        // take.
        menu.Things.Object.GetComponentsInChildren<ChapterPackPanel>(includeInactive: false).Single().OnButtonCallback!();
        hub.Frames(60);
        var question = Assert.IsType<ChooseResourceMenu>(Get(LayerType.Popup)!.CurrentMenu);
        for (var i = 0; i < 10; i++) question.Items[0].PictureButton.OnSubmit();
        question.ButtonContinue();
        hub.Frames(20);
        // The warning has to stand on the offer itself once the choice is made, while nothing has
        // been paid yet.
        Assert.Contains(menu.Things.Object.GetComponentsInChildren<Label>(includeInactive: false),
            label => label.Text.Contains("[SHARD_NOT_NEEDED_YET]".Localize(), StringComparison.Ordinal));
    }

    /// <summary>
    /// Offers one look for a Paladin and one for a Shaman, of which the player may choose. The ten
    /// frames after opening let the products appear, so callers can search them at once.
    /// </summary>
    ChooseSkinFlashOfferMenu OpenLooks()
    {
        var menu = Open<ChooseSkinFlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer_ChooseSkin", Offer(contents:
            new ChangeSkinGroupAddWithChoice(
                2, [new ChangeSkinGroupAdd(ProfessionType.Paladin, 2), new ChangeSkinGroupAdd(ProfessionType.Shaman, 2)])));
        hub.Frames(10);
        return menu;
    }

    /// <summary>As when they have won it.</summary>
    [Theory]
    [InlineData("Paladin_Male")]
    [InlineData("Paladin_Female")]
    public void LooksForSaleAreShownOnThePlayersOwnHero(string body)
    {
        var hero = Member.GetActiveHero()!;
        // The hero's body is changed before the menu opens, and the expected picture is worked out
        // from the same body, so a fixed picture for the profession would fail one of the two
        // cases.
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", CharacterDataManager.GetByFileBase(body)!.Id)));
        var own = RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[ResourceCache.SkinsOwned(body)], 2);
        // An address can be compared even when no sprite lies behind it, so its existence is
        // checked on its own.
        Assert.True(hub.Engine.Assets.Exists<Sprite>(own));
        Assert.Contains(OpenLooks().SkinProducts.Object.GetComponentsInChildren<TWImage>(), picture => picture.IsSetAddress(own));
        // The same rule for a product of the shop: its data names the icon paladin_02, and the
        // picture of the player's own hero must take its place.
        var product = new PurchasableShopProduct
        {
            Data = new ShopProductData { ShopLayout = "SINGLE-SKIN", ShopIcon = "paladin_02" },
            Recipe = new ResourceRecipe("look", [], [new ChangeSkinGroupAdd(ProfessionType.Paladin, 2)]),
        };
        Assert.Equal(own, product.GetIconAddressOverride());
    }

    /// <summary>Each look has a price tag of its own.</summary>
    [Fact]
    public void ALookCannotBeBoughtOnceItsOfferHasExpired()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var menu = OpenLooks();
        // Both looks must be for sale at first, or the count of 0 at the end would prove nothing.
        Assert.Equal(2, CountForSale());
        clock.Lead = TimeSpan.FromHours(2);
        for (var i = 0; i < 100 && CountForSale() > 0; i++) hub.Frames(1, delta: 1);
        Assert.Equal(0, CountForSale());

        // Searches the buttons anew at each call, because the loop above waits for them to change.
        int CountForSale() =>
            menu.SkinProducts.Object.GetComponentsInChildren<TWButton>(includeInactive: false).Count(button => button.IsInteractable());
    }

    /// <summary>Only heroes of one profession can wear it.</summary>
    [Fact]
    public void ALookTellsWhoItIsForBeforeItIsBought()
    {
        var words = OpenLooks().SkinProducts.Object.GetComponentsInChildren<Label>(includeInactive: false)
            .Select(label => label.Text).ToArray();
        Assert.Contains("Paladin", words);
        Assert.Contains("Shaman", words);
    }

    /// <summary>
    /// The preview can turn through several heroes. It has to begin with the body that the player's
    /// hero has, so the chosen entry is looked up in CharacterIds and compared with the id set on
    /// the hero.
    /// </summary>
    [Fact]
    public void AnOfferedLookIsShownOnThePlayersOwnHeroFirst()
    {
        const int paladinWoman = 10;
        hub.Change(new ChangeNavigate(Member.GetActiveHero()!.ResourceId, new ChangeIntSet("CharacterId", paladinWoman)));
        OpenLooks().PreviewSkin(new ChangeSkinGroupAdd(ProfessionType.Paladin, 2));
        hub.Frames(20);
        var preview = Assert.IsType<CharacterPreviewMenu>(Get(LayerType.Popup)!.CurrentMenu);
        Assert.Equal(paladinWoman, preview.CharacterIds[preview.HeroPreviewCycle!.Value]);
    }

    /// <summary>
    /// The gear type is fixed to a single one, and the portrait beside the offer follows from it: a
    /// helm brings the Armorer, a ring the Merchant.
    /// </summary>
    [Theory]
    [InlineData(GearType.Helm, "Armorer")]
    [InlineData(GearType.Ring, "Merchant")]
    public void ArmourIsOfferedByWhoMakesIt(GearType gear, string seller)
    {
        var menu = Open<ChooseItemFlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer_ChooseItem", Offer(contents:
            new ChangeItemObjectAddWithChoice(18, (int)RarityType.Epic, 3, allowNonCraftables: false, canChooseGearType: false, [gear],
                canChooseElement: true, [ElementType.Fire, ElementType.Ice], canChooseGearSet: false, ["Royal"])));
        Assert.True(menu.DisplayCharacter.IsSetAddress(AssetAddressUtility.ConversationPortrait(seller)));
    }

    /// <summary>
    /// Gear type and element are open and the set is not, so the text has two sentences and none
    /// about the set.
    /// </summary>
    [Fact]
    public void AllThatThePlayerMayChooseIsTold()
    {
        var menu = Open<ChooseItemFlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer_ChooseItem", Offer(contents:
            new ChangeItemObjectAddWithChoice(18, (int)RarityType.Epic, 3, allowNonCraftables: false, canChooseGearType: true,
                [GearType.Ring, GearType.Belt], canChooseElement: true, [ElementType.Fire, ElementType.Ice],
                canChooseGearSet: false, ["Royal"])));
        hub.Frames(2);
        Assert.Contains("You choose what it is. You choose its element.",
            menu.Object.GetComponentsInChildren<Label>(includeInactive: false).Select(label => label.Text));
    }

    /// <summary>Each offer that the shop makes on some day.</summary>
    [Fact]
    public void EveryOfferIsToldInWords()
    {
        var recipes = new Recipes(fixture.Content);
        foreach (var product in ShopProductDataManager.GetByCategory(ShopMinorCategory.FlashOffer)!)
        {
            // The contents come from the product's real recipe, fitted to this member, so a new
            // product is tested without a change here.
            var contents = recipes.ByName[product.ProductRecipe!].Changes.FitTo(Member);
            var data = Offer(contents: contents);
            // The texts of an offer are found by this code, which is the recipe's name in
            // capitals.
            hub.Change(new ChangeNavigate(
                data.Offer.Offer.ResourceId, new ChangeStringSet("LocalizationCode", product.ProductRecipe!.ToUpperInvariant())));
            // The address depends on the offer and so does the type of the menu. Open asks for one
            // exact type, hence the direct call and the looser check below.
            BeginOpenMenu(LayerType.Primary, ShopOffers.GetAddress(data.Offer), data);
            hub.Frames(60);
            var menu = Assert.IsType<FlashOfferBaseMenu>(Get(LayerType.Primary)!.CurrentMenu, exactMatch: false);
            var texts = menu.Object.GetComponentsInChildren<Label>(includeInactive: false).Select(label => label.Text);
            // A key without a translation shows in its brackets, so a bracket in any visible label
            // means that words are missing.
            Assert.DoesNotContain(texts, text => text.Contains('['));
            // The menu is closed and given time to go, so that the next round doesn't find it
            // still on the layer.
            menu.CloseMenu();
            hub.Frames(60);
        }
    }

    /// <summary>The contents must pay for the whole way, all but the coins.</summary>
    [Fact]
    public void AnUpgradeLeadsAsFarAsTheOfferDoes()
    {
        // The spell must be below Epic so that there is room for the upgrades asked for here.
        var spell = Member.NormalSpells.First(spell => spell.CurrentRarity < (int)RarityType.Epic);
        ResourceChange[] first = Pay(spell, 1), second = Pay(spell, 2);
        // Nothing at all, or one cost missing, leads nowhere, and the full first payment leads one
        // step up. The second payment covers both steps: one piece short of it still reaches the
        // first, and only the whole reaches the second.
        Assert.Equal(
            [0, 0, 1, 1, 2],
            new[] { [], [.. first.Skip(1)], first, Less(second), second }.Select(
                contents => spell.FindTargetRarity(contents) - spell.CurrentRarity));

        var menu = Open<FlashOfferMenu>(LayerType.Primary, "PF_Menu_FlashOffer", Offer(collectable: spell.ResourceId, contents: first));
        Assert.True(menu.Upgrade.CurrentStateIcon.Object.ActiveSelf);
        Assert.Equal(LocalizationUtility.GetRarityCollectableName(spell, spell.CurrentRarity + 1), menu.Upgrade.Title);
    }

    /// <summary>
    /// Gives contents that pay exactly for raising a collectable by that many rarities. The level
    /// is the highest of the rarity before the target, or the actual one where that is higher.
    /// Costs are negative, so each is turned round: -300 becomes a gain of 300. Coins are left out,
    /// as an upgrade is found without them. Steps must be at least 1, and the target needs to be a
    /// rarity that exists.
    /// </summary>
    static ResourceChange[] Pay(ICollectable collectable, int steps)
    {
        var rarity = collectable.RarityIndex + steps;
        var level = Math.Max(GameVariables.Inst.CollectableMaxLevelPerRarity[rarity - 1], collectable.ActualLevel);
        var costs = GameVariables.Inst.GetCollectableUpgradeCost(collectable, level, rarity).Cast<ChangeIntRemove>();
        return [.. costs.Where(cost => cost.ResourceType != "Coin").Select(cost => new ChangeIntAdd(cost.Hash, -cost.Value))];
    }

    /// <summary>
    /// Takes a single piece from the first gain and leaves the others as they are, the smallest
    /// shortage there can be. It throws if the contents hold anything but ChangeIntAdd.
    /// </summary>
    static ResourceChange[] Less(ResourceChange[] contents) =>
        [.. contents.Cast<ChangeIntAdd>().Select((gain, i) => i == 0 ? new ChangeIntAdd(gain.Hash, gain.Value - 1) : gain)];

    /// <summary>
    /// With a capacity of 1000 the border lies at 500: 499 keeps the vault locked with or without a
    /// running timer, 500 opens it and 1000 calls it full. Once the end has passed, the vault is
    /// closed even when half full.
    /// </summary>
    [Theory]
    [InlineData(499, 0, "[VAULT_UNLOCKS_AT_HALF_CAPACITY]", false)]
    [InlineData(499, 60, "[VAULT_UNLOCKS_AT_HALF_CAPACITY]", false)]
    [InlineData(500, 60, "[VAULT_UNLOCKED!]", true)]
    [InlineData(1000, 60, "[VAULT_FULL!]", true)]
    [InlineData(500, -60, "[VAULT_CLOSED!]", false)]
    public void TheVaultIsForSaleWhileItIsHalfFullAndOpen(int count, int secondsLeft, string info, bool isForSale)
    {
        var vault = Member.MerchantVault!;
        var now = Member.GetDate();
        hub.Change(new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.MerchantVault));
        hub.Change(new ChangeNavigate(vault.ResourceId, new ChangeIntSet("Capacity", 1000), new ChangeIntSet("Count", count)));
        // Zero seconds stands for no timer at all, so it is removed; otherwise the timer began 100
        // seconds ago and ends at the given distance, which may be negative.
        hub.Change(new ChangeNavigate(vault.ResourceId, secondsLeft == 0 ? new ChangeObjectRemove("Timer", vault.Timer!.ResourceId)
            : new ChangeNavigate(vault.Timer!.ResourceId, new ChangeLongSet("StartDate", now - 100),
                new ChangeLongSet("EndDate", now + secondsLeft))));
        var menu = Open<MerchantVaultMenu>(LayerType.Popup, AssetAddressConstants.Menu_MerchantVault);
        Assert.Equal(info.Localize(), menu.VaultInfoText.Text);
        // The countdown shows exactly when the vault can be bought.
        Assert.Equal((isForSale, isForSale), (menu.PurchaseButton.IsInteractable(), menu.TimerGroup.ActiveSelf));
        // Merely opening the menu must not ask for a reset, not even when the timer is over.
        Assert.DoesNotContain("Generic_MerchantVaultReset", hub.Asked);
    }

    /// <summary>Crowns count wherever they were bought. Who has too few is led to the shop, where it sells any.</summary>
    [Theory]
    [InlineData(1000, true, true)]
    [InlineData(0, true, true)]
    [InlineData(1000, false, true)]
    [InlineData(0, false, false)]
    public void TheVaultIsForWhoCanGetTheCrowns(int crowns, bool areSold, bool canGoOn)
    {
        var vault = Member.MerchantVault!;
        var now = Member.GetDate();
        hub.Change(new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.MerchantVault));
        // The plain crowns are set to 0, so whatever the player can pay comes from CrownApple
        // alone.
        hub.Change(new ChangeIntSet("Crown", 0));
        hub.Change(new ChangeIntSet("CrownApple", crowns));
        // The vault is full and its timer is running, which leaves the crowns as the only thing
        // that can hold the button back.
        hub.Change(new ChangeNavigate(vault.ResourceId,
            new ChangeIntSet("Count", vault.Capacity), new ChangeNavigate(vault.Timer!.ResourceId,
                new ChangeLongSet("StartDate", now - 100), new ChangeLongSet("EndDate", now + 100))));
        // This setting is shared by all that runs in the process, so it is put back in the finally
        // block even when an assertion fails. The button is dead only when crowns are lacking and
        // none are sold.
        GameVariables.Inst.DisableIAPsSteam = !areSold;
        try
        {
            var menu = Open<MerchantVaultMenu>(LayerType.Popup, AssetAddressConstants.Menu_MerchantVault);
            Assert.Equal(canGoOn, menu.PurchaseButton.IsInteractable());
        }
        finally
        {
            GameVariables.Inst.DisableIAPsSteam = false;
        }
    }

    /// <summary>An offer leaves the list at its end, and the list is not filled again and again.</summary>
    [Fact]
    public void WhatIsOverLeavesTheList()
    {
        Offer(contents: new ChangeIntAdd("Coin", 5));
        // The offer ends in two seconds, so it is still in the list when the menu opens and is
        // counted.
        hub.Change(new ChangeNavigate(Member.Offers[0].ResourceId, new ChangeLongSet("EndDate", Member.GetDate() + 2)));
        var menu = Open<FlashOfferListMenu>(
            LayerType.Popup, "PF_Menu_FlashOfferList", new FlashOfferListMenu.InitData(default, Member.GetDate()));
        var before = menu.Offers.Items.Count;
        // Moves the member's own date ten seconds on, past the end of the offer, without touching
        // the clock.
        hub.Change(new ChangeIntSet("DateOffset", Member.DateOffset + 10));
        menu.Refresh();
        hub.Frames(5);
        var after = menu.Offers.Items;
        Assert.Equal(before - 1, after.Count);
        hub.Frames(60);
        // The same list object after 60 more frames shows that it was not built again once the
        // offer had gone.
        Assert.Same(after, menu.Offers.Items);
    }

    /// <summary>Two baskets, say, lie in the shop for the same price when nobody speaks of them any more.</summary>
    [Fact]
    public void OnlyWhatReallyEndsHasACountdown()
    {
        Offer(contents: new ChangeIntAdd("Coin", 5));
        // The product has an end date just as the offer does, so the date alone must not be enough
        // for a countdown.
        hub.Change(new ChangeObjectAdd("ShopProduct",
        [
            new ChangeStringSet("ShopOfferId", GameVariables.ShopOfferIds.Provisions),
            new ChangeLongSet("ShopOfferEndDate", Member.GetDate() + 3600),
        ]));
        var offers = Open<FlashOfferListMenu>(
            LayerType.Popup, "PF_Menu_FlashOfferList", new FlashOfferListMenu.InitData(default, Member.GetDate())).Offers;
        hub.Frames(2);
        var rows = offers.View.ActiveCells.Cast<TWButtonFlashOffer>().ToArray();
        // Further rows may follow, so only the first two are compared: the offer counts down and
        // the provisions don't.
        Assert.Equal([true, false], rows.Take(2).Select(row => row.TimerLabel.Object.ActiveInHierarchy));
        // Makes sure that the second row really is the product of the shop.
        Assert.Equal(GameVariables.ShopOfferIds.Provisions, offers.Items[1].OfferId);
    }
}
