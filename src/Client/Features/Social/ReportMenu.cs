namespace Ostrevan.Client;

/// <summary>Tells those who run the game that somebody spoils it for others.</summary>
public sealed class ReportMenu : VyrnMenu
{
    const string ReportColor = "Text_Report";

    InitData given = null!;
    ReportReason reportReason;

    public required Label AboutLabel { get; init; }

    [Template(AssetAddressConstants.Menu_Report)]
    static SceneObject Build()
    {
        var menu = new ReportMenu { AboutLabel = Kit.Text("", color: Palette.Ink, bold: true) };
        var group = new ToggleGroup();
        Toggle[] reasons = [.. Enumerable.Range(0, (int)ReportReason.Count).Select(
            reason => menu.CreateReason((ReportReason)reason, group))];
        reasons[0].SetWithoutNotify(true);
        var choice = Kit.Column(8, [.. reasons.Select(reason => reason.Object)]);
        choice.Add(group);
        return Kit.Popup("[REPORT_PLAYER]", menu, Kit.Spokesman("Guard", menu.AboutLabel), choice,
            Kit.Row(Kit.CallToAction("[REPORT_HEADER]", menu.OnSubmitReport)));
    }

    Toggle CreateReason(ReportReason reason, ToggleGroup group)
    {
        var toggle = Kit.RadioButton(NameOf(reason), group);
        toggle.SwitchedOn = () => reportReason = reason;
        return toggle;
    }

    [Sample]
    static MenuData Sample() => new InitData(chatMessageId: -1, memberId: 2, "Old Pim");

    static string NameOf(ReportReason reason) => $"[REPORT_REASON_{reason.ToString().ToUpperInvariant()}]";

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        AboutLabel.PlainText = "[REPORT_ABOUT]".Localize(given.MemberName);
        base.LoadData(menuData);
    }

    public void OnSubmitReport()
    {
        var question = "[REPORT_PLAYER_CONFIRMATION]".Localize(
            TextUtility.RemoveTags(given.MemberName), TextUtility.ColorString(ReportColor, NameOf(reportReason).Localize()));
        MessageDialog.ShowMessage("[REPORT_PLAYER]", question, "[CANCEL_HEADER]", "[REPORT_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept && this.Exists()) Report(reportReason);
        });
    }

    void Report(ReportReason reason) => Ask((ClientRoom room) => room.Do_ReportUser(given.MemberId, reason, given.ChatMessageId), _ =>
    {
        GameNotificationMenu.ShowGameNotification("[REPORT_NOTIFICATION_TITLE]", "[REPORT_NOTIFICATION_BODY]",
            AssetAddressUtility.ReportIcon(reason), headerRarityColour: RarityType.Mythic);
        CloseMenu();
    });

    /// <param name="chatMessageId">-1 when the report is not about a message.</param>
    public sealed class InitData(long chatMessageId, long memberId, string memberName) : MenuData
    {
        public long ChatMessageId { get; } = chatMessageId;
        public long MemberId { get; } = memberId;
        public string MemberName { get; } = memberName;
    }
}
