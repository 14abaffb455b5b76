namespace Ostrevan.Client;

/// <summary>What a tourney is about, and what it costs to take part.</summary>
public sealed class JoinTourneyMenu : VyrnMenu
{
    const float IconSize = 92, LineHeight = 120, Width = 820, FadeInSeconds = 0.3f;

    /// <summary>Of the fighters' pictures, and how much wider these are than the room that the fighters take.</summary>
    const float FigureShape = 4 / 3f, FigureMargin = 1.3f;

    static readonly string[] fighters = ["Berserker_Male", "Witch_Female"];

    readonly Label title = Kit.Heading(""), about = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
        timeRemaining = Kit.Note(""), rules = Kit.Text(""), league = Kit.Text("", bold: true),
        trophies = Kit.Text(""), entryFee = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly TWImage tourneyIcon = Picture(), leagueIcon = Picture();
    readonly TWImage[] figures = [.. fighters.Select(_ => Picture())];
    readonly CanvasGroupController figureGroup = new() { CanvasGroup = new CanvasGroup { Alpha = 0 } };

    public PvPTourneyData TourneyData { get; private set; } = null!;
    ResourceChange[] Fee => TourneyData.EnterCost ?? [];
    Action? onJoined;

    [Template(AssetAddressConstants.Menu_JoinTourney)]
    static SceneObject Build()
    {
        JoinTourneyMenu menu = new();
        var popup = Kit.Popup(menu.title, menu, Width, menu.about,
            Line(menu.tourneyIcon, menu.rules, menu.timeRemaining), Line(menu.leagueIcon, menu.league, menu.trophies),
            menu.entryFee, Kit.Row(Kit.Button("[TOURNEY_SHOW_REWARDS]", menu.ButtonViewTourneyRewards),
                Kit.CallToAction("[JOIN_TOURNEY]", menu.ButtonJoinTourney)));
        popup.Add(menu.BuildFigures());
        return popup;
    }

    /// <summary>Two who will take part stand on either side of the window, or below it where there is no room beside it.</summary>
    SceneObject BuildFigures()
    {
        SceneObject[] parts = [.. figures.Select(figure =>
            new SceneObject("Fighter", new RectTransform()) { figure, Kit.Stretched(figure.Image!) })];
        return new SceneObject("Fighters", new RectTransform().Stretch())
        {
            figureGroup, figureGroup.CanvasGroup!, parts, new TableLayout(isNarrow =>
            {
                var room = isNarrow ? TableLayout.Width / 2 : (TableLayout.Width - Width) / 2;
                var width = Math.Min(room * FigureMargin, TableLayout.Height * FigureShape / (isNarrow ? 3 : 1.5f));
                var height = width / FigureShape;
                var left = (room - width) / 2;
                parts[0].At(left, TableLayout.Height - height, width, height);
                parts[1].At(TableLayout.Width - room + left, TableLayout.Height - height, width, height);
            }),
        };
    }

    [Sample]
    static MenuData Sample() => new InitData(new PvPTourneyData
    {
        Type = PvPTourneyData.TourneyType.Restricted, Name = "[TOURNEY_COLD_CUTS]", TourneyElement = ElementType.Ice,
        EndDate = Utc.GetDate() + 3 * TimeUtility.SECONDS_IN_DAY, EnterCost = [new ChangeIntRemove("Coin", -200)], LevelRequirement = 14,
    }, null);

    static TWImage Picture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

    static SceneObject Line(TWImage icon, params Label[] texts) => Kit.Row(18,
        new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(icon.Image!) }.Sized(IconSize, IconSize),
        Kit.Column(4, [.. texts.Select(text => text.Object)]).Growing()).Tall(LineHeight);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var member = NetMember!;
        var variables = GameVariables.Inst.PvP;
        (TourneyData, onJoined) = (data.TourneyData, data.OnJoinTourney);
        title.SetLocalizedText(TourneyData.Name ?? "");
        about.SetLocalizedText(LocalizationCodesUtility.TourneyHelp(TourneyData.Type));
        rules.Text = TourneyData.LocalizeRules();
        tourneyIcon.SetImageAddress(TourneyData.TourneyElement == ElementType.None
            ? AssetAddressUtility.PvPTourneyIcon(TourneyData.Type) : AssetAddressUtility.MasteryIcon((int)TourneyData.TourneyElement));
        ShowPrices(() => entryFee.SetLocalizedText("[ENTRY_FEE_N]", Fee.Length == 0
            ? "[JOIN_TOURNEY_ENTRY_FEE_WAIVED]".Localize() : RewardUtility.GetDisplayResourceCosts(Fee, member: member)));

        var owned = member.GetTourneyTrophies(TourneyData.Type);
        var place = variables.GetLeagueFromTrophies(owned);
        league.SetLocalizedText(LocalizationCodesUtility.VersusLeague(place));
        leagueIcon.SetImageAddress(AssetAddressUtility.PvPLeagueIcon(place));
        trophies.SetLocalizedText("[DUEL_TROPHIES]", LocalizationUtility.LocalizeTrophies(owned, place));
        foreach (var (figure, name) in figures.Zip(fighters)) figure.SetImageAddress(AssetAddressUtility.ConversationPortrait(name));
        // It may have ended on the way, and closes then at once.
        MecUtility.BeginUpdateCountdownLabel(timeRemaining, TourneyData.EndDate, member.GetDateOffset(), CloseMenu, "[N_TIME_REMAINING]");
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        base.OnPush();
        Engine.Tasks.Start(ShowFiguresAsync(), under: Object);
    }

    /// <summary>Both come together.</summary>
    IEnumerator<Wait> ShowFiguresAsync()
    {
        yield return Wait.While(() => Owner!.Transitioning || Array.Exists(figures, figure => figure.IsLoadingAsset));
        figureGroup.BeginFade(0, 1, FadeInSeconds);
    }

    /// <summary>Who has nothing to wear for it would pay for fights that they may not have.</summary>
    public void ButtonJoinTourney()
    {
        if (DressCode.FindBreach(TourneyData, NetMember!) is not { } breach) Join();
        else MessageDialog.ShowRiskyQuestion(
            TourneyData.Name ?? "", $"{breach.Localize()}\n{"[JOIN_TOURNEY_UNDRESSED]".Localize()}", "[CANCEL_HEADER]", "[JOIN_TOURNEY]",
            answer =>
            {
                if (answer == MessageDialog.Result.Accept && this.Exists()) Join();
            });
    }

    void Join()
    {
        if (!NetMember!.EvaluateChanges(Fee, NetMember.GetDate())) GoToWhatIsMissing(Fee);
        else AskAndShow((ClientRoom_Quests room) => room.Do_RequestJoinTourney(TourneyData.TourneyId), _ =>
        {
            onJoined?.Invoke();
            MecUtility.DoActionWhenDone(this, MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_TourneySummary, new VersusTourneyMenu.InitData(TourneyData),
                roomContext: $"{TourneyData.Type}"), CloseMenu);
        });
    }

    public void ButtonViewTourneyRewards() => Send(MenuMessages.ShowTourneyRewards, TourneyData.TourneyId);

    public sealed class InitData(PvPTourneyData data, Action? onJoinTourney) : MenuData
    {
        public PvPTourneyData TourneyData { get; } = data;
        public Action? OnJoinTourney { get; } = onJoinTourney;
    }
}
