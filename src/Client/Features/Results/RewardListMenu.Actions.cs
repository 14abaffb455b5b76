namespace Ostrevan.Client;

// What the player can do with a reward at once.
public partial class RewardListMenu
{
    /// <summary>The reward that a request under way is about: the next one may be shown by the time it is answered.</summary>
    int actedOn = -1;

    public required TWButton UnlockButton { get; init; }
    public required Button SalvageButton { get; init; }

    /// <summary>The ways to open a chest, and to part with it.</summary>
    public required ChestActionButtons ChestActions { get; init; }
    public required MinionList ActionMinionList { get; init; }
    public required SceneObject ActionMinionGroup { get; init; }

    /// <summary>It has been opened, stored or sold, so that nothing is left to decide.</summary>
    public bool ChestRewardActioned { get; private set; }

    int ChestIndex => Array.FindIndex(PendingRewards, reward => reward is ChangeObjectAdd added && added.IsChest());

    /// <summary>Those who could open a chest now; none for nobody.</summary>
    public static List<MinionDataProgress>? GetAvailableMinionList(Member? member)
    {
        var minions = member?.Minions.Where(minion => !minion.IsResting && !member.TryGetMinionMission(minion.ResourceId, out _)).Reverse().Select(minion => minion.GetProgress()).ToList();
        return minions is { Count: > 0 } ? minions : null;
    }

    /// <summary>False when there is no chest for them, or none of them is free. A beginner learns one way after the other.</summary>
    bool ShowMinions(Action onLoaded)
    {
        if (RunTutorial != Tutorials.StepId.Invalid || ChestIndex < 0 || ChestRewardActioned) return false;
        if (NetMember?.GetChest(((ChangeObjectAdd)PendingRewards[ChestIndex]).ResourceId) is not { } chest || GetAvailableMinionList(NetMember) is not { } minions) return false;
        hasMinions = true;
        ActionMinionList.SetData(minions, this, onLoaded, chest, NetMember);
        return true;
    }

    bool hasMinions;

    void HideOptions()
    {
        foreach (var part in (SceneObject[])[UnlockButton.Object, SalvageButton.Object, ChestActions.Object, ActionMinionGroup]) part.SetActive(false);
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
                if (!ChestRewardActioned && member.GetChest(added.ResourceId) is { } chest) ShowChestActions(chest, member);
                break;
            case ChangeObjectAdd added when added.IsCollectable() && member.TryGetCollectable(added.ResourceId, out var collectable):
                SalvageButton.Object.SetActive(member.GetActiveHero()?.ActiveLoadout?.GetCollectableEquipSlot(collectable) is null or "");
                UnlockButton.Object.SetActive(BetterGear.FindEquipRequest(collectable, member) != null);
                UnlockButton.SetText(collectable.IsSpell() ? "[EQUIP_SPELL_HEADER]" : "[EQUIP_HEADER]");
                isWorthIt = UnlockButton.Object.ActiveSelf && BetterGear.IsWorthWearing(collectable, member);
                break;
            case ChangeBitArrayFlagAdd skin:
                UnlockButton.Object.SetActive(FindSkin(skin, member) != null);
                UnlockButton.SetText("[EQUIP_HEADER]");
                isWorthIt = UnlockButton.Object.ActiveSelf;
                break;
        }
        UnlockButton.Button!.SetCallToAction(isWorthIt);
        ContinueButton.SetCallToAction(!isWorthIt && !ChestActions.Object.ActiveSelf);
        InitialSelection = (isWorthIt ? UnlockButton : ChestActions.First)?.Rectangle ?? ContinueButton.Rectangle;
    }

    /// <summary>Who plays by keys or gamepad finds there what is wanted most.</summary>
    void SelectNextStep()
    {
        if (!IsOwnersActiveMenu()) return;
        if (Engine.VirtualMouse.IsEnabled) ControllerManager.Inst?.SetVirtualMousePointerToRectTransform(InitialSelection);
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

    static (string Message, object Data)? FindSkin(ChangeBitArrayFlagAdd skin, Member member) =>
        member.GetActiveHero() is { } hero && DataManager<CharacterData>.Get(hero.CharacterId)?.FileBase is { } hostName
        && IsOfSameClass(skin.ResourceTypeNoIndex, ResourceCache.SkinsOwned(hostName)) && member.IsSkinUnlocked(hostName, skin.Value) && hero.SkinId != skin.Value
            ? ("ChangeHeroSkin", (hero.ResourceId, skin.Value)) : null;

    static bool IsOfSameClass(string resource, string other) => string.Equals(
        ResourceUtility.RemoveCharacterTypeFromFilebase(resource), ResourceUtility.RemoveCharacterTypeFromFilebase(other), StringComparison.OrdinalIgnoreCase);

    // The buttons.

    public void ButtonEquip()
    {
        if (NetMember is not { } member) return;
        switch (Focused)
        {
            case ChangeObjectAdd added when member.TryGetCollectable(added.ResourceId, out var collectable): Equip(collectable, member); break;
            case ChangeBitArrayFlagAdd skin when FindSkin(skin, member) is var (message, wanted): Act(message, wanted); break;
        }
    }

    void Equip(ICollectable collectable, Member member)
    {
        if (BetterGear.FindEquipRequest(collectable, member) is not var (message, wanted)) return;
        var isSlotTaken = wanted is KeyValuePair<long, EquipSlotType> place && member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(place.Value) != 0;
        if (isSlotTaken) Compare((ItemResource)collectable, member);
        else if (wanted is KeyValuePair<long, int> { Value: BetterGear.NoFreeSlot }) PickSlot((SpellResource)collectable, member);
        else if (collectable is SpellResource spell) EquipSpell(spell, ((KeyValuePair<long, int>)wanted).Value, member);
        else Act(message, wanted);
    }

    /// <summary>What would come off is seen beside it.</summary>
    void Compare(ItemResource item, Member member)
    {
        var worn = CurrentRewardDataIndex;
        revealNextRewardTaskHandle.Kill();
        Owner?.BeginPushChildMenu("Inventory/PF_Menu_CollectableCompareItem", new CollectableCompareMenu.InitData(
            item.GetProgress(member.GetActiveHero()!.Level, false), onEquipped: () => Rename(worn, "[EQUIPPED_AFFIX]")));
    }

    void PickSlot(SpellResource spell, Member member)
    {
        revealNextRewardTaskHandle.Kill();
        Owner?.BeginPushChildMenu(AssetAddressConstants.Menu_SpellSlotPickerMenu, new EquipSlotPickerMenu.InitData(
            spell.ResourceId, member.GetActiveHero()!.ActiveLoadout!.GetSpellLoadout(includeUltimate: false), (_, slot) => EquipSpell(spell, slot, member)));
    }

    /// <summary>The same spell twice is seldom wanted.</summary>
    void EquipSpell(SpellResource spell, int slot, Member member)
    {
        if (member.GetActiveHero()!.ActiveLoadout!.GetDuplicateSpell(spell, member, slot) == 0) Send();
        else MessageDialog.ShowMessage("[ARE_YOU_SURE_HEADER]", "[EQUIP_SPELL_DUPLICATE]", "[CANCEL_HEADER]", "[EQUIP_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept) Send();
        });

        void Send() => Act("EquipSpell", KeyValuePair.Create(spell.ResourceId, slot));
    }

    /// <summary>What is taken apart is gone, so the player sees first what it gives.</summary>
    public void ButtonSalvage()
    {
        if (Focused is not ChangeObjectAdd added || NetMember?.TryGetCollectable(added.ResourceId, out var collectable) != true) return;
        revealNextRewardTaskHandle.Kill();
        Owner?.BeginPushChildMenu(SalvageMenu.Address, SalvageMenu.InitData.BuildSalvageMenuData(collectable!, isConfirmed =>
        {
            if (isConfirmed) Act("Salvage" + added.ResourceType, added.ResourceId);
        }));
    }

    void Act(string message, object wanted)
    {
        revealNextRewardTaskHandle.Kill();
        SendMenuControllerEvent(message, wanted);
    }

    // A chest is the player's already, so storing it needs room and nothing else.

    public void ButtonStoreChest() => StoreChest(0);

    public void ButtonActionChestWithMinion(long minionResourceId) => StoreChest(minionResourceId);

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
        if (minionResourceId != 0) SendMenuControllerEvent("SendMinionOnMission", KeyValuePair.Create(minionResourceId, ((ChangeObjectAdd)PendingRewards[index]).ResourceId));
    }

    IEnumerator<Wait> MakeRoomAsync(int index, long minionResourceId)
    {
        var (chest, result) = (((ChangeObjectAdd)PendingRewards[index]).ResourceId, ChestActionMenu.ResultType.Error);
        yield return Wait.For(Owner!.BeginPushChildMenu(ChestActionMenu.Address, new ChestActionMenu.InitData(chest, answer => result = answer)));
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

    public override void OnSyncInfoStarted(EditableSyncInfo sync)
    {
        actedOn = CurrentRewardDataIndex;
        if (ChestOpening.IsAwaited(sync))
        {
            BusyRef++;
            SkipLessonToCome();
        }
        base.OnSyncInfoStarted(sync);
    }

    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        if (ChestOpening.IsAwaited(sync)) BusyRef--;
        if (sync.GetError() || actedOn < 0) return;
        switch (sync.SyncName)
        {
            case ClientRoom.SYNC_NAME_CHEST_UNLOCK or ClientRoom.SYNC_NAME_MISSION_SKIP or ClientRoom.SYNC_NAME_MISSION_ACCEPT:
                Engine.Tasks.Start(UnlockChestAsync(actedOn, ChestOpening.TakeContents(sync)), under: Object);
                break;
            case ClientRoom.SYNC_NAME_CHEST_SALVAGE: FinishChest(actedOn, "[SALVAGED_AFFIX]"); break;
            case ClientRoom.SYNC_NAME_MISSION_NEW when ChestIndex >= 0: ShowMinionOf((ChangeObjectAdd)PendingRewards[ChestIndex], RewardEntries[ChestIndex]); break;
            case ClientRoom.SYNC_NAME_SALVAGE_ITEM or ClientRoom.SYNC_NAME_SALVAGE_SPELL or ClientRoom.SYNC_NAME_SALVAGE_MINION: Rename(actedOn, "[SALVAGED_AFFIX]"); break;
            case ClientRoom.SYNC_NAME_EQUIP_SPELL: Rename(actedOn, "[LEARNED_AFFIX]"); break;
            case ClientRoom.SYNC_NAME_EQUIP_ITEM or "Generic_ChangeHeroSkin": Rename(actedOn, "[EQUIPPED_AFFIX]"); break;
        }
        base.OnSyncInfoCompleted(sync);
    }

    IEnumerator<Wait> UnlockChestAsync(int index, IReadOnlyList<ResourceChange> rewards)
    {
        var chest = (ChangeObjectAdd)PendingRewards[index];
        yield return Wait.For(Owner!.BeginPushChildMenu("PF_OpenChestMenu", new OpenChestMenu.InitData(
            chest.Hash, chest.GetChestTier(), rewards, data.BackgroundImageAddress, OpenChestMenuTutorial, isFromRewardsList: true, onRewardListCloseOverride: null)));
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
