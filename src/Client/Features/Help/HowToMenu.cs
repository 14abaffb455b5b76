namespace Ostrevan.Client;

/// <summary>Explains a feature in a few panels, and leads to the help centre for more.</summary>
public class HowToMenu : VyrnMenu
{
    const int PanelCount = 3;

    protected HowToPanel[] Panels { get; init; } = [];
    Label FeatureLockedLabel { get; } = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
    protected Button MoreDetailsButton { get; }

    public string HelpCenterUrl { get; private set; } = "";

    /// <summary>The screen below may have named this very page.</summary>
    protected virtual bool LeadsOn => HelpCenterUrl != "" && HelpCenterUrl != Object.Source?.Name;

    protected HowToMenu() => MoreDetailsButton = Kit.Button("[MORE_INFO_HEADER]", ButtonMoreDetails);

    /// <summary>Whoever closes the page has read it, by whichever way they came.</summary>
    protected Tutorials.Id Lesson { get; set; }

    /// <summary>What the panels tell and show when nobody says what they should.</summary>
    (string Text, string Icon)[] OwnPages { get; init; } = [];

    [Template(AssetAddressConstants.Menu_Base_HowToPlay)]
    static SceneObject Build() => Build([]);

    [Template(AssetAddressConstants.Menu_VersusTourneyHowToPlay)]
    static SceneObject BuildForTourneys() => Build(
    [
        ("TOURNEY_RULES", "SA_PvPMenu[battle_attack]"), ("TOURNEY_POINTS", "SA_PvPMenu[pvp_open_tourney]"),
        ("TOURNEY_LEAGUES", "SA_PvPMenu[pvp_shield_03]"),
    ]);

    [Template(AssetAddressConstants.Menu_AdventureHowToPlay)]
    static SceneObject BuildForAdventures() => Build(
    [
        ("ADVENTURE_WOUNDS", "SA_Resources[remaininglife]"), ("ADVENTURE_WAYS", "SA_Resources[adventurecurrency0]"),
        ("ADVENTURE_END", "SA_Resources[chestregular02]"),
    ], Tutorials.Id.Adventure);

    [Template(AssetAddressConstants.Menu_Kingdom_Info)]
    [Template(AssetAddressConstants.Menu_JoinKingdomHowToPlay)]
    static SceneObject BuildForKingdoms() => Build(
    [
        ("KINGDOM_CRESTS", "SA_Resources[crests]"), ("KINGDOM_BAZAAR", "SA_KingdomMenu[icon_activity_purchasedbazaarrestock]"),
        ("KINGDOM_DEFENSE_BAND_TOGETHER", "SA_KingdomMenu[kingdom_boss]"),
    ]);

    static SceneObject Build((string Text, string Icon)[] pages, Tutorials.Id lesson = Tutorials.Id.Invalid)
    {
        var menu = new HowToMenu
        {
            Lesson = lesson,
            Panels = [.. Enumerable.Range(0, PanelCount).Select(static _ => HowToPanel.Create())], OwnPages = pages,
        };
        // As high as their texts.
        var panels = Kit.Halves([.. menu.Panels.Select(static panel => panel.Object)]).Growing(0);
        return Kit.Popup("[HOW_TO_HEADER]", menu, 1180, panels, menu.FeatureLockedLabel.Object, Kit.Row(menu.MoreDetailsButton));
    }

    [Sample]
    static MenuData? Sample(Template template)
    {
        if (template.Name != AssetAddressConstants.Menu_Base_HowToPlay) return null;
        var (texts, icons, feature) = GameVariables.Inst.Tutorial.TutorialIdToHowToPlayMenuData[Tutorials.Id.KingdomDefense];
        return new InitData(Tutorials.Id.KingdomDefense, texts, icons, featureAccountFlag: feature);
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData as InitData ?? new InitData(Tutorials.Id.Invalid);
        if (data.TutorialId != Tutorials.Id.Invalid) Lesson = data.TutorialId;
        HelpCenterUrl = data.HelpCenterUrl ?? GameVariablesUtility.GetCurrentHelpCenterGuideLink(GameVariables.Inst, returnDefault: false);
        MoreDetailsButton.Object.SetActive(LeadsOn);
        foreach (var (i, panel) in Panels.Index())
        {
            var (text, icon) = OwnPages.ElementAtOrDefault(i);
            panel.SetData(
                data.HowToBases.SafeGet(i, text ?? ""), data.IconAddresses.SafeGet(i, "") is { Length: > 0 } wanted ? wanted : icon ?? "",
                data.ColorScheme);
        }
        UpdateFeatureLockedDisplay(data.FeatureAccountFlag);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded);
    }

    public override void OnPop()
    {
        base.OnPop();
        if (Lesson != Tutorials.Id.Invalid) Send(MenuMessages.CompleteTutorial, Lesson);
    }

    public override bool GetIsBusy() => Panels.Any(static panel => panel.Loading) || base.GetIsBusy();

    void UpdateFeatureLockedDisplay(AccountFlag flag)
    {
        var level = flag == AccountFlag.None || NetMember?.IsAccountFlagSet(flag) == true
            ? 0 : GameVariables.Inst.Features.GetAccountFlagLevelUnlock(flag);
        FeatureLockedLabel.Object.SetActive(level >= 1);
        FeatureLockedLabel.SetLocalizedText("[FEATURE_UNLOCKS_AT_LEVEL_N]", level);
    }

    void ButtonMoreDetails() => GameManager.OpenHelpCenterLink(HelpCenterUrl);

    /// <summary>What to explain. Without texts the menu's own hold.</summary>
    /// <param name="helpCenterUrl">When empty, the page that belongs to the tutorial, if there is one. Without any the guide's own
    /// holds.</param>
    /// <param name="featureAccountFlag">What opens the feature to the player.</param>
    public class InitData(
        Tutorials.Id tutorialId, string[]? howToBases = null, string[]? iconAddresses = null,
        ShopColorScheme colorScheme = ShopColorScheme.None, string? helpCenterUrl = null, AccountFlag featureAccountFlag = AccountFlag.None)
        : MenuData
    {
        public Tutorials.Id TutorialId { get; } = tutorialId;
        public string[]? HowToBases { get; } = howToBases;
        public string[]? IconAddresses { get; } = iconAddresses;
        public ShopColorScheme ColorScheme { get; } = colorScheme;
        public string? HelpCenterUrl { get; } = string.IsNullOrEmpty(helpCenterUrl)
            ? GameVariables.Inst.HelpCenterLinksFromTutorialId.GetValueOrDefault(tutorialId, helpCenterUrl!) : helpCenterUrl;
        public AccountFlag FeatureAccountFlag { get; } = featureAccountFlag;
    }
}
