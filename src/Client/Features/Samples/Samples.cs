using System.Reflection;

namespace Ostrevan.Client.Tools;

/// <summary>What screens show that are opened alone.</summary>
static class Samples
{
    /// <summary>What the menu is told that does not open without it, by the method beside its template.</summary>
    public static VyrnMenu.MenuData? Find(Template template, Member member)
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var menu = template.Prototype.GetComponent<VyrnMenu>()!;
        object[] given = [member, menu, template];
        for (var type = menu.GetType(); type != typeof(VyrnMenu); type = type.BaseType!)
            if (Array.Find(type.GetMethods(own), static method => method.IsDefined(typeof(SampleAttribute))) is { } sample)
                return (VyrnMenu.MenuData?)sample.Invoke(
                    null, [.. sample.GetParameters().Select(asked => given.First(asked.ParameterType.IsInstanceOfType))]);
        return null;
    }

    /// <summary>The hero's weapon, one level or one rarity better.</summary>
    public static void Show(CollectableUpgradeEffect effect, string address, Member member)
    {
        var weapon = member.GetItem(WornItem(member))!;
        var (level, now) = (weapon.Level, (RarityType)weapon.CurrentRarity);
        if (Enum.TryParse<RarityType>(address.Split('_')[^1], out var rarity))
            effect.SetData(Weapon(level, rarity - 1), Weapon(level, rarity), null, () => { });
        else effect.SetData(Weapon(level, now), Weapon(level + 1, now), null, () => { });

        UpgradedThing Weapon(int level, RarityType rarity) => UpgradedThing.Of(new ItemDataProgress(
            weapon.ItemId, level, (ElementType)weapon.Element, (RarityType)Math.Max(0, (int)rarity), addDefaultUniqueAbility: true, null));
    }

    /// <summary>Something for the panel that the hero does not have on.</summary>
    public static ICollectable Spare(Member member, PanelCollectableData panel)
    {
        Func<ICollectable, bool> fits = panel switch { PanelItemData => ICollectableExtensions.IsGear,
            PanelSpellData => ICollectableExtensions.IsSpell, _ => ICollectableExtensions.IsMinion };
        return member.Collectables.Last(collectable => fits(collectable) && Loadout(member).GetCollectableEquipSlot(collectable) == "")
            .CreateLoadoutProgress(member.GetActiveHero()!.Level);
    }

    public static LoadoutResource Loadout(Member member) => member.GetActiveHero()!.ActiveLoadout!;
    public static long WornItem(Member member) => Loadout(member).GetEquippedItemResourceId(EquipSlotType.Weapon);
    public static AnchorRoomController.CollectableUpgradeData Upgrade(long id) => new(id, 1, 0, null);

    /// <summary>What the shop sells.</summary>
    public static List<PurchasableShopProduct> Products(ShopMinorCategory category)
    {
        if (ShopManager.Inst!.GetProductsByCategory(category) == null) ShopManager.Inst.RefreshShopProductDataSet();
        return ShopManager.Inst.GetProductsByCategory(category) ?? [];
    }

    public static PurchaseConfirmationBaseMenu.InitData Offer(
        Member member, PurchasableItem item, PurchaseConfirmationBaseMenu.Style style) =>
        new(item, new ShopItemUILayout.Config(item, member)) { MenuStyle = style };

    /// <summary>Something that only this player is offered, for a day.</summary>
    /// <param name="name">Of the offer whose words it has.</param>
    public static FlashOfferMenu.InitData FlashOffer(Member member, string name, params ResourceChange[] contents)
    {
        // Those that are offers have days on which they are not for sale.
        var product = ShopProductDataManager.GetByCategory(ShopMinorCategory.Shards)![0];
        var (now, offer) = (member.GetDate(), member.Offers[0]);
        Change(member, new ChangeNavigate(offer.ResourceId, OfferResource.Create(
            member, product.Id!, contents, bonusResourceChanges: null, displayCount: 1, popupInterval: 0, priority: 0, offerId: 0,
            remainingPurchases: 1, startPopupDelayTime: 0, value: 0,
            collectableResourceId: 0, now, now, now + 20 * 3600, backgroundAddress: "", displayCharacterAddress: "", "SHOP_FLASH_" + name,
            restrictedPlatforms: null).Then!));
        return new FlashOfferMenu.InitData(offer, new PurchasableOffer(offer));
    }

    /// <summary>Far enough to be bought out.</summary>
    public static void FillVault(Member member)
    {
        Change(member, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.MerchantVaultUnlocked));
        Change(member, new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.MerchantVault));
        Change(member, new ChangeNavigate(
            member.MerchantVault!.ResourceId, new ChangeIntSet("Capacity", GameVariables.Inst.BaseMerchantVaultCapacity),
            new ChangeIntSet("Count", 640), new ChangeStringSet("RewardType", "Gem")));
        Change(member, member.MerchantVault.GetResourceChangeForAdd(10, enableTimerOnUnlock: true)!);
    }

    public static void TellNews(Member member)
    {
        Change(member, new ChangeIntSet("NewsNew", 0), new ChangeLongSet("NewsChecksum", member.GetDate() + 3600));
        (string Name, string Speaker, int Place)[] told =
            [("BRIDGE", "TuskTheLoud", 1), ("CITADEL", "Seneschal", 6), ("HUNTS", "TollGoose", 2), ("SHOP", "Merchant", 6)];
        var news = told.Select((item, i) => new NewsData
        {
            Id = i, Heading = $"[NEWS_{item.Name}_HEADING]", Description = $"[NEWS_{item.Name}_DESC]",
            ButtonText = $"[NEWS_{item.Name}_BUTTON]", Priority = i,
            DisplayCharacterAddress = "CP/" + item.Speaker, BackgroundAddress = AssetAddressUtility.EnvironmentRenders(item.Place),
        });
        var holiday = HolidayEventDataManager.ConvertHolidayEventToNewsData(HolidayEventDataManager.GetNextEvent(member.GetDate()))!;
        holiday.StartDate = member.GetDate();
        NewsManager.LoadNewsDataFromJson(JsonUtility.SerializeObject(news.Append(holiday)), nextNewsUpdate: 0);
        NewsManager.LoadInterstitialDataFromJson("[]");
    }

    static void Change(Member member, params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes));

    public static ResourceChange[] Rewards =>
    [
        new ChangeExperienceAdd(900), new ChangeIntAdd("Coin", 120), new ChangeIntAdd("Gem", 5), ChestResource.Create(0, 2, 5, "", 0),
    ];

    public static ResourceChange[] ContentsOfChest(Member member) =>
    [
        new ChangeIntAdd("Coin", 120), new ChangeIntAdd("ShardArmor", 8),
        Won(member.Items.First(item => !item.IsEquippedInAnyLoadout(member, out _))), Won(member.NormalSpells[^1]),
    ];

    /// <summary>As if it had just been found.</summary>
    public static ChangeObjectAdd Won(WrappedResource thing)
    {
        string[] numbers = thing switch
        {
            ItemResource => ["ItemId", "Level", "CurrentRarity", "Element"],
            SpellResource => ["SpellId", "Level", "CurrentRarity"],
            _ => ["Tier", "Level", "ChestType", "DungeonChapterId"],
        };
        return new(thing.Type, [.. numbers.Select(name => new ChangeIntSet(name, thing.GetInt(ResourceCache.TypeHash[name])))]) {
            ResourceId = thing.ResourceId };
    }
}
