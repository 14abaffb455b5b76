using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>The player's passes on one page: the season's, the quest pass and VIP.</summary>
public sealed class SessionMenuTabPanelPasses : SessionMenuTabPanel
{
    const int SeasonGoals = 0, SeasonStory = 1;

    TaskHandle passTimer, seasonTimer;

    public required PassCard SeasonPanel { get; init; }
    public required PassCard QuestPassPanel { get; init; }
    public required PassCard VIPPanel { get; init; }

    /// <summary>The map of the season that runs; none until it is loaded.</summary>
    public AdventureData? ActiveSeasonAdventureData { get; private set; }

    public override SessionMenu.TabType TabType => SessionMenu.TabType.Passes;

    internal static SessionMenuTabPanelPasses Create()
    {
        SessionMenuTabPanelPasses panel = null!;
        panel = new SessionMenuTabPanelPasses
        {
            SeasonPanel = PassCard.Create(
                "[SEASON]", AssetAddressConstants.SeasonHost, () => panel.ParentSessionMenu!.GoTo(DeepLinkConstants.Season),
                "[SEASON_TAB_GOALS]", "[SEASON_STORY]"),
            QuestPassPanel = PassCard.Create(
                "[QUEST_PASS]", AssetAddressUtility.ConversationPortrait("Witch"),
                () => panel.ParentSessionMenu!.GoTo(DeepLinkConstants.QuestPass), "[QUEST_PASS_DAILYTASKS]", "[QUEST_PASS_WEEKLYTASKS]",
                "[QUEST_PASS_EPICTASKS]", "[QUEST_PASS_NEXT_COURSE]"),
            VIPPanel = PassCard.Create(
                "[VIP]", AssetAddressUtility.ConversationPortrait("Bard"), () => panel.ParentSessionMenu!.GoTo(DeepLinkConstants.VIP),
                "[VIP_RANK]"),
        };
        _ = new SceneObject("Passes", new RectTransform().Stretch())
        {
            panel, new VerticalGroup { FillsLine = true },
            Kit.Halves(panel.SeasonPanel.Object, panel.QuestPassPanel.Object, panel.VIPPanel.Object),
        };
        return panel;
    }

    public override void Activate()
    {
        var now = NetMember!.GetDate();
        var offset = NetMember.GetDateOffset();
        KillTimers();
        passTimer = MecUtility.BeginUpdateCountdownLabel(
            QuestPassPanel.Time, GameVariables.GetNextBattlePassReset(NetMember.LastResetDate), offset, () =>
                QuestPassPanel.Time.SetLocalizedText("[RESET_SOON]"), "[RESET_N]");
        if (SeasonDataManager.GetActiveSeason(now) is { } season)
            seasonTimer = MecUtility.BeginUpdateCountdownLabel(
                SeasonPanel.Time, season.EndDate, offset, () => SeasonPanel.Time.SetLocalizedText("[FINISHED]"), "[ENDS_IN_N]");
        base.Activate();
    }

    public override void Deactivate()
    {
        KillTimers();
        base.Deactivate();
    }

    void KillTimers()
    {
        passTimer.Kill();
        seasonTimer.Kill();
    }

    public override void RefreshData()
    {
        base.RefreshData();
        var member = NetMember!;
        var now = NetMember!.GetDate();
        var season = member.HasUnlockedSeasons() ? SeasonDataManager.GetActiveSeason(now) : null;
        SeasonPanel.Object.SetActive(season != null);
        if (season != null) ShowSeason(season, member, now);
        // After its last day it runs on until the player comes home.
        var pass = member.GetBattlePass(member.LastResetDate);
        QuestPassPanel.Object.SetActive(member.HasUnlockedQuestPass());
        if (member.HasUnlockedQuestPass()) ShowQuestPass(member, pass);
        ShowVIP(member);
        // Where something waits already, or else where something can be won.
        var next = pass?.HasResourcesToCollect() == true || season == null ? QuestPassPanel : SeasonPanel;
        foreach (var panel in (PassCard[])[SeasonPanel, QuestPassPanel]) panel.Button.SetCallToAction(panel == next);
    }

    // The season.

    void ShowSeason(SeasonData season, Member member, long now)
    {
        var pass = (int)(member.GetSeasonProgress(season.Id)?.SeasonPass?.BattlePassType ?? BattlePassType.Free);
        SeasonPanel.Title.SetLocalizedText(season.Name);
        SeasonPanel.Badge.SetImageAddress(pass > 0
            ? AssetAddressUtility.SeasonPassIcon(season.FileBase, pass, small: false) : AssetAddressUtility.SeasonShield(season.FileBase));
        SeasonPanel.SetBar(SeasonGoals, SeasonMenuTabPanelGoals.CountCompleted(season, member),
            TaskDataManager.GetTasks(season.GoalGroupContext)?.Length ?? 0);
        if (!season.HasAdventureData) Show(SeasonStanding.OfStory(season, member.GetSeasonQuestProgress(season.Id), now));
        else RefreshSeasonAdventureProgress(season);
    }

    void RefreshSeasonAdventureProgress(SeasonData season)
    {
        var isLoaded = ActiveSeasonAdventureData?.Id == season.AdventureId;
        Show(SeasonStanding.OfAdventure(
            season, NetMember!.GetAdventureProgressByAdventureId<AdventureProgressResource>(season.AdventureId),
            isLoaded ? ActiveSeasonAdventureData : null, NetMember.GetDate()));
        if (isLoaded) return;
        AdventureDataManager.Get(season.AdventureId, map =>
        {
            if (map == null || !this.Exists()) return;
            ActiveSeasonAdventureData = map;
            RefreshSeasonAdventureProgress(season);
        });
    }

    void Show(SeasonStanding standing)
    {
        var bar = SeasonPanel.Bars[SeasonStory];
        bar.ProgressLocalization = standing.Format;
        SeasonPanel.SetBar(SeasonStory, standing.Value, standing.Maximum);
        if (standing.LockedText != "") bar.TextValue.SetLocalizedText(standing.LockedText);
        SeasonPanel.Footer.Text = standing.Footer;
    }

    static int CountCollected(Member member, string context) =>
        member.ActiveGoals.GetValueOrDefault(context)?.Count(task => task.Collected) ?? 0;

    // The quest pass and VIP.

    void ShowQuestPass(Member member, BattlePassResource? pass)
    {
        QuestPassPanel.Badge.SetImageAddress(AssetAddressUtility.BattlePassIcon((int)(pass?.BattlePassType ?? BattlePassType.Free)));
        foreach (var (i, context) in Member.TASK_CONTEXT_QUEST_PASS_ALL.Index())
        {
            QuestPassPanel.SetBar(i, CountCollected(member, context), member.ActiveGoals.GetValueOrDefault(context)?.Count ?? 0);
            QuestPassPanel.Bars[i].ImageProgress!.Color = ColorPaletteManager.GetColorForTaskContext(context);
        }
        // After the last course comes none.
        QuestPassPanel.BarNames[^1].SetLocalizedText(pass is { IsFull: true } ? "[QUEST_PASS]" : "[QUEST_PASS_NEXT_COURSE]");
        QuestPassRewardPanel.ShowProgress(QuestPassPanel.Bars[^1], pass);
        QuestPassPanel.Footer.SetLocalizedText(pass is not { IsFull: true } ? "[PROGRESS_TO_NEXT_TIER]"
            : pass.HasResourcesToCollect() ? "[YOU_HAVE_REWARDS_TO_COLLECT]" : "[MAX_TIER]");
    }

    void ShowVIP(Member member)
    {
        var level = member.VIPLevel;
        VIPPanel.Title.SetLocalizedText(member.IsVIP ? "[VIP_RANK_N]" : "[VIP]", level + 1);
        VIPPanel.Badge.SetImageAddress(VIPShieldIcon.FindPicture(level, !member.IsVIP));
        VIPRank.ShowProgress(VIPPanel.Bars[0], member, level);
        VIPPanel.Footer.SetLocalizedText(!member.IsVIP ? VIPRank.TellAbsence(member)
            : level < GameVariables.Inst.VIPMaxRank ? "[VIP_XP_TO_NEXT_RANK]" : "[MAX_RANK]");
        VIPPanel.TimeGroup.SetActive(member.IsVIP);
        var left = (member.VIPDaysRemaining == 1 ? "[VIP_N_DAY_REMAINING]" : "[VIP_N_DAYS_REMAINING]").Localize(member.VIPDaysRemaining);
        VIPPanel.Time.Text = $"{"[DAY_N]".Localize(member.CurrentVIPDay + 1)} · {left}";
    }
}
