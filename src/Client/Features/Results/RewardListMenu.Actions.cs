namespace Ostrevan.Client;

// What is told of a reward, and what the player can do with it at once.
public partial class RewardListMenu
{
    string?[] overrideNames = [];

    /// <summary>The reward that a request under way is about: the next one may be shown by the time it is answered.</summary>
    int actedOn = -1;

    public required CanvasGroupController RewardInformationCanvas { get; init; }
    public required Label NameLabel { get; init; }
    public required Label HelpLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required Label AmountLabel { get; init; }
    public required Label RarityLabel { get; init; }
    public required TWImage ElementImage { get; init; }

    public required Button UnlockButton { get; init; }
    public required Button SalvageButton { get; init; }

    /// <summary>The ways to open a chest, and to part with it.</summary>
    public required SceneObject ChestActionCanvas { get; init; }
    public required TWButton OpenChestKeyButton { get; init; }
    public required TWButton OpenChestGemsButton { get; init; }
    public required TWButton SalvageChestButton { get; init; }

    /// <summary>It has been opened, stored or sold, so that nothing is left to decide.</summary>
    public bool ChestRewardActioned { get; private set; }

    /// <param name="disableExtraOptions">Only tells.</param>
    void SetRewardData(int index, bool disableExtraOptions = false)
    {
        if (index < 0 || NetMember is not { } member) return;
        var about = RewardDescription.Of(PendingRewards[index], member, data);
        NameLabel.SetLocalizedText(overrideNames[index] ?? about.Name);
        HelpLabel.SetLocalizedText(about.Help);
        Show(LevelLabel, about.Level > 0 ? "[LEVEL_N]".Localize(about.Level) : "");
        Show(AmountLabel, about.Amount is { } amount ? "[X_N]".Localize(amount.Localize()) : "");
        Show(RarityLabel, about.Rarity >= 0 ? TextUtility.GetColouredRarityName(about.Rarity) : "");
        ElementImage.SetImageAddress(about.Element >= 0 ? AssetAddressUtility.MasteryIcon(about.Element) : "");
        if (disableExtraOptions) HideOptions();
        else SetExtraOptionsDisplay(PendingRewards[index], member);

        static void Show(Label label, string text)
        {
            label.Object.SetActive(text != "");
            label.Text = text;
        }
    }

    void HideOptions()
    {
        foreach (var part in (SceneObject[])[UnlockButton.Object, SalvageButton.Object, ChestActionCanvas]) part.SetActive(false);
    }

    void SetExtraOptionsDisplay(ResourceChange reward, Member member)
    {
        HideOptions();
        switch (reward)
        {
            case ChangeObjectAdd chest when chest.IsChest():
                if (!ChestRewardActioned && member.GetChest(chest.ResourceId) != null) ShowChestActions(chest, member);
                break;
            case ChangeObjectAdd added when added.IsCollectable() && member.TryGetCollectable(added.ResourceId, out var collectable):
                SalvageButton.Object.SetActive(true);
                UnlockButton.Object.SetActive(FindSlot(collectable, member) != null);
                break;
            case ChangeBitArrayFlagAdd skin when FindSkin(skin, member) != null:
                UnlockButton.Object.SetActive(true);
                break;
        }
    }

    void ShowChestActions(ChangeObjectAdd chest, Member member)
    {
        chest.GetChestVariables(out var tier, out var type);
        var (keys, cost, price) = (member.GetNumKeys(tier), GetGemCost(tier, type), GameVariables.Inst.ChestSalvageReward);
        ChestActionCanvas.SetActive(true);
        OpenChestKeyButton.SetText("[N_SLASH_N]", TextUtility.ColorString(keys > 0 ? "Text_Green" : "Text_Red", keys.Localize()), 1.Localize());
        OpenChestKeyButton.SetIcon(RewardUtility.GetResourceIconAddress(ResourceCache.GetChestKeyResourceHash(tier)));
        OpenChestGemsButton.SetText("[N_SLASH_N]", TextUtility.ColorString(member.Gems >= cost ? "Text_Green" : "Text_White", member.Gems.Localize()), cost.Localize());
        SalvageChestButton.SetText("[EARN_N]", price[Math.Clamp(tier, 0, price.Length - 1)].Localize());
    }

    static int GetGemCost(int tier, int type)
    {
        var costs = GameVariables.Inst.ChestUnlockCostByType;
        var ofType = costs[Math.Clamp(type, 0, costs.Length - 1)];
        return ofType[Math.Clamp(tier, 0, ofType.Length - 1)];
    }

    // Where it could be worn.

    /// <summary>The event that puts it on; none when it cannot be worn, or is worn already.</summary>
    static (string Message, object Data)? FindSlot(ICollectable collectable, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return null;
        if (collectable.IsGear() && DataManager<ItemData>.Get(collectable.CollectableId) is { } item)
        {
            var slots = item.Type.AvailableEquipSlots();
            if (slots.Any(slot => loadout.GetEquippedItemResourceId(slot) == collectable.ResourceId)) return null;
            // An empty one, or else the last.
            var slot = slots.Where(slot => loadout.GetEquippedItemResourceId(slot) == 0).DefaultIfEmpty(slots[^1]).First();
            return ("EquipItem", KeyValuePair.Create(collectable.ResourceId, slot));
        }
        if (!collectable.IsSpell() || DataManager<SpellData>.Get(collectable.CollectableId) is not { IsUltimateSpell: false }) return null;
        var spells = loadout.GetSpellLoadout(includeUltimate: false);
        var free = Enumerable.Range(0, spells.Length).Where(slot => spells[slot] == 0 && hero.IsSpellEquipSlotUnlocked(slot)).DefaultIfEmpty(-1).First();
        return free < 0 || spells.Contains(collectable.ResourceId) ? null : ("EquipSpell", KeyValuePair.Create(collectable.ResourceId, free));
    }

    static (string Message, object Data)? FindSkin(ChangeBitArrayFlagAdd skin, Member member) =>
        member.GetActiveHero() is { } hero && DataManager<CharacterData>.Get(hero.CharacterId)?.FileBase is { } hostName
        && skin.ResourceTypeNoIndex.Equals("SkinsOwned_" + hostName, StringComparison.OrdinalIgnoreCase) && hero.SkinId != skin.Value
            ? ("ChangeHeroSkin", (hero.ResourceId, skin.Value)) : null;

    // The buttons.

    public void ButtonEquipOrUnlockChest()
    {
        if (InputBlocked || NetMember is not { } member) return;
        var wish = Focused switch
        {
            ChangeObjectAdd added when member.TryGetCollectable(added.ResourceId, out var collectable) => FindSlot(collectable, member),
            ChangeBitArrayFlagAdd skin => FindSkin(skin, member),
            _ => null,
        };
        if (wish is var (message, wanted)) Act(message, wanted);
    }

    public void ButtonUnlockChestWithKeys() => ActOnChest("UnlockChestWithKeys");
    public void ButtonSalvageChest() => ActOnChest("SalvageChest");

    public void ButtonUnlockChestWithGems()
    {
        if (InputBlocked || Focused is not ChangeObjectAdd chest) return;
        chest.GetChestVariables(out var tier, out var type);
        ShowResourceSpendConfirmationOrUpsellMenu(new ChangeIntRemove("Gem", -GetGemCost(tier, type)), () => ActOnChest("UnlockChestWithGems"));
    }

    /// <summary>What is taken apart is gone, so the player is asked.</summary>
    public void ButtonSalvage()
    {
        if (InputBlocked || Focused is not ChangeObjectAdd added) return;
        MessageDialog.ShowMessage("[ARE_YOU_SURE_HEADER]", CollectableUtility.GetCollectableName(added), "[CANCEL_HEADER]", "[SALVAGE_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept) Act("Salvage" + added.ResourceType, added.ResourceId);
        });
    }

    /// <summary>It is in the vault already, so that nothing but the player's word is needed. False when there is none to store.</summary>
    bool StoreChest()
    {
        var index = Array.FindIndex(PendingRewards, reward => reward is ChangeObjectAdd added && added.IsChest());
        if (index < 0 || ChestRewardActioned) return false;
        FinishChest(index, "[STORED_AFFIX]");
        return true;
    }

    void ActOnChest(string message)
    {
        if (!InputBlocked && Focused is ChangeObjectAdd chest && chest.IsChest()) Act(message, chest.ResourceId);
    }

    void Act(string message, object wanted)
    {
        actedOn = CurrentRewardDataIndex;
        revealNextRewardTaskHandle.Kill();
        SendMenuControllerEvent(message, wanted);
    }

    // What becomes of it.

    static bool IsAboutChest(EditableSyncInfo sync) => sync.SyncName is ClientRoom.SYNC_NAME_CHEST_UNLOCK or ClientRoom.SYNC_NAME_CHEST_SALVAGE or ClientRoom.SYNC_NAME_MISSION_NEW;

    public override void OnSyncInfoStarted(EditableSyncInfo sync)
    {
        if (IsAboutChest(sync)) BusyRef++;
        base.OnSyncInfoStarted(sync);
    }

    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        if (IsAboutChest(sync)) BusyRef--;
        if (sync.GetError() || actedOn < 0) return;
        switch (sync.SyncName)
        {
            case ClientRoom.SYNC_NAME_CHEST_UNLOCK:
                FinishChest(actedOn, "[UNLOCKED_AFFIX]");
                ShowContents(sync.result as List<ResourceChange> ?? []);
                break;
            case ClientRoom.SYNC_NAME_CHEST_SALVAGE: FinishChest(actedOn, "[SALVAGED_AFFIX]"); break;
            case ClientRoom.SYNC_NAME_SALVAGE_ITEM or ClientRoom.SYNC_NAME_SALVAGE_SPELL or ClientRoom.SYNC_NAME_SALVAGE_MINION: Rename(actedOn, "[SALVAGED_AFFIX]"); break;
            case ClientRoom.SYNC_NAME_EQUIP_ITEM or ClientRoom.SYNC_NAME_EQUIP_SPELL or "Generic_ChangeHeroSkin": Rename(actedOn, "[EQUIPPED_AFFIX]"); break;
        }
        base.OnSyncInfoCompleted(sync);
    }

    /// <summary>Without a screen in which chests open, their contents come at once.</summary>
    void ShowContents(List<ResourceChange> contents) => Owner?.BeginPushChildMenu(PopOverAddress, new InitData(contents) { OnPushAudioEvent = "Play_OpenLoot" });

    void FinishChest(int index, string affix)
    {
        ChestRewardActioned = true;
        Rename(index, affix);
        ShowNavigationMenu();
    }

    /// <summary>The name says from now on what has become of it.</summary>
    void Rename(int index, string affix)
    {
        if (NetMember is not { } member) return;
        overrideNames[index] = $"{RewardDescription.Of(PendingRewards[index], member, data).Name.Localize()} {affix.Localize()}";
        SetRewardData(CurrentRewardDataIndex);
    }
}
