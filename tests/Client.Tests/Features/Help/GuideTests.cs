using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Help;

public sealed class GuideTests : IDisposable
{
    readonly IPlatform platformBefore = GameServices.Platform;
    readonly Member member;
    readonly MenuBench bench;

    public GuideTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose()
    {
        GameServices.Platform = platformBefore;
        bench.Dispose();
    }

    static MenuSystem Popups => MenuSystem.Get(MenuSystem.LayerType.Popup)!;

    [Fact]
    public void PagesFlyToWhereTheyCanBeReadAgain()
    {
        var help = new RectTransform();
        bench.Primary.Object.Add(new SceneObject("Help", help));
        Popups.BeginPushChildMenu(
            AssetAddressUtility.HowToPlayMenu(Tutorials.Id.Inventory),
            new HowToPagedMenu.InitData(Tutorials.Id.Inventory, skipTransitions: true)
            {
                CloseEffectTargetTransform = help,
            });
        bench.Frames(10);
        Assert.IsType<HowToPagedMenu>(Popups.CurrentMenu).CloseMenu();
        bench.Frames(6);
        Assert.True(Assert.Single(Popups.Object.GetComponentsInChildren<TrailEffect>()).Playing);
        bench.Frames(20);
        Assert.Null(Popups.CurrentMenu);
        Assert.Contains("SetTutorialComplete", bench.Room.Messages);
    }

    /// <summary>Tourneys explain themselves on panels in their own colour.</summary>
    [Fact]
    public void ExplanationsStandOutFromEveryColour()
    {
        foreach (var scheme in Enum.GetValues<ShopColorScheme>().Where(static scheme => scheme != ShopColorScheme.None))
        {
            var panel = HowToPanel.Create();
            panel.SetData("TOURNEY_RULES", colorScheme: scheme);
            var ground = Brightness.Of(panel.Object.GetComponent<Image>()!.Tint);
            Assert.All(panel.Object.GetComponentsInChildren<Label>(includeInactive: true), text =>
                Assert.True(Brightness.Of(text.Color) > 3 * ground, $"{scheme}"));
        }
    }

    [Fact]
    public void OnlyThePanelOfALessonShrinksNotTheVeilAroundIt()
    {
        Popups.BeginPushChildMenu(
            AssetAddressUtility.HowToPlayMenu(Tutorials.Id.BasicBattle),
            new HowToPagedMenu.InitData(Tutorials.Id.BasicBattle) { ShrinkOnPop = true });
        bench.Frames(20);
        var pages = Assert.IsType<HowToPagedMenu>(Popups.CurrentMenu);
        var veil = pages.Object.GetComponentsInChildren<MenuBlocker>().First().Rectangle!;
        var button = pages.PageToggles[0].Rectangle!;
        var (veilArea, buttonArea) = (veil.GetWorldArea(), button.GetWorldArea());
        pages.CloseMenu();
        while (button.GetWorldArea().Width >= buttonArea.Width) bench.Frames(1);
        Assert.Equal(veilArea, veil.GetWorldArea());
    }

    [Fact]
    public void EveryEntryHasPagesAndAPicture()
    {
        var tutorial = GameVariables.Inst.Tutorial;
        Assert.All(tutorial.AdventurersGuideGroupTutorialIds.Values.SelectMany(group => group), lesson => Assert.True(
            (tutorial.TutorialIdToHowToPlayMenuData.ContainsKey(lesson)
                || bench.Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(lesson)))
            && ClientAssetManager.Inst.DoesAssetExist<Sprite>(AssetAddressUtility.AdventurersGuideButton(lesson)), $"{lesson}"));
    }

    [Theory]
    [InlineData(AssetAddressConstants.Menu_AdventurersGuide)]
    [InlineData(AssetAddressConstants.Menu_AdventurersGuideBattle)]
    public void WhoeverHasASinglePageSeesItsWholeCard(string address)
    {
        UserPreferences.Menu.SetSeenFeature(Tutorials.Id.FollowersBasics, true);
        bench.Push(new VyrnMenu { HelpTutorialId = Tutorials.Id.FollowersBasics });
        bench.Primary.BeginPushChildMenu(address);
        bench.Frames(20);
        var guide = Assert.IsType<AdventurersGuideMenu>(bench.Primary.CurrentMenu);
        Assert.Single(guide.Cards);
        Assert.Equal(default, guide.Object.GetComponentInChildren<ScrollView>()!.Overflow);
    }

    [Fact]
    public void TabsStayInPlaceWhenAShorterPageComes()
    {
        foreach (var lesson in GameVariables.Inst.Tutorial.AdventurersGuideGroupTutorialIds[Tutorials.Group.Hero])
            UserPreferences.Menu.SetSeenFeature(lesson, true);
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_AdventurersGuide);
        bench.Frames(20);
        var guide = Assert.IsType<AdventurersGuideMenu>(bench.Primary.CurrentMenu);
        var places = new[] { Tutorials.Group.Hero, Tutorials.Group.Bestiary }.Select(page =>
        {
            guide.SetData(page, immediate: true);
            bench.Frames(20);
            return guide.TabButtons[1].Transform.Position;
        }).ToArray();
        Assert.Equal(places[0], places[1]);
    }

    [Fact]
    public void AnExplanationThatFollowsAnotherIsKnownToBeThere()
    {
        foreach (var lesson in new[] { Tutorials.Id.BasicBattle, Tutorials.Id.Inventory })
        {
            Popups.BeginPushChildMenu(AssetAddressUtility.HowToPlayMenu(lesson), new HowToPagedMenu.InitData(lesson));
            bench.Frames(20);
        }
        Popups.BeginRemoveMenu(Popups.CurrentMenus[^1], waitForTransition: false);
        bench.Frames(20);
        Assert.Single(Popups.CurrentMenus);
        Assert.True(HowToPagedMenu.HowToPagedMenuActive);
        Popups.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: false);
        bench.Frames(60);
        Assert.False(HowToPagedMenu.HowToPagedMenuActive);
    }

    /// <summary>The screen below names the page, too.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_VersusTourneyHowToPlay, false)]
    [InlineData(AssetAddressConstants.Menu_AdventureHowToPlay, true)]
    public void NoPageLeadsToItself(string page, bool leadsOn)
    {
        Popups.BeginPushChildMenu(page, new HowToMenu.InitData(
            Tutorials.Id.Invalid, helpCenterUrl: AssetAddressConstants.Menu_VersusTourneyHowToPlay));
        bench.Frames(20);
        Assert.Equal(leadsOn, HasWayOn());
    }

    /// <summary>Soup has a picture of its own there, and heals nobody between fights.</summary>
    [Fact]
    public void WoundsHaveOnePictureAmongTheRulesOfAnAdventureAndWhereTheyAreExplained()
    {
        var rules = bench.Engine.Assets.Hold<Template>(AssetAddressConstants.Menu_AdventureInfo)!.Instantiate();
        Popups.BeginPushChildMenu(AssetAddressConstants.Menu_AdventureHowToPlay);
        bench.Frames(20);
        Assert.Equal(
            FindPictureOf("[ADVENTURE_RULE_WOUNDS_DESC]", rules),
            FindPictureOf("[HOW_TO_ADVENTURE_WOUNDS_DESC]", Popups.CurrentMenu!.Object));
    }

    static string FindPictureOf(string text, SceneObject screen)
    {
        var label = screen.GetComponentsInChildren<Label>(includeInactive: true).First(label => label.Text == text.Localize());
        return label.Object.Parent!.Parent!.GetComponentsInChildren<Image>(includeInactive: true)
            .Select(image => (image.OverrideSprite ?? image.Sprite)?.Name ?? "")
            .First(name => name.StartsWith("SA_Resources", StringComparison.Ordinal));
    }

    /// <summary>Nobody is led away before all has been told.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALessonLeadsOnAtItsEnd(bool isKnown)
    {
        Popups.BeginPushChildMenu(
            AssetAddressUtility.HowToPlayMenu(Tutorials.Id.Inventory),
            new HowToPagedMenu.InitData(Tutorials.Id.Inventory, skipTransitions: isKnown));
        bench.Frames(20);
        Assert.Equal(isKnown, HasWayOn());
        var pages = Assert.IsType<HowToPagedMenu>(Popups.CurrentMenu);
        for (var i = 0; i < 10 && !pages.TransitionsComplete; i++)
        {
            pages.ButtonContinue();
            bench.Frames(60);
        }
        Assert.True(HasWayOn());
    }

    static bool HasWayOn() => Popups.CurrentMenu!.Object.GetComponentsInChildren<Label>().Any(label =>
        label.Object.ActiveInHierarchy && label.Text == "[MORE_INFO_HEADER]".Localize());

    /// <summary>On a slow computer a menu that only then fetches its page stands empty for seconds.</summary>
    [Theory]
    [InlineData(Tutorials.Id.BasicBattle, true)]
    [InlineData(Tutorials.Id.Inventory, false)]
    public void ALessonOpensWithItsFirstPage(Tutorials.Id lesson, bool isAll)
    {
        Popups.BeginPushChildMenu(AssetAddressUtility.HowToPlayMenu(lesson), new HowToPagedMenu.InitData(lesson));
        while (Popups.CurrentMenu is not { Object.ActiveInHierarchy: true }) bench.Frames(1);
        var pages = Assert.IsType<HowToPagedMenu>(Popups.CurrentMenu);
        var text = pages.TutorialPages[0].Object.GetComponentsInChildren<Label>()[0].Object;
        for (var part = text; part != pages.Object; part = part.Parent!) Assert.Equal(1, part.GetComponent<CanvasGroup>()?.Alpha ?? 1);
        Assert.Equal(isAll, pages.TransitionsComplete);
        bench.Frames(10);
        pages.ButtonContinue();
        bench.Frames(20);
        Assert.Equal(isAll, Popups.CurrentMenu == null);
    }

    /// <summary>A press that was meant for what stood there before ends nothing.</summary>
    [Fact]
    public void ALessonStaysUntilItCanHaveBeenRead()
    {
        var ends = 0;
        TutorialMenu.ShowHighlightTutorial(Tutorials.StepId.Bounties1, [], default, onTutorialClose: () => ends++);
        while (Popups.CurrentMenu is not TutorialMenu) bench.Frames(1);
        var lesson = (TutorialMenu)Popups.CurrentMenu;
        lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        Assert.False(lesson.CloseMenuCalled);
        bench.Frames(10);
        lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        lesson.CloseMenu();
        bench.Frames(10);
        Assert.Equal((1, false), (ends, TutorialMenu.TutorialActive));
    }

    [Fact]
    public void ATabThatIsExplainedAnswersTheButtonsThatTurnTabs()
    {
        var tab = Kit.CheckBox("Spells");
        var isOver = false;
        var menu = bench.Push(new VyrnMenu());
        menu.Object.Add(tab);
        TutorialMenu.ShowInteractionTutorial(
            Tutorials.StepId.NewSpellSlot2, menu, [tab], default, onTutorialClose: () => isOver = true);
        bench.Frames(10);
        Assert.IsType<TutorialMenu>(Popups.CurrentMenu).OnControllerEvent(VyrnMenu.ControllerEvent_BumperRight, null);
        bench.Frames(10);
        Assert.Equal((true, true), (tab.IsOn, isOver));
    }

    [Fact]
    public void ALessonGoesWithTheScreenThatItExplains()
    {
        var tab = Kit.CheckBox("Spells");
        var menu = bench.Push(new VyrnMenu());
        menu.Object.Add(tab);
        TutorialMenu.ShowInteractionTutorial(Tutorials.StepId.NewSpellSlot2, menu, [tab], default);
        bench.Frames(10);
        Assert.IsType<TutorialMenu>(Popups.CurrentMenu);
        menu.Object.Destroy();
        bench.Frames(10);
        Assert.Equal((null, false), (Popups.CurrentMenu, TutorialMenu.TutorialActive));
    }

    [Fact]
    public void AButtonThatIsExplainedAnswersItsOwnOfTheGamepad()
    {
        var button = Kit.Button("Faster");
        var presses = 0;
        var isOver = false;
        button.Clicked = () => presses++;
        button.Object.Add(new ControllerButtonHandler
        {
            ControllerButton = ControllerIconMapper.ControllerButton.RightTrigger, Button = button,
        });
        var menu = bench.Push(new VyrnMenu());
        menu.Object.Add(button);
        TutorialMenu.ShowInteractionTutorial(
            Tutorials.StepId.NewSpellSlot2, menu, [button], default, onTutorialClose: () => isOver = true);
        bench.Frames(10);
        var lesson = Assert.IsType<TutorialMenu>(Popups.CurrentMenu);
        lesson.OnControllerEvent(VyrnMenu.ControllerEvent_ButtonDown, new InputActionEvent { Action = InputAction.LeftTrigger });
        Assert.Equal(0, presses);
        lesson.OnControllerEvent(VyrnMenu.ControllerEvent_ButtonDown, new InputActionEvent { Action = InputAction.RightTrigger });
        bench.Frames(10);
        Assert.Equal((1, true), (presses, isOver));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APhoneAsksOnceWhetherItMayWrite(bool isPhone)
    {
        if (isPhone) GameServices.Platform = new Phone();
        var menu = bench.Push(new VyrnMenu());
        var isDone = false;
        TutorialMenu.TryRunNotificationTutorial(menu, () => isDone = true);
        Assert.Equal(!isPhone, isDone);
        if (!isPhone) return;
        Read();
        Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).OnButtonConfirm();
        Read();
        Assert.True(isDone);
        Assert.Equal(
            ["UpdatePushNotesSettings", "SetTutorialComplete"],
            bench.Room.Messages.Where(message => message != MenuMessages.RefreshStoreLogo.Name));

        void Read()
        {
            bench.Frames(10);
            Assert.IsType<TutorialMenu>(Popups.CurrentMenu).OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
            bench.Frames(10);
        }
    }

    sealed class Phone : PlainPlatform
    {
        public override PlatformType Type => PlatformType.Android;
    }
}
