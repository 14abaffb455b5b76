using Group = Ostrevan.Tutorials.Group;

namespace Ostrevan.Client;

/// <summary>All that has been explained so far, and everybody who has been beaten, to read about them again.</summary>
public sealed partial class AdventurersGuideMenu : VyrnMenu
{
    const float CanvasFadeRate = 0.2f;

    readonly List<GuideEntry> recommended = [];
    IGameController? gameController;
    TaskHandle turning;

    public required Toggle[] TabButtons { get; init; }
    Label GroupHelpLabel { get; } = Kit.Text("", color: Palette.Ink);
    CanvasGroupController PanelCanvasGroupController { get; } = new() { CanvasGroup = new CanvasGroup() };

    public Group CurrentGroup { get; private set; } = Group.Count;

    public override void LoadData(MenuData? menuData)
    {
        gameController = (menuData as InitData)?.GameController;
        gameController?.PauseAIAutoPlay();
        recommended.AddRange(FindRecommended().Distinct());
        foreach (var (i, tab) in TabButtons.Index())
            tab.Object.SetActive((Group)(i - 1) == Group.Bestiary || FindEntries((Group)(i - 1)).Any());
        SetData(Group.Invalid, immediate: true);
        base.LoadData(menuData);
    }

    /// <summary>A lesson that has been read loses its mark.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        foreach (var card in Cards) card.MarkIfNew(NetMember);
    }

    /// <summary>Whoever would rather not see such a creature sees another one from now on.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.Is(Requests.ChangePhobiaSetting)) return;
        foreach (var card in Cards) card.ShowPictures();
    }

    public override void OnPop()
    {
        gameController?.ResumeAIAutoPlay();
        base.OnPop();
    }

    /// <summary>What belongs to the open menus.</summary>
    static IEnumerable<GuideEntry> FindRecommended()
    {
        foreach (var menu in FindOpenMenus())
        {
            foreach (var lesson in menu.RelatedAdventurersGuides.Prepend(menu.HelpGuideTutorialId))
                if (lesson != Tutorials.Id.Invalid) yield return new GuideEntry(lesson);
            foreach (var enemy in (menu as IGuideEnemyIdContainer)?.GetEnemyIds() ?? [])
                if (enemy != 0) yield return GuideEntry.Of(enemy);
        }
    }

    /// <summary>What led into a game still lies below it, and tells of other fights.</summary>
    static IEnumerable<VyrnMenu> FindOpenMenus()
    {
        foreach (var system in MenuSystem.All)
            foreach (var menu in system.CurrentMenus)
            {
                yield return menu;
                if (menu is IGameController) break;
            }
    }

    // The tabs.

    /// <param name="newGroup">None for what is recommended, if anything is.</param>
    public void SetData(Group newGroup, bool immediate)
    {
        if (newGroup == Group.Invalid && !FindEntries(newGroup).Any())
            newGroup = FindEntries(Group.Battles).Any() ? Group.Battles : Group.Bestiary;
        if (newGroup == CurrentGroup) return;
        CurrentGroup = newGroup;
        TabButtons[(int)newGroup + 1].IsOn = true;
        if (immediate) RefreshData();
        else turning = Engine.Tasks.StartSingle(RefreshDataAsync(), turning, under: Object);
    }

    IEnumerator<Wait> RefreshDataAsync()
    {
        yield return Wait.For(PanelCanvasGroupController.BeginFadeOutByRate(CanvasFadeRate));
        RefreshData();
        yield return Wait.For(PanelCanvasGroupController.BeginFadeInByRate(CanvasFadeRate));
    }

    void RefreshData()
    {
        GroupHelpLabel.SetLocalizedText($"[ADVENTURERS_GUIDE_{CurrentGroup.ToString().ToUpperInvariant()}_HELP]");
        ShowCards(FindEntries(CurrentGroup).OrderBy(static entry => entry.EnemyId != GuideEntry.Nobody).ThenBy(
            static entry => entry.Title, LocalizationManager.Alphabet));
    }

    IEnumerable<GuideEntry> FindEntries(Group group) => (group switch
    {
        Group.Invalid => recommended,
        Group.Bestiary => (DataManager<CharacterData>.Inst!.AllData ?? []).Where(enemy =>
            enemy.Id >= CharacterData.BASE_ENEMY_CHARACTER_ID && NetMember?.HasDefeatedEnemy(enemy.Id) == true)
            .Select(static enemy => GuideEntry.Of(enemy.Id)),
        _ => GameVariables.Inst.Tutorial.AdventurersGuideGroupTutorialIds[group].Select(static lesson => new GuideEntry(lesson)),
    }).Where(IsReadable);

    /// <summary>Lessons that the player has not come to yet would spoil the surprise, and some have no pages.</summary>
    bool IsReadable(GuideEntry entry) => entry.EnemyId != GuideEntry.Nobody
        || NetMember is { } member && MemberUtility.HasUnlockedAdventurersGuide(member, entry.Lesson)
        && (GameVariables.Inst.Tutorial.TutorialIdToHowToPlayMenuData.ContainsKey(entry.Lesson)
            || Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(entry.Lesson)));

    // The cards.

    void Open(GuideEntry entry)
    {
        if (entry.EnemyId == GuideEntry.Nobody) Send(MenuMessages.ShowHelp, ("", entry.Lesson));
        else
            MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed, DescribeEnemy(entry.EnemyId));
    }

    CharacterPreviewDetailedMenu.DetailedInitData DescribeEnemy(int id) =>
        FindOpenMenus().OfType<IGuideEnemyIdContainer>().Select(menu => menu.DescribeEnemy(id)).FirstOrDefault(static met => met != null)
            ?? new(id, NetMember?.GetActiveHero()?.Level ?? 1);

    public sealed class InitData(IGameController gameController) : MenuData
    {
        public IGameController GameController { get; } = gameController;
    }
}
