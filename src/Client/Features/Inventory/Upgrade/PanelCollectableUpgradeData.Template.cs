using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class PanelCollectableUpgradeData<T>
{
    const float PictureHeight = 440, SidePictureWidth = 240, CostHeight = 176, FadeTime = 0.15f, Spacing = 14;

    /// <summary>Gives the panel its frame.</summary>
    /// <param name="improvements">What only this kind has to tell.</param>
    protected static TPanel Build<TPanel>(TPanel panel, params SceneObject[] improvements) where TPanel : PanelCollectableUpgradeData<T>
    {
        var header = new Image { KeepsAspect = true, RaycastTarget = false };
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var button = Kit.CallToAction("[UPGRADE_HEADER]", panel.OnActionEvent);
        panel.HeaderImage = new TWImage { Image = header };
        (panel.CurrentLevelLabel, panel.UpgradeLevelLabel) = (Level(Palette.Quiet), Level(Palette.Cream));
        (panel.CurrentRarityLabel, panel.UpgradeRarityLabel) = (Rarity(), Rarity());
        panel.TargetIcon = TWResourceIcon.Create();
        panel.TargetIcon.Object.Add(new LayoutElement { PreferredHeight = PictureHeight });
        panel.UpgradeCostList = ResourceList.Create(CostHeight);
        panel.UpgradeCostList.RewardItemPrefab = CollectableUpgradeEntry.CostTemplate;
        panel.HeroLevelNotHighEnoughErrorGroup = Kit.Text("", FontSizes.Note, Palette.Bad, alignment: Anchor.MiddleCenter);
        panel.ButtonAction = TWButton.On(button);
        panel.LevelUpEffect = Sparks();
        button.Object.Add(new SceneObject("Sparks", new RectTransform().Stretch())
        {
            panel.LevelUpEffect, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true },
            new LayoutElement { IgnoresLayout = true },
        });
        var picture = new SceneObject("Header", new RectTransform()) { panel.HeaderImage, Kit.Stretched(header) }.Sized(72, 72);
        var body = Kit.Panel(
            Kit.Row(24, picture, Kit.Column(0, panel.CurrentLevelLabel, panel.CurrentRarityLabel), Kit.Icon("SA_MenuIcons[next]", 44),
                Kit.Column(0, panel.UpgradeLevelLabel, panel.UpgradeRarityLabel)),
            Kit.Divider(), BuildGains(panel.TargetIcon.Object, Kit.Inset(improvements)), panel.UpgradeCostList.Object,
            panel.HeroLevelNotHighEnoughErrorGroup, Kit.Row(button));
        body.GetComponent<VerticalGroup>()!.Spacing = Spacing;
        panel.SlideOnTransition = new FadeMenuTransition { MenuCanvasController = group, StartAlpha = -1, Duration = FadeTime };
        panel.SlideOffTransition =
            new FadeMenuTransition { MenuCanvasController = group, StartAlpha = -1, EndAlpha = 0, Duration = FadeTime };
        foreach (var part in (Component[])[panel, group, group.CanvasGroup!, panel.SlideOnTransition, panel.SlideOffTransition,
            panel.PanelDissolveEffect]) body.Add(part);
        return panel;
    }

    /// <summary>Below the picture, or beside it where there is little height.</summary>
    static SceneObject BuildGains(SceneObject icon, SceneObject improvements)
    {
        var picture = Kit.Column(0, icon);
        var size = new LayoutElement { PreferredHeight = 0, FlexibleHeight = 1 };
        var row = new HorizontalGroup { Spacing = Spacing };
        var column = new VerticalGroup { Spacing = Spacing };
        picture.Add(size);
        improvements.Add(new LayoutElement { FlexibleWidth = 1 });
        return new SceneObject("Gains", new RectTransform())
        {
            row, column, picture, improvements,
            new TableLayout(isNarrow =>
            {
                size.PreferredWidth = isNarrow ? SidePictureWidth : -1;
                row.Enabled = isNarrow;
                column.Enabled = !isNarrow;
            }),
        }.Growing();
    }

    protected static Label Words(Color? color = null, bool bold = false, float size = FontSizes.Body) =>
        Kit.Text("", size, color, bold, Anchor.MiddleCenter);

    static Label Level(Color color) => Kit.Text("", FontSizes.Title, color, bold: true, Anchor.MiddleCenter);
    static Label Rarity() => Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);

    static ParticleSystem Sparks() => new()
    {
        Duration = 0.1f, Bursts = [new(0, 40)], StartLifetime = (0.4f, 0.9f), StartSpeed = (120, 420), StartSize = (8, 22),
        StartColor = Palette.Brass, Shape = ParticleShape.Circle(60), Force = new Vector3(0, -300, 0), PlaysOnAwake = false,
    };
}
