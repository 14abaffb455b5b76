namespace Ostrevan.Client;

// What the player can do with a reward at once.
public partial class RewardListMenu
{
    public required TWButton UnlockButton { get; init; }
    public required Button SalvageButton { get; init; }

    /// <summary>The ways to open a chest, and to part with it.</summary>
    public required ChestActionButtons ChestActions { get; init; }
    public required MinionList ActionMinionList { get; init; }
    public required SceneObject ActionMinionGroup { get; init; }

    /// <summary>It has been opened, stored or sold, so that nothing is left to decide.</summary>
    public bool ChestRewardActioned { get; private set; }

    int ChestIndex => Array.FindIndex(PendingRewards, reward => reward is ChangeObjectAdd added && added.IsChest());

    /// <summary>False when there is no chest for them, or none of them is free. A beginner learns one way after the other.</summary>
    bool ShowMinions(Action onLoaded)
    {
        if (RunTutorial != Tutorials.StepId.Invalid || ChestIndex < 0 || ChestRewardActioned) return false;
        if (NetMember?.GetChest(((ChangeObjectAdd)PendingRewards[ChestIndex]).ResourceId) is not { } chest
            || MinionList.GetAvailableMinionList(NetMember) is not { } minions) return false;
        hasMinions = true;
        ActionMinionList.SetData(minions, this, onLoaded, chest, NetMember);
        return true;
    }

    bool hasMinions;

    void HideOptions()
    {
        foreach (var part in (SceneObject[])[UnlockButton.Object, SalvageButton.Object, ChestActions.Object, ActionMinionGroup])
            part.SetActive(false);
        HelpLabel.Object.SetActive(true);
        InformationFitter.Width = InformationWidth;
        ContinueButton.SetCallToAction(true);
    }

    void SetExtraOptionsDisplay(ResourceChange reward, Member member)
    {
        HideOptions();
        var isWorthIt = false;
        switch (reward)
        {
            case ChangeObjectAdd added when added.IsChest():
                // It tells what can still be done.
                HelpLabel.Object.SetActive(!ChestRewardActioned);
                if (!ChestRewardActioned && member.GetChest(added.ResourceId) is { } chest) ShowChestActions(chest, member);
                break;
            case ChangeObjectAdd added when added.IsCollectable() && member.TryGetCollectable(added.ResourceId, out var collectable):
                SalvageButton.Object.SetActive(!BetterGear.IsWorn(collectable, member));
                UnlockButton.Object.SetActive(CanPutOn(reward, member) && !BetterGear.IsKnownBetter(collectable, member));
                UnlockButton.SetText(CollectableKind.Of(collectable).EquipText);
                isWorthIt = UnlockButton.Object.ActiveSelf && collectable.IsImprovement(member);
                break;
            case ChangeBitArrayFlagAdd:
                UnlockButton.Object.SetActive(CanPutOn(reward, member));
                UnlockButton.SetText("[EQUIP_HEADER]");
                isWorthIt = UnlockButton.Object.ActiveSelf;
                break;
        }
        UnlockButton.Button!.SetCallToAction(isWorthIt);
        ContinueButton.SetCallToAction(!isWorthIt && !ChestActions.Object.ActiveSelf);
        InitialSelection = (isWorthIt ? UnlockButton : ChestActions.First)?.Rectangle ?? WayOn.Rectangle;
    }

    Button WayOn => ContinueButton.Object.ActiveSelf ? ContinueButton : SkipButton.Object.ActiveSelf ? SkipButton : NextButton;

    /// <summary>The same press goes on when the button for it has changed.</summary>
    void LeadOn()
    {
        if (InitialSelection == WayOn.Rectangle) return;
        InitialSelection = WayOn.Rectangle;
        SelectNextStep();
    }

    /// <summary>Who plays by keys or gamepad finds there what is wanted most.</summary>
    void SelectNextStep()
    {
        if (!IsOwnersActiveMenu()) return;
        if (Engine.VirtualMouse.IsEnabled) ControllerManager.Inst?.LeadPointerTo(InitialSelection);
        else if (Engine.Navigator.IsInUse) InitialSelection?.Object.GetComponentInChildren<Selectable>()?.Select();
    }

    void ShowChestActions(ChestResource chest, Member member)
    {
        ChestActions.Object.SetActive(true);
        ChestActions.SetData(chest, member);
        InformationFitter.Width = WidthForChests;
        ActionMinionGroup.SetActive(hasMinions);
        HelpLabel.Object.SetActive(!hasMinions);
        ActionMinionList.SetActioningChestData(chest);
    }

    // Where it could be worn.

    /// <summary>Also what has been worn here, until the next reward took its place.</summary>
    static bool CanPutOn(ResourceChange reward, Member member) => reward switch
    {
        ChangeObjectAdd added when added.IsCollectable() && member.TryGetCollectable(added.ResourceId, out var collectable) =>
            BetterGear.FindSlot(collectable, member) != null,
        ChangeBitArrayFlagAdd skin => CanWear(skin, member),
        _ => false,
    };

    /// <summary>Whether it is a look that the hero could change to.</summary>
    static bool CanWear(ChangeBitArrayFlagAdd skin, Member member) =>
        member.GetActiveHero() is { } hero && DataManager<CharacterData>.Get(hero.CharacterId)?.FileBase is { } hostName
        && IsOfSameClass(skin.ResourceTypeNoIndex, ResourceCache.SkinsOwned(hostName)) && member.IsSkinUnlocked(hostName, skin.Value)
            && hero.SkinId != skin.Value;

    static bool IsOfSameClass(string resource, string other) => string.Equals(
        ResourceUtility.RemoveCharacterTypeFromFilebase(resource), ResourceUtility.RemoveCharacterTypeFromFilebase(other),
        StringComparison.OrdinalIgnoreCase);

    // The buttons.

    public void ButtonEquip()
    {
        if (NetMember is not { } member) return;
        switch (Focused)
        {
            case ChangeObjectAdd added
                when member.TryGetCollectable(added.ResourceId, out var collectable): Equip(collectable, member); break;
            case ChangeBitArrayFlagAdd skin when CanWear(skin, member):
                Act(room => room.Do_ChangeHeroSkin(member.GetActiveHero()!.ResourceId, skin.Value), "[EQUIPPED_AFFIX]");
                break;
        }
    }

    void Equip(ICollectable collectable, Member member)
    {
        if (BetterGear.FindSlot(collectable, member) is not { } slot) return;
        if (collectable is SpellResource spell)
        {
            if (slot == BetterGear.NoFreeSlot) PickSlot(spell, member);
            else EquipSpell(spell, slot, member);
        }
        else if (member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId((EquipSlotType)slot) != 0)
            Compare((ItemResource)collectable, member);
        else Act(room => Wardrobe.EquipItem(room, collectable.ResourceId, (EquipSlotType)slot), "[EQUIPPED_AFFIX]");
    }

    /// <summary>What would come off is seen beside it.</summary>
    void Compare(ItemResource item, Member member)
    {
        var worn = CurrentRewardDataIndex;
        StopRevealing();
        Owner?.BeginPushChildMenu(AssetAddressConstants.Menu_CollectableCompareItem, new CollectableCompareMenu.InitData(
            item.GetProgress(member.GetActiveHero()!.Level, false), onEquipped: () => Rename(worn, "[EQUIPPED_AFFIX]")));
    }

    void PickSlot(SpellResource spell, Member member)
    {
        StopRevealing();
        Owner?.BeginPushChildMenu(AssetAddressConstants.Menu_SpellSlotPickerMenu, new EquipSlotPickerMenu.InitData(
            spell.ResourceId, member.GetActiveHero()!.ActiveLoadout!.GetSpellLoadout(includeUltimate: false), (_, slot) =>
                EquipSpell(spell, slot, member)));
    }

    void EquipSpell(SpellResource spell, int slot, Member member) => Wardrobe.AskBeforeCopy(spell, slot, member, () =>
        Act(room => Wardrobe.EquipSpell(room, spell.ResourceId, slot), "[LEARNED_AFFIX]"));

    /// <summary>What is taken apart is gone, so the player sees first what it gives.</summary>
    public void ButtonSalvage()
    {
        if (Focused is not ChangeObjectAdd added || NetMember?.TryGetCollectable(added.ResourceId, out var collectable) != true) return;
        StopRevealing();
        Owner?.BeginPushChildMenu(SalvageMenu.Address, SalvageMenu.InitData.BuildSalvageMenuData(collectable!, isConfirmed =>
        {
            if (isConfirmed) Act(room => CollectableKind.Of(collectable!).Salvage(room, added.ResourceId), "[SALVAGED_AFFIX]",
                gained => StructureController.UpdateDisplayedCurrenciesWithRewards(gained, skipWallet: true));
        }));
    }

    /// <param name="affix">What is written on the reward then. The next one may be shown by that time.</param>
    void Act(Func<ClientRoom, SyncInfo<List<ResourceChange>>> request, string affix, Action<List<ResourceChange>>? showGains = null)
    {
        var index = CurrentRewardDataIndex;
        StopRevealing();
        AskAndShow(request, changes =>
        {
            Rename(index, affix);
            showGains?.Invoke(changes);
        });
    }

    /// <summary>The player is busy with this one. Then the next one comes by itself, or sooner by a press.</summary>
    void StopRevealing()
    {
        revealNextRewardTaskHandle.Kill();
        ContinueButton.Object.SetActive(true);
        if (!IsAllRevealed && RewardLingerTimer >= 0) revealNextRewardTaskHandle = Engine.Tasks.Start(GoOnRevealingAsync(), under: Object);
    }

    IEnumerator<Wait> GoOnRevealingAsync()
    {
        // What the player wants to see is on its way.
        yield return Wait.NextFrame;
        yield return Wait.While(() => InputBlocked || !IsOwnersActiveMenu() || MessageDialog.ShowingDialog, mayLast: true);
        yield return Wait.Seconds(RewardLingerTimer);
        // The wallet may still be counting what came of it.
        yield return Wait.While(() => MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is WalletMenu, mayLast: true);
        RevealNextReward(disableExtraOptions: true);
    }

    // A chest is the player's already, so storing it needs room and nothing else.

    public void ButtonStoreChest() => StoreChest(0);

    public void ButtonActionChestWithMinion(long minionResourceId) =>
        ChestActions.ConfirmMinion(minionResourceId, () => StoreChest(minionResourceId));

    /// <summary>False when there is none to store.</summary>
    /// <param name="sendMinionResourceId">Who opens it meanwhile; 0 for nobody.</param>
    bool StoreChest(long sendMinionResourceId)
    {
        if (ChestIndex is not (>= 0 and var index) || ChestRewardActioned || NetMember is not { } member) return false;
        if (member.Chests.Count > member.MaxStoredChests) Engine.Tasks.Start(MakeRoomAsync(index, sendMinionResourceId), under: Object);
        else FinishStoring(index, sendMinionResourceId);
        return true;
    }

    void FinishStoring(int index, long minionResourceId)
    {
        FinishChest(index, "[STORED_AFFIX]");
        if (minionResourceId == 0) return;
        var chest = (ChangeObjectAdd)PendingRewards[index];
        SkipLessonToCome();
        AskAndShow((ClientRoom room) => room.Do_MissionNew(chest.ResourceId, minionResourceId),
            _ => ShowMinionOf(chest, RewardEntries[index]));
    }

    IEnumerator<Wait> MakeRoomAsync(int index, long minionResourceId)
    {
        var chest = ((ChangeObjectAdd)PendingRewards[index]).ResourceId;
        var result = ChestActionMenu.ResultType.Error;
        yield return Wait.For(
            Owner!.BeginPushChildMenu(ChestActionMenu.Address, new ChestActionMenu.InitData(chest, answer => result = answer)));
        yield return Wait.Until(IsOwnersActiveMenu, mayLast: true);
        if (result == ChestActionMenu.ResultType.Error) Debug.LogError("Chest action encountered an error");
        if (result != ChestActionMenu.ResultType.Stored)
        {
            SetRewardData(CurrentRewardDataIndex);
            yield break;
        }
        FinishStoring(index, minionResourceId);
        if (minionResourceId == 0) CloseMenu();
    }

    // What becomes of it.

    void ListenToChest()
    {
        ShowPrices(ChestActions.ShowPrices);
        ChestActions.Asking = SkipLessonToCome;
        ChestActions.Opened = (chest, contents) => Engine.Tasks.Start(UnlockChestAsync(IndexOf(chest), contents), under: Object);
        ChestActions.Salvaged = chest => FinishChest(IndexOf(chest), "[SALVAGED_AFFIX]");
    }

    int IndexOf(ChestResource chest) =>
        Array.FindIndex(PendingRewards, reward => reward is ChangeObjectAdd added && added.ResourceId == chest.ResourceId);

    IEnumerator<Wait> UnlockChestAsync(int index, IReadOnlyList<ResourceChange> rewards)
    {
        var chest = (ChangeObjectAdd)PendingRewards[index];
        yield return Wait.For(Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            chest.Hash, chest.GetChestTier(), rewards, data.BackgroundImageAddress, OpenChestMenuTutorial, isFromRewardsList: true,
            onRewardListCloseOverride: null)));
        yield return Wait.Until(IsOwnersActiveMenu, mayLast: true);
        OnChestRewardUnlocked();
        RewardEntries[index].SetData(RewardUtility.GetOpenChestIconAddress(chest.Hash, chest.GetChestTier()), "", setSubLabelActive: false);
        FinishChest(index, "[UNLOCKED_AFFIX]");
    }

    void FinishChest(int index, string affix)
    {
        ChestRewardActioned = true;
        Rename(index, affix);
        ShowNavigationMenu();
    }
}
