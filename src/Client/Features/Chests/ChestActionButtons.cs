namespace Ostrevan.Client;

/// <summary>What the player can do with a chest, what each of it costs, and the requests for it. They are made through the menu
/// that the buttons stand in.</summary>
public sealed partial class ChestActionButtons : WindowLayout
{
    VyrnMenu? menu;
    int hurryingPrice;
    TaskHandle waiting;

    public required TWButton OpenChestKeyButton { get; init; }
    public required TWButton OpenChestGemsButton { get; init; }
    /// <summary>Ends the waiting for a minion, or opens what it has unlocked.</summary>
    public required TWButton MinionMissionButton { get; init; }
    public required TWButton SalvageChestButton { get; init; }
    public required TWButton StoreChestButton { get; init; }
    /// <summary>Say how the chest opens; the buttons' own texts tell the price.</summary>
    public required Label KeyCaption { get; init; }
    public required Label MissionCaption { get; init; }

    public required GridGroup Grid { get; init; }

    /// <summary>Keys also open what a minion is still working on.</summary>
    public bool HasKeysDuringMission { get; init; }

    /// <summary>A request begins.</summary>
    public Action? Asking { get; set; }
    /// <summary>With what the chest held.</summary>
    public Action<ChestResource, List<ResourceChange>>? Opened { get; set; }
    public Action<ChestResource>? Salvaged { get; set; }

    public ChestResource? Chest { get; private set; }

    /// <summary>In the order in which they stand.</summary>
    public TWButton[] All => [OpenChestKeyButton, MinionMissionButton, OpenChestGemsButton, SalvageChestButton, StoreChestButton];

    /// <summary>Of those that can be pressed; none without a chest.</summary>
    public TWButton? First => Array.Find(All, static button => button.Object.ActiveInHierarchy && button.IsInteractable());

    static GameVariables Variables => GameVariables.Inst;

    VyrnMenu Menu => menu ??= Object.GetComponentInParent<VyrnMenu>()!;

    /// <summary>Whoever has no key finds one in the shop, where it may cost less than opening the chest for gems.</summary>
    public void ButtonUnlockChestWithKeys()
    {
        if (!CanAct) return;
        if (HasKey(Chest!, Menu.NetMember!)) Open(allowKeys: true);
        else Menu.Send(MenuMessages.ShowMissingResource, new ChangeIntRemove(ResourceCache.GetChestKeyResourceName(Chest!.Tier), -1));
    }

    public void ButtonUnlockChestWithGems()
    {
        if (CanAct) Menu.ShowResourceSpendConfirmationOrUpsellMenu(
            [GetGemPrice(Chest!)], () => Open(allowKeys: false), "[SHOP_GEMS_REQUIRED_UNLOCK_CHEST]");
    }

    public void ButtonCompleteMission()
    {
        if (!CanAct || !Menu.NetMember!.TryGetChestMission(Chest!.ResourceId, out var mission)) return;
        Asking?.Invoke();
        var chest = Chest;
        ChestOpening.Open(Menu, mission, contents => Opened?.Invoke(chest, contents));
    }

    /// <summary>Nobody ever learns what was in it, so the player sees first what it gives.</summary>
    public void ButtonSalvage()
    {
        if (!CanAct) return;
        Asking?.Invoke();
        var chest = Chest!;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, SalvageMenu.Address,
            SalvageMenu.InitData.BuildChestSalvageMenuData(chest, Menu.NetMember!, isConfirmed =>
            {
                if (isConfirmed && Menu.NetMember?.GetChest(chest.ResourceId) != null)
                    Menu.Ask((ClientRoom room) => room.Do_SalvageChest(chest.ResourceId), gained =>
                    {
                        StructureController.UpdateDisplayedCurrenciesWithRewards(gained, skipWallet: true);
                        Salvaged?.Invoke(chest);
                    });
            }));
    }

    public void ConfirmMinion(long minionResourceId, Action onConfirmed)
    {
        if (CanAct && Menu.NetMember!.TryGetMinion(minionResourceId, out var minion)) ChestOpening.ConfirmMinion(Chest!, minion, () =>
        {
            if (Object.Exists() && CanAct) onConfirmed();
        });
    }

    /// <param name="allowKeys">Else it is opened for gems.</param>
    void Open(bool allowKeys)
    {
        if (!CanAct) return;
        Asking?.Invoke();
        var chest = Chest!;
        ChestOpening.Open(Menu, chest.ResourceId, contents => Opened?.Invoke(chest, contents), allowKeys, !allowKeys);
    }

    /// <summary>Until its menu closes, buttons outlive a chest that has been opened.</summary>
    bool CanAct => Chest != null && Menu.NetMember?.GetChest(Chest.ResourceId) != null;

    /// <summary>In an upright window there is room for three, and four stand in pairs.</summary>
    protected override void Arrange() => Grid.Columns = !IsNarrow ? 0 : All.Count(static button => button.Object.ActiveSelf) == 3 ? 3 : 2;

    /// <param name="isStored">It has its place already.</param>
    public void SetData(ChestResource chest, Member member, bool isStored = false)
    {
        Chest = chest;
        waiting.Kill();
        var hasMission = member.TryGetChestMission(chest.ResourceId, out var mission);
        var isReady = hasMission && mission!.IsTimerFinished(member.GetDate());
        Show(MinionMissionButton, hasMission);
        Show(OpenChestGemsButton, !hasMission && !chest.IsUnlocked);
        Show(OpenChestKeyButton, !hasMission || !isReady && HasKeysDuringMission);
        Show(SalvageChestButton, !isReady);
        if (isReady)
        {
            MinionMissionButton.SetText("[OPEN_CHEST]");
            MinionMissionButton.SetInteratable(true);
            MinionMissionButton.Button!.SetCallToAction(true);
        }
        else if (hasMission) waiting = Engine.Tasks.Start(FollowMissionAsync(chest, member, isStored), under: Object);
        MissionCaption.SetLocalizedText(isReady ? "[MISSION_COMPLETE!]" : "[CHEST_FINISH_MISSION]");
        MinionMissionButton.SetIconActive(!isReady);
        ShowPrices(chest, member);
        SalvageChestButton.SetText("[EARN_N]", Variables.GetChestSalvageReward(chest.Tier).Value.Localize());
        SalvageChestButton.SetIcon(IconOf(Variables.ChestSalvageRewardType));
        ShowRoom(member, isStored);
        Arrange();
    }

    /// <summary>As the purse is now.</summary>
    public void ShowPrices()
    {
        if (CanAct) ShowPrices(Chest!, Menu.NetMember!);
    }

    void ShowPrices(ChestResource chest, Member member)
    {
        if (member.TryGetChestMission(chest.ResourceId, out var mission) && !mission.IsTimerFinished(member.GetDate()))
            ShowHurrying(member, mission.GetSkipCost(member.GetDate()));
        ShowUnlocking(chest, member);
    }

    /// <summary>The less time is left, the less it costs to end the waiting.</summary>
    IEnumerator<Wait> FollowMissionAsync(ChestResource chest, Member member, bool isStored)
    {
        while (member.TryGetChestMission(chest.ResourceId, out var mission) && !mission.IsTimerFinished(member.GetDate()))
        {
            if (mission.GetSkipCost(member.GetDate()) is { } price && price.Value != hurryingPrice) ShowHurrying(member, price);
            yield return Wait.Seconds(1);
        }
        if (member.GetChest(chest.ResourceId) != null) SetData(chest, member, isStored);
    }

    void ShowHurrying(Member member, ChangeIntRemove? price)
    {
        hurryingPrice = price?.Value ?? 0;
        var owned = member.MinionMissionSpeedUpResourceCount;
        var cost = -(price?.Value ?? 0);
        var canPay = price == null || member.EvaluateChange(price, member.GetDate());
        MinionMissionButton.SetInteratable(canPay || CanLeadElsewhere);
        MinionMissionButton.Button!.SetCallToAction(canPay);
        SetPrice(MinionMissionButton, Variables.MissionCompleteCostResourceType, owned, cost, canPay ? "Text_White" : "Text_Red");
    }

    void ShowUnlocking(ChestResource chest, Member member)
    {
        var keys = member.GetNumKeys(chest.Tier);
        var gems = Variables.GetChestUnlockCost(chest.ChestType, chest.Tier);
        var hasKey = HasKey(chest, member);
        OpenChestKeyButton.SetInteratable(hasKey || CanLeadElsewhere);
        OpenChestKeyButton.Button!.SetCallToAction(hasKey && !member.TryGetChestMission(chest.ResourceId, out _));
        OpenChestKeyButton.SetIcon(IconOf(ResourceCache.GetChestKeyResourceName(chest.Tier)));
        // The first chests of a beginner have no lock.
        KeyCaption.SetLocalizedText(chest.IsUnlocked ? "[CHEST_OPEN_FREE]" : "[CHEST_OPEN_WITH_KEY]");
        if (chest.IsUnlocked) OpenChestKeyButton.SetText("[OPEN_CHEST]");
        else OpenChestKeyButton.SetText(
            "[N_SLASH_N]", TextUtility.ColorString(keys > 0 ? "Text_White" : "Text_Red", keys.Localize()), 1.Localize());
        OpenChestKeyButton.SetIconActive(!chest.IsUnlocked);
        var canPay = member.Gems >= gems;
        var canBuyRest = !Variables.AreIAPsDisabled() && CanLeadElsewhere;
        OpenChestGemsButton.SetInteratable(canPay || canBuyRest);
        SetPrice(OpenChestGemsButton, "Gem", member.Gems, gems, canPay ? "Text_Green" : canBuyRest ? "Text_White" : "Text_Red");
    }

    static bool HasKey(ChestResource chest, Member member) => chest.IsUnlocked || member.GetNumKeys(chest.Tier) > 0;

    /// <summary>Behind a popup, the place with more of what the player lacks would open unseen.</summary>
    bool CanLeadElsewhere => Menu.Owner is not { Layer: MenuSystem.LayerType.Popup };

    void ShowRoom(Member member, bool isStored)
    {
        if (isStored)
        {
            StoreChestButton.SetText("[CHEST_HAS_PLACE]");
            return;
        }
        var free = Math.Max(0, member.MaxStoredChests - member.Chests.Count + 1);
        StoreChestButton.SetText(free == 1 ? "[N_SLOTS_FREE]" : "[N_SLOTS_FREE_PLURAL]", free.Localize());
    }

    static void SetPrice(TWButton button, string resource, int owned, int cost, string color)
    {
        button.SetText("[N_SLASH_N]", TextUtility.ColorString(color, owned.Localize()), cost.Localize());
        button.SetIcon(IconOf(resource));
    }

    static ChangeIntRemove GetGemPrice(ChestResource chest) => new("Gem", -Variables.GetChestUnlockCost(chest.ChestType, chest.Tier));

    static string IconOf(string resource) => RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[resource]);
    static void Show(TWButton button, bool isShown) => button.Object.SetActive(isShown);
}
