namespace Ostrevan.Client;

/// <summary>Everything that the player can count: all of it, or what he has just gained.</summary>
public partial class WalletMenu : VyrnMenu, IReusableMenu
{
    /// <summary>Gains that have been counted are looked at for so long, then the wallet closes.</summary>
    const float SecondsToRead = 1.5f, SecondsToReadRow = 1;
    const double SecondsToNotice = 0.7;

    TaskHandle counting, lesson;

    public required ItemList<WalletEntryData[]> Rows { get; init; }
    /// <summary>Is as high as a short list.</summary>
    public required SceneObject ContentPanel { get; init; }

    protected List<WalletEntryData[]> WalletData { get; set; } = [];
    /// <summary>One for each row, the newest first; empty while the wallet is looked through.</summary>
    public List<ChangeIntAdd> ResourcesGained { get; private set; } = [];
    /// <summary>Seconds in which the amounts grow to what they are now.</summary>
    public float ResourceUpdateTime { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) ShowGains(data);
        else CreateWalletData();
        Rows.Items = WalletData;
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message is ControllerEvent_BumperLeft or ControllerEvent_BumperRight or ControllerEvent_Start) return true;
        if (message == MenuEvent_OnPushComplete && ResourceUpdateTime > 0) BeginCounting();
        return base.OnControllerEvent(message, data);
    }

    public override void OnPop()
    {
        counting.Kill();
        base.OnPop();
    }

    // What has just been gained.

    public virtual bool TryReuse(MenuData data)
    {
        if (data is not InitData gains) return false;
        UpdateDisplayingResources(gains);
        return true;
    }

    /// <summary>For more that comes while the wallet is open.</summary>
    public void UpdateDisplayingResources(InitData initData)
    {
        ShowGains(initData);
        Rows.Items = WalletData;
        BeginCounting();
    }

    void ShowGains(InitData data)
    {
        var gains = data.DisplayCurrencies.Select(gain => new ChangeIntAdd(gain.Hash, gain.Value)).ToList();
        if (data.UpdateChanges)
        {
            ResourceUtility.AddOrConsolidateRange(gains, ResourcesGained);
            ResourcesGained = gains;
        }
        ResourceUpdateTime = data.ResourceUpdateTime;
        WalletData = [.. gains.Select(gain => new[] { Describe(gain, data.UpdateChanges) })];
        FitContent();
    }

    protected void FitContent()
    {
        var list = Rows.View;
        var edges = list.Padding.Top + list.Padding.Bottom - list.Spacing;
        ContentPanel.Tall(Math.Min(WalletData.Count * (WalletRow.Height + list.Spacing) + edges, ListHeight));
    }

    WalletEntryData Describe(ChangeIntAdd gain, bool isGrowing)
    {
        var hash = gain.IsCrowns() ? ResourceCache.TypeHash["Crown"] : gain.Hash;
        var before = GetOwned(hash) - (isGrowing ? gain.Value : 0);
        return new WalletEntryData(hash) { Amount = before, OriginalAmount = isGrowing ? before : null };
    }

    void BeginCounting()
    {
        counting = Engine.Tasks.StartSingle(CountAsync(), counting, under: Object);
        if (!TutorialMenu.TutorialActive && NetMember?.HasCompletedTutorial(Tutorials.Id.Relic) == false
            && ResourcesGained.Exists(gain => ResourceCache.IsRelic(gain.Hash)))
            lesson = Engine.Tasks.StartSingle(TeachRelicsAsync(), lesson, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> CountAsync()
    {
        for (var passed = 0f; passed < ResourceUpdateTime;)
        {
            passed += Engine.Clock.Delta;
            var left = 1 - Math.Clamp(passed / ResourceUpdateTime, 0, 1);
            for (var i = 0; i < ResourcesGained.Count; i++)
            {
                var entry = WalletData[i][0];
                var owned = GetOwned(WalletData[i][0].ItemHash);
                entry.Amount = Math.Min(owned, owned - (int)MathF.Round(left * ResourcesGained[i].Value));
            }
            Rows.View.RefreshActiveCells();
            yield return Wait.NextFrame;
        }
        yield return Wait.Seconds(SecondsToRead + WalletData.Count * SecondsToReadRow);
        yield return Wait.While(() => lesson.IsRunning || !IsOwnersActiveMenu(), mayLast: true);
        ControllerManager.Inst?.IgnoreBack(SecondsToNotice);
        CloseMenu();
    }

    IEnumerator<Wait> TeachRelicsAsync()
    {
        foreach (var step in (Tutorials.StepId[])[Tutorials.StepId.Relic1, Tutorials.StepId.Relic2, Tutorials.StepId.Relic3])
            yield return Wait.For(TutorialMenu.HighlightTutorial(
                step, default, this, vAlign: TutorialMenu.VerticalAlignments.Center,
                tutorialCompleteId: step == Tutorials.StepId.Relic3 ? Tutorials.Id.Relic : Tutorials.Id.Invalid));
    }

    int GetOwned(int hash) => ResourceCache.HashType.GetValueOrDefault(hash) switch
    {
        "Crown" => NetMember!.Crowns,
        "Gem" => NetMember!.Gems,
        _ => NetMember!.RootResource.GetInt(hash),
    };

    /// <param name="displayCurrencies">What has been gained.</param>
    /// <param name="updateChanges">Whether the amounts grow from what they were before.</param>
    public sealed class InitData(IReadOnlyList<ChangeIntAdd> displayCurrencies, bool updateChanges, float resourceUpdateTime) : MenuData
    {
        public IReadOnlyList<ChangeIntAdd> DisplayCurrencies { get; } = displayCurrencies;
        public bool UpdateChanges { get; } = updateChanges;
        public float ResourceUpdateTime { get; } = resourceUpdateTime;
    }
}
