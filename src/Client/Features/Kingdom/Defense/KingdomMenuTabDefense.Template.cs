namespace Ostrevan.Client;

public sealed partial class KingdomMenuTabDefense
{
    const float FigureShape = 4 / 3f, UprightFigure = 520, AboutHeight = 372, FightHeight = 330, SideWidth = 700, Gap = 20,
        ElementSize = 44;

    internal static KingdomMenuTabDefense Create(Func<KingdomMenu> getMenu)
    {
        KingdomMenuTabDefense page = null!;
        var boss = new Image { KeepsAspect = true, RaycastTarget = false };
        var element = new Image { KeepsAspect = true, RaycastTarget = false };
        var title = Kit.Note("", Palette.Brass);
        var name = Kit.Text("", FontSizes.Heading, bold: true);
        var time = Kit.Note("");
        var attacks = Kit.Text("", color: Palette.Ink, bold: true);
        var help = Kit.Note("", Palette.Cream);
        var rewards = Kit.Button("[KINGDOM_WALL_REWARDS]", () => page.ButtonShowRewards());
        var previous = Kit.IconButton("SA_MenuIcons[undo]", () => page.TogglePreviousEventLeaderboard(), 52);
        var loadouts = LoadoutChooser.Create(getMenu);
        var start = Kit.CallToAction("[FIGHT]", () => page.ButtonStartKingdomDefenseBattle());
        var scores = GearScoreRow.Create();
        var ranks = LeaderboardList.Create();
        // Whoever reads it is left in peace while others fight.
        ranks.Scroller!.KeepsPosition = true;
        var life = ProgressBar.Create("bar_life", height: 40, isTold: true);
        var rankTitle = Kit.Text("", bold: true);
        var nobody = Kit.Text("[NO_LEADERBOARD_ENTRIES]", color: Palette.Quiet, alignment: Anchor.MiddleCenter).Object.Growing();
        (Label Name, Label Value)[] facts = [.. Enumerable.Range(0, 3).Select(_ => (Kit.Note(""), Kit.Text("", bold: true)))];
        // Beside the foe's name it might be taken for the foe's.
        var shield = new SimpleTooltipButton { TitleText = "[SPIRIT_SHIELD]", DisplayedText = "[SPIRIT_SHIELD_DESC]" }
            .Explain(Kit.Icon("SA_KingdomMenu[icon_activity_purchasedspiritshield]", ElementSize));
        var bossElement = new TWImage { Image = element };
        var figure = new SceneObject("Boss", new RectTransform()) { boss };
        var clock = Kit.Hourglass(time);
        var line = Kit.Row(30, [.. facts.Select(fact => Kit.Column(0, fact.Name, fact.Value).Growing())]);
        var about = Kit.Panel(
            Kit.Row(14, Kit.Column(0, title, name).Growing(), shield,
                new SceneObject("Element", new RectTransform()) { element }.Sized(ElementSize, ElementSize), clock),
            life.Object, help.Object, line);
        var fight = Kit.Parchment(scores.Object, Kit.Row(14, attacks.Object.Growing(), loadouts.Object),
            Kit.Row(14, rewards.Object.Growing(), start.Object.Growing()));
        scores.Object.Add(Kit.Ornament("pill"));
        scores.GetComponent<HorizontalGroup>()!.Padding = new Padding(18, 0, 0, 0);
        var ranking = Kit.Panel(Kit.Row(12, rankTitle.Object.Growing(), previous.Object).Tall(52), ranks.Object, nobody);
        page = new KingdomMenuTabDefense
        {
            Boss = new TWImage { Image = boss }, Element = bossElement, Title = title, BossName = name, SpiritShield = shield, Life = life,
            HelpLabel = help, TimeLabel = time, Facts = facts, GearScores = scores, LoadoutDropdown = loadouts, AttacksLabel = attacks,
            StartButton = start, RewardsButton = rewards, LeaderboardTitle = rankTitle, Leaderboard = ranks, EmptyLeaderboard = nobody,
            PreviousButton = previous, HelpGuideTutorialId = Tutorials.Id.KingdomDefense,
            DefenseParts = [figure, life.Object, help.Object, line, fight, ranking, element.Object, clock, shield],
        };
        StateTabs.Page(page, figure, about, fight, ranking);
        figure.Add(page.Boss);
        about.Add(bossElement);
        page.Object.Add(new TableLayout(isNarrow => Arrange(figure, about, fight, ranking, isNarrow)));
        return page;
    }

    static void Arrange(SceneObject figure, SceneObject about, SceneObject fight, SceneObject ranking, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = StateTabs.GetTop(isNarrow);
        var bottom = TableLayout.Height - TableLayout.Edge;
        var width = TableLayout.Width - 2 * edge;
        var left = isNarrow ? width : width - SideWidth - Gap;
        var aboutTop = isNarrow ? top + UprightFigure - Gap : bottom - AboutHeight;
        var figureHeight = aboutTop - top + 2 * Gap;
        var middle = edge + left / 2;
        figure.At(middle - figureHeight * FigureShape / 2, top - Gap, figureHeight * FigureShape, figureHeight);
        about.At(edge, aboutTop, left, AboutHeight);
        var (side, fightTop) = isNarrow ? (edge, aboutTop + AboutHeight + Gap) : (edge + left + Gap, bottom - FightHeight);
        var sideWidth = isNarrow ? width : SideWidth;
        fight.At(side, fightTop, sideWidth, FightHeight);
        var rankingTop = isNarrow ? fightTop + FightHeight + Gap : top;
        ranking.At(side, rankingTop, sideWidth, (isNarrow ? bottom : fightTop - Gap) - rankingTop);
    }
}
