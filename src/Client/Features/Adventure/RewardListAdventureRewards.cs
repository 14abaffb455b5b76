using System.Numerics;

namespace Ostrevan.Client;

/// <summary>At the end of an adventure: its rewards fly out of the place on the map where it ended.</summary>
public sealed class RewardListAdventureRewards : VyrnMenu
{
    const float Width = 1040, RowHeight = 214;

    InitData given = null!;
    Template? rewardTemplate;
    TaskHandle loading, sequence;

    /// <summary>Who has come back.</summary>
    public required TWImage Hero { get; init; }
    public required FlyingRewards Rewards { get; init; }
    public required CanvasGroupController RewardCanvasGroup { get; init; }
    public required MenuTransition ShowTitleTransition { get; init; }
    public required MenuTransition ShowRewardsLabelGroup { get; init; }
    public required MenuTransition ContinueTextShowTransition { get; init; }
    public required Label SubtitleLabel { get; init; }

    public override bool InputBlocked => base.InputBlocked || sequence.IsRunning;

    [Template(AssetAddressConstants.Menu_AdventureRewards)]
    static SceneObject Build()
    {
        RewardListAdventureRewards? menu = null;
        var row = new HorizontalGroup { Padding = new Padding(36, 24), ChildAlignment = Anchor.MiddleCenter };
        var hero = new TWImage();
        var name = Kit.Text("", color: Palette.Ink);
        var title = Fading(Kit.Spokesman(hero, Kit.Text("[ADVENTURE_COMPLETE_HEADER]", FontSizes.Title, Palette.Ink, bold: true), name));
        var rewards = Fading(new SceneObject("Rewards", new RectTransform()) { Kit.Ornament("panel"), row });
        // Pressed too early, it hurries like the rest of the screen.
        var goOn = (VyrnButton)Kit.CallToAction("[CONTINUE]", () => menu!.SendBackButtonEvent());
        goOn.IgnoreBlockedInput = true;
        var go = Fading(Kit.Row(goOn));
        menu = new RewardListAdventureRewards
        {
            Hero = hero, SubtitleLabel = name,
            Rewards = row.Object.AddComponent(new FlyingRewards { Row = row }), RewardCanvasGroup = rewards,
            ShowTitleTransition = Show(title), ShowRewardsLabelGroup = Show(rewards), ContinueTextShowTransition = Show(go),
            MenuReplaceType = ReplaceType.PopOver, SystemBarMode = SystemBarModeType.Full, InitialSelection = go.Rectangle,
        };
        var frame = Kit.Column(28, title.Object, rewards.Object.Sized(height: RowHeight), go.Object).Placed(new Vector2(0.5f));
        frame.Add(new WindowFitter { Width = Width });
        var hurry = new VyrnButton { Clicked = () => menu.SendBackButtonEvent(), IgnoreBlockedInput = true };
        var root = Kit.Menu(menu, MenuBlocker.Build(),
            new SceneObject("Hurry", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry }, frame);
        foreach (var transition in (MenuTransition[])[menu.ShowTitleTransition, menu.ShowRewardsLabelGroup,
            menu.ContinueTextShowTransition]) root.Add(transition);
        return root;
    }

    [Sample]
    static MenuData Sample() => new InitData(Samples.Rewards[..3], DataManager<AdventureEventData>.Inst!.AllData![0]!, default);

    static CanvasGroupController Fading(SceneObject part)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        part.Add(group.CanvasGroup);
        return part.AddComponent(group);
    }

    static FadeMenuTransition Show(CanvasGroupController part) => new() { MenuCanvasController = part, StartAlpha = 0 };

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        loading = Engine.Tasks.StartSingle(LoadDataAsync(), loading, SingleRule.Keep, under: Object);
    }

    public override void OnPush()
    {
        ConversationMenu.CloseCurrent();
        if (given.OnPushAudioEvent != "") AudioManager.PostEvent(given.OnPushAudioEvent);
        base.OnPush();
    }

    public override void CloseMenu()
    {
        given.OnCloseCallback?.Invoke();
        base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete)
        {
            sequence = Engine.Tasks.StartSingle(ShowRewardsAsync(), sequence, SingleRule.Keep, under: Object);
            SystemBarMenu.RefreshDisplayedResources();
            return true;
        }
        if (message is ControllerEvent_Okay or ControllerEvent_Back && sequence.IsRunning) Skip();
        else if (!InputBlocked && message == ControllerEvent_Back) CloseMenu();
        else if (!InputBlocked) return base.OnControllerEvent(message, data);
        return true;
    }

    IEnumerator<Wait> LoadDataAsync()
    {
        SpeakerPanel.ShowHero(Hero, NetMember);
        SubtitleLabel.SetLocalizedText(
            given.AdventureName != "" ? given.AdventureName : LocalizationCodesUtility.AdventureName(given.AdventureId));
        BeginLoadAssetReference(MapRewardsMenu.EntryAddress, template => rewardTemplate = template);
        foreach (var transition in (MenuTransition[])[ShowTitleTransition, ShowRewardsLabelGroup, ContinueTextShowTransition])
            transition.InstantReset();
        yield return Wait.While(() => rewardTemplate == null);
        Rewards.SetData(FlyingRewards.Sort(given.Rewards), rewardTemplate!, NetMember);
        OnDataLoaded();
    }

    IEnumerator<Wait> ShowRewardsAsync()
    {
        Rewards.Gather(Rewards.Row.Transform.ToLocal(Transform.ToWorldPoint(new Vector3(given.ScreenStartPosition, 0))));
        yield return Wait.For(ShowTitleTransition.BeginTransition());
        yield return Wait.For(ShowRewardsLabelGroup.BeginTransition());
        yield return Wait.For(Rewards.FlyAsync());
        RewardCanvasGroup.Activate();
        ContinueTextShowTransition.BeginTransition();
    }

    void Skip()
    {
        sequence.Kill();
        Rewards.Land();
        foreach (var transition in (MenuTransition[])[ShowTitleTransition, ShowRewardsLabelGroup, ContinueTextShowTransition])
            transition.InstantSkip();
        RewardCanvasGroup.Activate();
    }

    /// <param name="screenStartPosition">Of the place on the map, in this menu's own coordinates.</param>
    public sealed class InitData(
        IReadOnlyList<ResourceChange> rewards, AdventureEventData adventure, Vector2 screenStartPosition, Action? onCloseCallback = null,
        string onPushAudioEvent = "") : MenuData
    {
        public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;
        /// <summary>A text key; without one the adventure's own name shows.</summary>
        public string AdventureName { get; } = adventure.Name ?? "";
        public int AdventureId { get; } = adventure.GetAdventureId();
        public Vector2 ScreenStartPosition { get; } = screenStartPosition;
        public Action? OnCloseCallback { get; } = onCloseCallback;
        public string OnPushAudioEvent { get; } = onPushAudioEvent;
    }
}
