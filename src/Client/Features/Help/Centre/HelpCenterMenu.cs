namespace Ostrevan.Client;

/// <summary>Where players find help, other players, and what the game is made of.</summary>
public sealed partial class HelpCenterMenu : VyrnTabbedMenu, IReusableMenu
{
    public enum TabType { Guide, Support, Feedback, Community, Info, Count }

    public required Label HeaderLabel { get; init; }
    public required PlayerLabels PlayerLabels { get; init; }

    public override int InitialTabIndex { get; set; } = (int)TabType.Support;
    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";

    /// <summary>The first tab explains the screen below. The guide is another page, which tells of the whole game.</summary>
    public static string GetTabName(TabType tab) => tab == TabType.Guide ? "[HOW_TO_HEADER]" : $"[{tab}_HEADER]".ToUpperInvariant();

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is HelpCenterData { InitialTab: > TabType.Guide and < TabType.Count and var tab }) SetInitialTab((int)tab);
        base.LoadData(menuData);
    }

    /// <inheritdoc/>
    public bool TryReuse(MenuData data)
    {
        if (data is not HelpCenterData wanted) return false;
        ToggleOnTab((int)wanted.InitialTab);
        return true;
    }

    public override void OnPush()
    {
        var variables = GameVariables.Inst;
        TabButtons[(int)TabType.Feedback]!.Object.SetActive(variables.HelpCenterShowFeedbackTab);
        if (variables is { HelpCenterShowFeedbackTab: true, HelpCenterDefaultToFeedbackTab: true }) SetInitialTab((int)TabType.Feedback);
        // Whoever wants to tell something, and has nowhere to write, finds answers instead of an empty page.
        if (InitialTabIndex == (int)TabType.Feedback && variables is { HelpCenterBugReportURL: "", HelpCenterFeedbackURL: "" })
            SetInitialTab((int)TabType.Support);
        TabButtons[(int)TabType.Guide]!.Object.SetActive(HelpOfScreen != ("", Tutorials.Id.Invalid));
        base.OnPush();
    }

    /// <summary>The player may come back with another name.</summary>
    public override void OnEnter()
    {
        PlayerLabels.Show(NetMember);
        base.OnEnter();
    }

    public override void OnActiveTabChanged(int index)
    {
        HeaderLabel.Text = JoinTitles("[HELPCENTER_HEADER]", GetTabName((TabType)index));
        base.OnActiveTabChanged(index);
    }

    /// <summary>As the bar offers it on the screen where the player was before. Those below that one have another.</summary>
    public (string Page, Tutorials.Id Tutorial) HelpOfScreen => GameVariablesUtility.GetHelp(Owner!.GetMenuBelow(this));

    void ExplainScreen() => Send(MenuMessages.ShowHelp, HelpOfScreen);

    /// <param name="initialTab">The page that it opens with.</param>
    public sealed class HelpCenterData(TabType initialTab) : MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
