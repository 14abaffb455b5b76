namespace Ostrevan.Client;

/// <summary>A kingdom among those that were found: what it is like, and what it asks for.</summary>
public sealed class KingdomInfoPanel : ItemRow<KingdomInfo>
{
    const float Height = 148, PictureWidth = 170, QualitySize = 34, SideWidth = 290;

    readonly Func<Member> getViewer;
    readonly Label name = Kit.Text("", bold: true), message = Kit.Note("", Palette.Cream), terms = Kit.Note(""),
        members = Kit.Text("", bold: true), crests = Kit.Text("", bold: true), place = Kit.Note("", Palette.Brass),
        weeklyCrests = Kit.Note(""), invited = Kit.Note("[KINGDOM_INVITED]", Palette.Light);
    readonly TWImage picture = new() { Image = new Image { RaycastTarget = false } };
    readonly KingdomQualityIcon[] icons = [.. new[] { "inviteonly", "pve", "pvp", "casual", "hardcore", "newfriendly" }
        .Select(quality => new KingdomQualityIcon(quality, QualitySize))];

    public KingdomInfoPanel(Func<Member> getViewer, Action<KingdomInfo> onPressed)
    {
        this.getViewer = getViewer;
        foreach (var label in new[] { name, invited, terms, place, weeklyCrests }) (label.Wraps, label.Shrinks) = (false, true);
        message.Shrinks = true;
        foreach (var label in new[] { place, weeklyCrests }) label.Alignment = Anchor.MiddleRight;
        var button = Kit.NewButton();
        button.Clicked = () => onPressed(Item);
        var signs = Kit.Row(4, [.. icons.Select(icon => icon.Object)]);
        var about = Kit.Column(4, Kit.Row(14, name.Object.Growing(), invited.Object).Tall(QualitySize), message, terms);
        about.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var side = Kit.Column(4, Side("SA_MenuIcons[friends]", members, place), Side("SA_Resources[crests]", crests, weeklyCrests), signs)
            .Sized(SideWidth, flexible: 0);
        var view = new SceneObject("View", new RectTransform()) { picture, new ClipMask(), MetroTile.Covering(picture.Image!) }
            .Sized(PictureWidth, flexible: 0);
        var line = Kit.Row(20, view, about.Growing(), side);
        line.GetComponent<HorizontalGroup>()!.FillsAcross = true;
        ((RectTransform)line.Transform).Stretch(14, 14, 20, 14);
        var row = Kit.Pressable("Kingdom", button, "panel", line);
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
        // An upright window needs the room for words.
        row.Add(new TableLayout(isNarrow => view.SetActive(!isNarrow)));
        row.Add(this);
    }

    static SceneObject Side(string icon, Label amount, Label more) =>
        Kit.Row(10, Kit.Icon(icon, 32).Object, amount.Object.Growing(), more.Object.Growing());

    protected override void Show(KingdomInfo kingdom)
    {
        var viewer = getViewer();
        name.PlainText = LocalizationUtility.GetName(kingdom, viewer);
        message.PlainText = LocalizationUtility.GetRecruitmentMessage(kingdom, viewer);
        members.SetLocalizedText("[N_SLASH_N]", kingdom.MemberCount, GameVariables.Inst.KingdomMaxMemberCount);
        crests.SetLocalizedText(kingdom.Crests);
        weeklyCrests.SetLocalizedText("[KINGDOM_N_THIS_WEEK]", kingdom.CrestsWeekly.Localize());
        place.Text = kingdom.GlobalRank < 0 ? "" : "[KINGDOM_PLACE_N]".Localize((kingdom.GlobalRank + 1).Localize());
        picture.SetImageAddress(AssetAddressUtility.DungeonBackground(kingdom.KingdomChapterIndex));
        terms.Text = string.Join("  ·  ", Describe(kingdom));
        invited.Object.SetActive(kingdom.HasInvite);
        bool[] flags =
            [kingdom.InviteOnly, kingdom.PvEFocused, kingdom.PvPFocused, kingdom.Casual, kingdom.Hardcore, kingdom.NewPlayerFriendly];
        foreach (var (icon, flag) in icons.Zip(flags)) icon.SetQuality(flag);
    }

    /// <summary>Only what is asked for.</summary>
    static IEnumerable<string> Describe(KingdomInfo kingdom)
    {
        yield return DescribePlayStyle((int)MathF.Round(kingdom.PlayStyle));
        if (kingdom.InviteOnly) yield return "[KINGDOM_INVITEONLY_HEADER]".Localize();
        if (kingdom.MinimumHeroLevelRequirement > 1) yield return "[KINGDOM_FROM_LEVEL_N]".Localize(kingdom.MinimumHeroLevelRequirement);
        if (kingdom.MinimumCitadelLevelRequirement > 0)
            yield return "[KINGDOM_FROM_CITADEL_N]".Localize(kingdom.MinimumCitadelLevelRequirement);
        if (kingdom.WeeklyCrestRequirement > 0) yield return "[KINGDOM_CRESTS_A_WEEK]".Localize(kingdom.WeeklyCrestRequirement.Localize());
    }

    public static string DescribePlayStyle(int style) => $"[KINGDOM_STYLE_{Math.Clamp(style, 0, 4)}]".Localize();
}
