namespace Ostrevan.Client;

/// <summary>A free gift: what is in it, and from when on it can be taken.</summary>
public sealed partial class FreebieInterstitialMenu : VyrnMenu
{
    /// <summary>In the second in which it ends, a countdown would begin anew and end at once, again and again.</summary>
    const float SecondsAfterCountdown = 1;

    readonly List<FreebieRewardPanel> rewardPanels = [];
    TaskHandle timer, rewardsShown;

    public required Label HeaderLabel { get; init; }
    public required Label SubheaderLabel { get; init; }
    public required SceneObject RewardPanelParent { get; init; }
    public required Label CountDownTimerText { get; init; }
    public required SceneObject CollectGroup { get; init; }

    public FreebieData FreebieData { get; private set; } = null!;
    public IReadOnlyList<ResourceChange> FreebieRewards { get; private set; } = [];
    public IReadOnlyList<FreebieRewardPanel> RewardPanels => rewardPanels;

    /// <exception cref="ArgumentException">It is not said which gift.</exception>
    public override void LoadData(MenuData? menuData)
    {
        if (menuData is not InitData data) throw new ArgumentException("Missing init data");
        FreebieData = DataManager<FreebieData>.Get(data.FreebieId)!;
        var gifts = Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo.FreebieRewardRecipes;
        FreebieRewards = gifts?.GetValueOrDefault(FreebieData.RecipeName ?? "") ?? [];
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshData();
    }

    public void RefreshData()
    {
        var now = NetMember!.GetDate();
        HeaderLabel.SetLocalizedText(FreebieData.Heading);
        SubheaderLabel.SetLocalizedText(FreebieData.Subheading);
        ShowRewards();

        timer.Kill();
        var isComing = now <= FreebieData.StartDate;
        var isElsewhere = !string.IsNullOrEmpty(FreebieData.AltCollectText);
        var isOver = now >= FreebieData.EndDate;
        CollectGroup.SetActive(!isComing && !isElsewhere && !isOver);
        CountDownTimerText.Object.SetActive(!CollectGroup.ActiveSelf);
        if (isComing) timer = MecUtility.BeginUpdateCountdownLabel(
            CountDownTimerText, FreebieData.StartDate, NetMember.GetDateOffset(), () =>
                MecUtility.DoActionAfterDelay(this, SecondsAfterCountdown, RefreshData),
            "[REWARDS_AVAILABLE_TO_CLAIM_IN_N]");
        else if (isOver) CountDownTimerText.SetLocalizedText("[ERROR_EVENT_HAS_FINISHED]");
        else
        {
            if (isElsewhere) CountDownTimerText.Text = FreebieData.AltCollectText!;
            timer = MecUtility.DoActionAtNextDate(this, timer, [FreebieData.EndDate], now, RefreshData);
        }
    }

    /// <summary>The looks of a set count as one.</summary>
    void ShowRewards()
    {
        var rewards = FreebieRewards.Select(GetRewardPanelData).ToList();
        var firstLook = rewards.FindIndex(reward => reward.IsSkin);
        var shown = rewards.Where((reward, i) => !reward.IsSkin || i == firstLook).ToArray();
        while (rewardPanels.Count < shown.Length) rewardPanels.Add(FreebieRewardPanel.Template.Instantiate(RewardPanelParent.Transform));
        for (var i = 0; i < rewardPanels.Count; i++)
        {
            rewardPanels[i].Object.SetActive(i < shown.Length);
            if (i < shown.Length) rewardPanels[i].SetData(shown[i]);
        }
    }

    public void OnButtonCollect() => Ask(
        (ClientRoom_Anchor room) => room.Do_FreebieCollectReward(FreebieData.Id),
        rewards => rewardsShown = Engine.Tasks.StartSingle(ShowRewardsAsync(rewards), rewardsShown, SingleRule.Keep, under: Object));

    IEnumerator<Wait> ShowRewardsAsync(IReadOnlyList<ResourceChange> rewards)
    {
        yield return Wait.For(Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay, new RewardListData(rewards)));
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<IHomeMenu>(out var hub) == true) hub.RefreshHolidayEventList();
        CloseMenu();
    }

    protected override void OnDestroyed()
    {
        timer.Kill();
        base.OnDestroyed();
    }

    public sealed class InitData(int freebieId) : MenuData
    {
        public int FreebieId { get; } = freebieId;
    }

    // How the things in a gift are told.

    /// <param name="IsSkin">A look for a hero.</param>
    public sealed record RewardPanelData(string Title = "", string Description = "", string IconOverrideAddress = "", bool IsSkin = false);

    /// <exception cref="InvalidOperationException">Something that is given to a hero or a thing is several at once.</exception>
    public RewardPanelData GetRewardPanelData(ResourceChange change) => change switch
    {
        ChangeIntAdd { ResourceType: "VipTotalDays" } add => new(
            "[VIP_PASS_HEADER]", LocalizationManager.GetText(
                "[FREEBIE_VIP_DESC]", add.Value, TextUtility.ColorToHex("Text_Yellow"), TextUtility.ColorToHex("Label_Text")),
            AssetAddressUtility.GetShopIcon("vip_daily_rewards")),
        ChangeIntAdd add when ResourceCache.IsCurrencyHash(add.Hash) => DescribeCurrency(add.ResourceType!, add.Value),
        ChangeIntAdd add => new($"[{add.ResourceType!.ToUpperInvariant()}_NAME]"),
        ChangeIntSetIfGreater { ResourceType: "BattlePassType" } pass => new(
            LocalizationCodesUtility.GetResourceName(pass.Hash, pass.Value),
            LocalizationManager.GetText("[FREEBIE_QUESTPASS_DESC]", LocalizationManager.GetText($"[QUEST_PASS_TYPE_{pass.Value:00}_SHORT]"),
                TextUtility.ColorToHex("Text_Yellow")),
            AssetAddressUtility.BattlePassIcon(pass.Value)),
        ChangeBitArrayFlagAdd flag when flag.ResourceType?.StartsWith("SkinsOwned_", StringComparison.Ordinal) == true =>
            new("[FREEBIE_SKIN_HEADER]", "[FREEBIE_SKIN_DESC]",
                AssetAddressUtility.GetSkinShopIcon(FreebieData.SkinIconOverride), IsSkin: true),
        INavigateChange { Then: [var only] } => GetRewardPanelData(only),
        INavigateChange => throw new InvalidOperationException("Unhandled case"),
        _ => new(),
    };

    static RewardPanelData DescribeCurrency(string name, int amount)
    {
        var isPurse = name == "Coin" || Has("crown") || Has("gem");
        var title = Has("shard") && !isPurse
            ? $"[{name.ToUpperInvariant()}_DESC]"
            : LocalizationManager.GetText(
                "[N_X_Y]", LocalizationManager.GetText($"[{name.ToUpperInvariant()}_NAME{(amount == 1 ? "" : "_PLURAL")}]")
                    .InCapitals(), LocalizationManager.Localize(amount));
        return new(title, "", isPurse ? AssetAddressUtility.GetShopIcon(name.ToLowerInvariant()) : AssetAddressUtility.ResourceIcon(name));

        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
