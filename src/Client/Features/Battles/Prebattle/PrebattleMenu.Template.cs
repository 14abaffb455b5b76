using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PrebattleMenu
{
    const float DetailsWidth = 700, CloseSize = 56, ButtonHeight = 76, ScoresHeight = 40, InfoSize = 52;

    [Template(AssetAddressConstants.Menu_Prebattle_QuestProgress)]
    static SceneObject BuildQuestProgress()
    {
        var details = CreateDetails();
        var steps = QuestProgressBar.Create();
        var chapter = ProgressBar.Create("bar_brass", isTold: true);
        var part = Kit.Text("", bold: true);
        chapter.ProgressLocalization = ProgressBar.PartUnderWay;
        var display = new PrebattleDisplayQuestProgress
        {
            BattleDetailsTile = details, QuestProgressDisplayBar = steps, ChapterProgressBar = chapter, ChapterProgressBarLabel = part,
        };
        var story = Kit.IconButton("SA_MenuIcons[book]", display.ButtonOpenStoryInfoMenu, CloseSize);
        return Build(display, Kit.Panel(Kit.Row(16, part.Object.Growing(), story).Tall(CloseSize), steps.Object, chapter.Object));
    }

    [Template(AssetAddressConstants.Menu_Prebattle_BattleDetails)]
    static SceneObject BuildBattleTile() => Build(new PrebattleDisplayBattleData { BattleDetailsTile = CreateDetails() });

    /// <summary>Over another menu, which comes back afterwards.</summary>
    [Template(AssetAddressConstants.Menu_Prebattle_BattleDetails_PopOver)]
    static SceneObject BuildPopOver()
    {
        var screen = BuildBattleTile();
        var menu = screen.GetComponent<PrebattleMenu>()!;
        menu.MenuReplaceType = ReplaceType.PopOver;
        var picture = new Image { RaycastTarget = false };
        menu.PlacePicture = new TWImage { Image = picture };
        var night = new SceneObject("Night", new RectTransform().Stretch())
        {
            new NightBackdrop(), menu.PlacePicture,
            // Stretched, it hears of a window that is turned.
            new SceneObject("Place", new RectTransform().Stretch())
            {
                picture, new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = 16 / 9f },
            },
        };
        picture.Object.SetActive(false);
        foreach (var below in new[] { MenuBlocker.Build(), night })
        {
            screen.Add(below);
            below.Transform.SetAsFirst();
        }
        return screen;
    }

    [Sample]
    static MenuData Sample(Member member, PrebattleMenu menu) =>
        new InitData(ComingBattle(menu.PrebattleDisplay, member.GetActiveHero()!), () => { }, null);

    static PrebattleDisplayData ComingBattle(PrebattleDisplay display, HeroResource hero)
    {
        var battle = QuestProgressUtility.GetCurrentProgressData(hero.StoryQuestProgress)?.NextBattleData
            ?? DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!;
        return display is PrebattleDisplayQuestProgress
            ? new PrebattleDisplayDataQuestProgress(hero, battle, hero.StoryQuestProgress!, -1, "Story")
            : new BattleDataDisplayData(hero, battle, -1, "Adventure", [],
                new MetroTile.Config { BackgroundImageOverride = AssetAddressUtility.DungeonBackground(2) });
    }

    static MetroTileBattleDetails CreateDetails()
    {
        var details = MetroTileBattleDetails.Create(DetailsWidth);
        // There is one battle alone.
        details.InitChapterSelector(0, 1, 0);
        details.ShowSummary(instant: true);
        details.GearScoresGroup!.Tall(ScoresHeight);
        var enemy = ConversationCharacterLoader.Create();
        var skills = EnemySkills.Create();
        details.EnemyShown += character =>
        {
            enemy.BeginSetCharacter(character?.Id ?? -1, null, mirror: true, isEpic: character?.IsEpic() == true);
            skills.SetData(character);
        };
        details.MetroTile!.Object.Growing().Add(enemy.Object.Within(new(0.4f, 0), Vector2.One));
        details.MetroTile.Object.Add(skills.Object.Placed(new Vector2(0, 1), new Vector2(16, -16)));
        details.Object.Growing();
        return details;
    }

    static SceneObject Build(PrebattleDisplay display, params SceneObject[] more)
    {
        var menu = new PrebattleMenu(display, more);
        var table = Kit.Halves(menu.LoadoutDisplay,
            new SceneObject("Faces", new RectTransform()) { menu.PrebattleGroupController, menu.VaultListGroupController });
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, table);
    }

    PrebattleMenu(PrebattleDisplay display, SceneObject[] more)
    {
        PrebattleDisplay = display;
        StatusEffectList = new StatusEffectList { ModificationParent = new RectTransform() };
        var modifications = new SceneObject("Modifications", StatusEffectList.ModificationParent)
        {
            StatusEffectList, new HorizontalGroup { FillsAcross = false, Spacing = 8, ChildAlignment = Anchor.MiddleLeft },
        }.Tall(CloseSize);
        GearButton = TWButton.On(Kit.Button("[PREBATTLE_CHANGE_GEAR]", ButtonChangeGear));
        BattleButton = TWButtonCost.Create(ButtonStartBattle);
        BattleButton.SetText("[FIGHT]");
        MoreInfoButton = (VyrnButton)Kit.IconButton("SA_MenuIcons[search]", ButtonMoreInfo, InfoSize);
        MoreInfoTitleLabel.Wraps = false;
        var about = Kit.Inset(Kit.Row(12, MoreInfoTitleLabel, MoreInfoDetailsLabel.Object.Sized(1, flexible: 1), MoreInfoButton));
        PrebattleGroupController = Face("Battle", Kit.Column(14,
        [
            display.BattleDetailsTile.Object, .. more, about, modifications,
            Kit.Row(14, GearButton.Object.Growing(), BattleButton.Object.Growing()).Tall(ButtonHeight),
        ]));
        PrebattleGroupController.Object.Add(display);
        if (more.Length > 0) PrebattleGroupController.Object.Add(new FaceLayout { About = about });
        ReadyButton = Kit.CallToAction("[READY]", ButtonCloseInventory);
        VaultListGroupController = Face("Vault", Kit.Column(14, VaultList.Object.Growing(), ReadyButton.Object.Tall(ButtonHeight)));
        VaultListCloseButton = (VyrnButton)Kit.IconButton("SA_MenuIcons[close]", ButtonCloseInventory, CloseSize);
        VaultListGroupController.Object.Add(VaultListCloseButton.Object.Placed(Vector2.One, new Vector2(18, 18)));
        // The gear beside the picture is nearer.
        display.BattleDetailsTile.DetailsToggle?.SetNeighbour(MoveDirection.Down, GearButton.Button);
    }

    /// <summary>Beside the steps of a story upright windows have no room for general words.</summary>
    sealed class FaceLayout : WindowLayout
    {
        public required SceneObject About { get; init; }

        protected override void Arrange() => About.SetActive(!IsNarrow);
    }

    static CanvasGroupController Face(string name, SceneObject content)
    {
        var face = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        _ = new SceneObject(name, new RectTransform().Stretch()) { face, face.CanvasGroup, content };
        ((RectTransform)content.Transform).Stretch();
        return face;
    }
}
