using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client.Tools;

/// <summary>What menus are told that do not open without it.</summary>
static class SampleMenuData
{
    public static VyrnMenu.MenuData? Find(Template template, Member member) => template.Prototype.GetComponent<VyrnMenu>() switch
    {
        MessageDialogServerStatus => new MessageDialogServerStatus.InitDataServerStatus(
            [
                new() { Type = StatusType.High, Description = new() { ["en-US"] = "The table is being wiped tonight. Everybody back in the box by ten." } },
                new() { Url = "https://www.ostrevan.example/goose", Description = new() { ["en-US"] = "The goose has a name now." } },
            ], null, Utc.GetDate() - 300),
        MessageDialogMultiple => new MessageDialogMultiple.InitDataList(["The first page.", "The last page."], "Two pages", "Very well", null, null),
        MessageDialog => new MessageDialog.InitData("A last lamp", "Shall somebody keep it lit until the morning?", "Let it be", "Keep it lit"),
        LoadingBarMenu => new LoadingBarMenu.InitData("[LOADING_ASSETS...]"),
        ConversationMenu => new ConversationMenu.InitData { Id = 800003 },
        EndOfChapterMenu => new EndOfChapterMenu.InitData(1, returnToAnchor: false),
        BattleLoadingMenu => BattleLoadingMenu.InitData.CreateInitData(BattleData.BASE_BATTLE_ID, -1, -1, BattleData.Type.Regular, "The Toll Bridge"),
        TooltipLoadingMenu => new TooltipLoadingMenu.InitData("1", "", -1, -1),
        LoadingMenu => new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(1), mainText: "The Orchard"),
        AttributeTooltipMenu => new AttributeTooltipMenu.AttributeInitData("Power", 3, 2, null, null, default),
        KingdomQualityTooltipMenu => new KingdomQualityTooltipMenu.QualityInitData("Honor", default, ""),
        TooltipMenu => new TooltipMenu.InitData(default, ResourceCache.TypeHash["Coin"]),
        QuickOptionsPopupMenu => new QuickOptionsPopupMenu.InitData("Old Pim", new("Write a letter", () => true), new("Challenge to a duel", null)),
        SpellSetDetailsMenu => new SpellSetDetailsMenu.InitData((int)ElementType.Fire),
        ChooseConsumablesMenu => new ChooseConsumablesMenu.InitData(_ => { }, [LiveEventData.ConsumableType.EssenceDark]),
        DungeonAltarMenu => new DungeonAltarMenu.InitData([DungeonAltarType.War, DungeonAltarType.Healing, DungeonAltarType.Wealth], 3, _ => { }, []),
        RevivePlayerConfirmationMenu => new RevivePlayerConfirmationMenu.InitData(_ => { }),
        PrebattleMenu menu => new PrebattleMenu.InitData(ComingBattle(menu.PrebattleDisplay, member.GetActiveHero()!), () => { }, null),
        CharacterPreviewDetailedMenu => new CharacterPreviewDetailedMenu.DetailedInitData(characterId: 100006, level: 12),
        CharacterPreviewMenu => new CharacterPreviewMenu.InitData([10, 10, 10], [-1, 1, 2]),
        HeroProfileMenu => new HeroProfileMenu.InitData(member, member.MainHeroResourceId, member),
        InventoryMenu => new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, 0, ""),
        EquipSlotPickerMenu => new EquipSlotPickerMenu.InitData(
            member.NormalSpells[^1].ResourceId, Loadout(member).GetSpellLoadout(includeUltimate: false), null),
        GameResultMenu => new GameResultMenu.InitData(victory: true),
        RewardListGameResultMenu => new RewardListGameResultMenu.InitData(Rewards),
        OpenChestMenu => new OpenChestMenu.InitData(
            ResourceCache.TypeHash["ChestRegular"], 3, ContentsOfChest(member), "", Tutorials.StepId.Invalid, isFromRewardsList: false, onRewardListCloseOverride: null),
        RewardListMenu => new RewardListMenu.InitData([.. ContentsOfChest(member), Won(member.Chests[^1])]) { BackgroundImageAddress = "ChestScreen_background" },
        ChestActionSingleMenu => new ChestActionSingleMenu.InitData(member.Chests[^1], null, Tutorials.StepId.Invalid, null, "", mustBeActioned: !template.Name.EndsWith("_ChestVault", StringComparison.Ordinal)),
        ChestActionMenu => new ChestActionMenu.InitData(member.Chests[^1].ResourceId, null),
        ChooseItemMenu => new ChooseItemMenu.InitData(
            "A blade for a friend", "It will be made as you like it.", null,
            new(12, (int)RarityType.Epic, 0, true, true, [GearType.Weapon, GearType.Shield, GearType.Helm], false, [ElementType.Fire, ElementType.Dark], true, ["Guard", "Royal", "Savior"]),
            new() { GearType = GearType.Weapon, GearSet = "Guard" }),
        ChooseResourceMenu => new ChooseResourceMenu.InitData(
            "Something for the road", "It is packed as you like it.", "", null,
            new ChangeIntAddWithChoice("Ore", 5, 0, ["Ore", "Food", "Gem", "Coin", "EssenceDark", "PotionHealth"]), null, ShopColorScheme.Purple),
        MaterialFinderMenu => new MaterialFinderMenu.InitData("ShardWeapon0"),
        ChestMinionFilterMenu => new ChestMinionFilterMenu.InitData(0, null, null),
        RewardListAdventureRewards => new RewardListAdventureRewards.InitData(Rewards[..3], DataManager<AdventureEventData>.Inst!.AllData![0]!, default),
        MapRewardsMenu => new MapRewardsMenu.InitData([.. Rewards[..3], .. SkinGroup.Unlock(ProfessionType.Paladin, skinIndex: 1)], questId: 700002, partIndex: 3),
        WorldMapZoomInFocusMenu => new WorldMapZoomInFocusMenu.InitData(DataManager<ChapterQuestData>.Get(700001)!.Parts![2].Location, nodesToSpawnQuestId: 700001, nodesToSpawnPartIndex: 2),
        FreebieInterstitialMenu => new FreebieInterstitialMenu.InitData(freebieId: 0),
        ChallengeStartMenu => new ChallengeStartMenu.InitData(1, BattleData.Type.ChallengeDungeon),
        SelectDailyBountyMenu => new SelectDailyBountyMenu.InitData(3, [.. Enumerable.Range(0, 4).Select(choice => TaskDataManager.GetTask(member.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES)!.GetTaskId(choice))!)]),
        ChallengeEnemiesMenu => new ChallengeEnemiesMenu.InitData(member.GetDailyBattle(1, BattleData.Type.ChallengeDungeon)!),
        DungeonRewardsMenu => new DungeonPopupMenu.InitData(DataManager<ChapterQuestData>.Get(700001)!.GetDungeonId() ?? 0, 700001),
        AnchorItemUpgradeMenu => new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(Upgrade(WornItem(member)), null, false),
        AnchorSpellUpgradeMenu => new AnchorCollectableUpgradeMenu<SpellDataProgress>.InitData(Upgrade(Loadout(member).GetSpellAtEquipSlotIndex(0)), null, false),
        AnchorMinionUpgradeMenu => new AnchorCollectableUpgradeMenu<MinionDataProgress>.InitData(Upgrade(member.Minions[0].ResourceId), null, false),
        AnchorSpellDetailsMenu => UltimateSpell(member),
        CollectableCompareMenu menu => new CollectableCompareMenu.InitData(Spare(member, menu.SelectedPanel)),
        CollectableDetailsMenu menu => new CollectableDetailsMenu.InitData(Spare(member, menu.DetailsPanel), _ => { }, default),
        GearSetDetailsMenu => GearSet(member, "Royal"),
        CollectablePickerMenu => SacrificePicker(member),
        SelectCollectableEquipSlotMenu => new SelectCollectableEquipSlotMenu.InitData(["Spell0", "Spell1", "Spell2", "Spell3"], null, new(0, 200, 0), null),
        CollectableVaultEquipSlotFilterMenu => new CollectableVaultEquipSlotFilterMenu.InitData(showAnyOption: true, null),
        EquippedCalloutMenu => new EquippedCalloutMenu.InitData(
            member.GetItem(WornItem(member))!.GetProgress(0, disableItemAbilities: false), member.Items[^1].GetProgress(0, disableItemAbilities: false)),
        MinionVaultMenu { Vault.LevelSyncMinions: true } => new MinionVaultMenu.MinionVaultInitData(0, 0, CollectableVaultMode.Equip, 0),
        MinionVaultMenu => new MinionVaultMenu.MinionVaultInitData(0, null, -1, 0),
        VaultFilterMenu => new VaultFilterMenu.InitData(new VaultFilter(), null, null),
        SalvageMenu when template.Name == SalvageMenu.Address => SalvageMenu.InitData.BuildSalvageMenuData(member.GetItem(WornItem(member))!, null),
        SalvageMenu => SalvageMenu.InitData.BuildSalvageMenuData([.. member.Items.Take(4).Select(item => item.ResourceId)], member, null, null, null, _ => true, "Item", "", null),
        _ => null,
    };

    /// <summary>The hero's weapon, one level or one rarity better.</summary>
    public static void Show(CollectableUpgradeEffect effect, string address, Member member)
    {
        var weapon = member.GetItem(WornItem(member))!;
        var (level, now) = (weapon.Level, (RarityType)weapon.CurrentRarity);
        if (Enum.TryParse<RarityType>(address.Split('_')[^1], out var rarity)) effect.SetData(Weapon(level, rarity - 1), Weapon(level, rarity), null, () => { });
        else effect.SetData(Weapon(level, now), Weapon(level + 1, now), null, () => { });

        ItemDataProgress Weapon(int level, RarityType rarity) => new(weapon.ItemId, level, (ElementType)weapon.Element, (RarityType)Math.Max(0, (int)rarity), addDefaultUniqueAbility: true, null);
    }

    static PrebattleDisplayData ComingBattle(PrebattleDisplay display, HeroResource hero)
    {
        var battle = QuestProgressUtility.GetCurrentProgressData(hero.StoryQuestProgress)?.NextBattleData ?? DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!;
        return display is PrebattleDisplayQuestProgress ? new PrebattleDisplayDataQuestProgress(hero, battle, hero.StoryQuestProgress!, -1, "Story")
            : new BattleDataDisplayData(hero, battle, -1, "Adventure", [], new MetroTile.Config { BackgroundImageOverride = AssetAddressUtility.DungeonBackground(2) });
    }

    /// <summary>Something for the panel that the hero does not have on.</summary>
    static ICollectable Spare(Member member, PanelCollectableData panel)
    {
        Func<ICollectable, bool> fits = panel switch { PanelItemData => ICollectableExtensions.IsGear, PanelSpellData => ICollectableExtensions.IsSpell, _ => ICollectableExtensions.IsMinion };
        return member.Collectables.Last(collectable => fits(collectable) && Loadout(member).GetCollectableEquipSlot(collectable) == "")
            .CreateLoadoutProgress(member.GetActiveHero()!.Level);
    }

    static AnchorCollectableDetailsMenu<SpellDataProgress>.InitData UltimateSpell(Member member)
    {
        const long id = 100;
        member.ApplyChangeSet(ChangeSet.Of(0,
            new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell).Id), new ChangeIntSet("Level", 3)]) { ResourceId = id },
            member.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(id, LoadoutResource.UltimateSpellEquipSlot)));
        return new(id, LoadoutResource.UltimateSpellEquipSlot);
    }

    /// <summary>For a piece that there are others of, with flux to choose as well.</summary>
    static CollectablePickerMenu.InitData SacrificePicker(Member member)
    {
        var piece = member.GetItem(WornItem(member))!;
        var copies = Enumerable.Range(1, 7).Select(at => new ChangeObjectAdd("Item",
            [new ChangeIntSet("ItemId", piece.ItemId), new ChangeIntSet("Level", at), new ChangeIntSet("CurrentRarity", piece.CurrentRarity), new ChangeIntSet("Element", at % 5)]) { ResourceId = at });
        member.ApplyChangeSet(ChangeSet.Of(0, [.. copies, new ChangeIntAdd("FluxEpic", 2)]));
        return new(piece, 4, null, "[COLLECTABLE_PICKER_HELP_ITEM]");
    }

    /// <summary>With some of its pieces on.</summary>
    static GearSetDetailsMenu.InitData GearSet(Member member, string set)
    {
        var pieces = ItemDataManager.GearSets[set].Select(id => DataManager<ItemData>.Get(id)!).Take(4).ToArray();
        foreach (var (at, piece) in pieces.Index())
            member.ApplyChangeSet(ChangeSet.Of(0,
                new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", piece.Id), new ChangeIntSet("Level", 9), new ChangeIntSet("CurrentRarity", at + 1), new ChangeIntSet("Element", at)]) { ResourceId = 100 + at },
                new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeNavigate(Loadout(member).ResourceId, new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(piece.Type.AsFirstEquipSlot()), 100 + at)))));
        return new(set);
    }

    static LoadoutResource Loadout(Member member) => member.GetActiveHero()!.ActiveLoadout!;
    static long WornItem(Member member) => Loadout(member).GetEquippedItemResourceId(EquipSlotType.Weapon);
    static AnchorRoomController.CollectableUpgradeData Upgrade(long id) => new(id, 1, 0, null);

    static ResourceChange[] Rewards =>
    [
        new ChangeExperienceAdd(900), new ChangeIntAdd("Coin", 120), new ChangeIntAdd("Gem", 5), ChestResource.Create(0, 2, 5, "", 0),
    ];

    static ResourceChange[] ContentsOfChest(Member member) =>
    [
        new ChangeIntAdd("Coin", 120), new ChangeIntAdd("ShardArmor", 8), Won(member.Items.First(item => !item.IsEquippedInAnyLoadout(member, out _))), Won(member.NormalSpells[^1]),
    ];

    /// <summary>As if it had just been found.</summary>
    static ChangeObjectAdd Won(WrappedResource thing)
    {
        string[] numbers = thing switch
        {
            ItemResource => ["ItemId", "Level", "CurrentRarity", "Element"],
            SpellResource => ["SpellId", "Level", "CurrentRarity"],
            _ => ["Tier", "Level", "ChestType", "DungeonChapterId"],
        };
        return new(thing.Type, [.. numbers.Select(name => new ChangeIntSet(name, thing.GetInt(ResourceCache.TypeHash[name])))]) { ResourceId = thing.ResourceId };
    }
}
