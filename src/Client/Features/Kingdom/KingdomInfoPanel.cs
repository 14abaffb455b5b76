namespace Ostrevan.Client;

/// <summary>A kingdom among those that were found: what it is like, and what it asks for.</summary>
public sealed class KingdomInfoPanel : ItemRow<KingdomInfo>
{
    const float Height = 148, QualitySize = 34, SideWidth = 190;

    readonly Func<Member> getViewer;
    readonly Label name = Kit.Text("", bold: true), message = Kit.Note("", Palette.Cream), terms = Kit.Note(""),
        members = Kit.Text("", bold: true), crests = Kit.Text("", bold: true), invited = Kit.Note("[KINGDOM_INVITED]", Palette.Light);
    readonly KingdomQualityIcon[] icons = [.. new[] { "inviteonly", "pve", "pvp", "casual", "hardcore", "newfriendly" }
        .Select(quality => new KingdomQualityIcon(quality, QualitySize))];

    public KingdomInfoPanel(Func<Member> getViewer, Action<KingdomInfo> onPressed)
    {
        this.getViewer = getViewer;
        foreach (var label in new[] { name, message, terms }) (label.Wraps, label.Shrinks) = (false, true);
        var button = Kit.NewButton();
        button.Clicked = () => onPressed(Item);
        var signs = Kit.Row(4, [.. icons.Select(icon => icon.Object)]);
        var about = Kit.Column(4, Kit.Row(14, name.Object.Growing(), invited.Object, signs).Tall(QualitySize), message, terms);
        about.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var side = Kit.Column(8, Side("SA_MenuIcons[friends]", members), Side("SA_Resources[crests]", crests))
            .Sized(SideWidth, flexible: 0);
        var line = Kit.Row(20, about.Growing(), side);
        ((RectTransform)line.Transform).Stretch(24, 14, 20, 14);
        var row = Kit.Pressable("Kingdom", button, "panel", line);
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
        row.Add(this);
    }

    static SceneObject Side(string icon, Label amount) => Kit.Row(10, Kit.Icon(icon, 32).Object, amount.Object.Growing());

    protected override void Show(KingdomInfo kingdom)
    {
        var viewer = getViewer();
        name.PlainText = LocalizationUtility.GetName(kingdom, viewer);
        message.PlainText = LocalizationUtility.GetRecruitmentMessage(kingdom, viewer);
        members.SetLocalizedText("[N_SLASH_N]", kingdom.MemberCount, GameVariables.Inst.KingdomMaxMemberCount);
        crests.SetLocalizedText(kingdom.Crests);
        terms.Text = string.Join("  ·  ", Describe(kingdom));
        invited.Object.SetActive(kingdom.HasInvite);
        bool[] flags =
            [kingdom.InviteOnly, kingdom.PvEFocused, kingdom.PvPFocused, kingdom.Casual, kingdom.Hardcore, kingdom.NewPlayerFriendly];
        foreach (var (icon, flag) in icons.Zip(flags)) icon.SetQuality(flag);
    }

    /// <summary>Only what is asked for.</summary>
    static IEnumerable<string> Describe(KingdomInfo kingdom)
    {
        yield return $"[KINGDOM_STYLE_{Math.Clamp((int)kingdom.PlayStyle, 0, 4)}]".Localize();
        if (kingdom.InviteOnly) yield return "[KINGDOM_INVITEONLY_HEADER]".Localize();
        if (kingdom.MinimumHeroLevelRequirement > 1) yield return "[KINGDOM_FROM_LEVEL_N]".Localize(kingdom.MinimumHeroLevelRequirement);
        if (kingdom.MinimumCitadelLevelRequirement > 1)
            yield return "[KINGDOM_FROM_CITADEL_N]".Localize(kingdom.MinimumCitadelLevelRequirement);
        if (kingdom.WeeklyCrestRequirement > 0) yield return "[KINGDOM_CRESTS_A_WEEK]".Localize(kingdom.WeeklyCrestRequirement.Localize());
    }
}
