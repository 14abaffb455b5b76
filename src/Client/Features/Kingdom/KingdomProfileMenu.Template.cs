namespace Ostrevan.Client;

public sealed partial class KingdomProfileMenu
{
    const float PopupWidth = 1160, PictureHeight = 210, IconSize = 52;

    [Template(AssetAddressConstants.Menu_KingdomProfile)]
    static SceneObject Build()
    {
        KingdomProfileMenu menu = null!;
        var picture = new Image { RaycastTarget = false };
        var name = Kit.Heading("");
        var invited = Kit.Text("", bold: true);
        name.Shrinks = true;
        menu = new KingdomProfileMenu
        {
            KingdomBackground = new TWImage { Image = picture }, KingdomNameLabel = name,
            KingdomNameAuthorLabel = Kit.Note(""), MemberLabel = Kit.Text("", bold: true),
            InvitedGroup = Kit.Row(12, Kit.Icon("SA_MenuIcons[letter]", 34), invited), InvitedLabel = invited,
            GlobalRankLabel = Value(), SeasonRankLabel = Value(), OverallCrestsLabel = Value(), SeasonCrestsLabel = Value(),
            SeasonCrestsHeadingLabel = Kit.Note(""), WeeklyRequirementsCrestsLabel = Value(), MinHeroLevelLabel = Value(),
            MinCitadelLevelLabel = Value(), RecruitmentLabel = Kit.Text(""), RecruitmentAuthorLabel = Kit.Note(""),
            CasualIcon = Style("casual"), BalancedIcon = Style("balanced"), HardcoreIcon = Style("hardcore"),
            PlayStyleLabel = Kit.Note("", Palette.Cream),
            ObstacleLabel = Kit.Text("", color: Palette.Light, alignment: Anchor.MiddleCenter),
            JoinButton = Kit.CallToAction("[KINGDOM_JOIN]", () => menu.ButtonJoin()),
            DeleteInviteButton = Kit.Button("[KINGDOM_DECLINE]", () => menu.ButtonDeleteInvite()),
        };
        menu.InitialSelection = menu.JoinButton.Rectangle;
        var banner = new SceneObject("Banner", new RectTransform())
        {
            new ClipMask(), menu.KingdomBackground, MetroTile.Covering(picture),
        }.Tall(PictureHeight);
        return Kit.Popup(name, menu, PopupWidth, banner,
            Kit.Row(24, Kit.Row(8, Kit.Icon("SA_MenuIcons[friends]", 40), menu.MemberLabel), menu.KingdomNameAuthorLabel.Object.Growing(),
                menu.CasualIcon, menu.BalancedIcon, menu.HardcoreIcon, menu.PlayStyleLabel),
            Kit.Inset(menu.RecruitmentLabel, menu.RecruitmentAuthorLabel),
            Kit.Row(24, Fact("[KINGDOM_RANK_ALL_TIME]", menu.GlobalRankLabel), Fact("[KINGDOM_RANK_SEASON]", menu.SeasonRankLabel),
                Fact("[KINGDOM_CRESTS_ALL]", menu.OverallCrestsLabel), Fact(menu.SeasonCrestsHeadingLabel, menu.SeasonCrestsLabel)),
            Kit.Divider(), Kit.Note("[KINGDOM_ASKS_FOR]"),
            Kit.Row(24, Fact("[KINGDOM_ASKS_HERO_LEVEL]", menu.MinHeroLevelLabel),
                Fact("[KINGDOM_ASKS_CITADEL_LEVEL]", menu.MinCitadelLevelLabel),
                Fact("[KINGDOM_ASKS_CRESTS]", menu.WeeklyRequirementsCrestsLabel)),
            menu.InvitedGroup, menu.ObstacleLabel.Object, Kit.Row(menu.DeleteInviteButton, menu.JoinButton));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(
        new KingdomInfo
        {
            KingdomId = 3, Name = "Second Helpings", RecruitmentMessage = "Bring a chair and a story. The story may be short.",
            MemberCount = 24, Crests = 12_450, CrestsSeason = 1_820, GlobalRank = 41, SeasonRank = -1, KingdomChapterIndex = 4,
            MinimumHeroLevelRequirement = 10, WeeklyCrestRequirement = 100, PlayStyle = 1, HasInvite = true,
            LastEditedKingdomNameId = member.MemberId, LastEditedRecruitmentMessageId = member.MemberId,
            UgcMemberInfo = [new MinimalPublicMemberInfo(member, member.MainHeroResourceId)],
        }, inviteMailResourceId: 1);

    static Label Value() => Kit.Text("", bold: true);

    static SceneObject Fact(string name, Label value) => Fact(Kit.Note(name), value);

    static SceneObject Fact(Label name, Label value) => Kit.Column(0, name, value).Sized(width: 1).Growing();

    static SceneObject Style(string quality) =>
        Kit.Icon(AssetAddressUtility.KingdomQualitySetting(quality, enabled: true), IconSize);
}
