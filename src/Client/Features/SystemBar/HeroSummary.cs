namespace Ostrevan.Client;

/// <summary>Who plays: the active hero's picture, name and level, and how far the next one is.</summary>
public sealed class HeroSummary : VyrnBehaviour
{
    const string Unknown = "-";
    const float PortraitSize = 62, BarWidth = 220;

    public required Label HeroNameText { get; init; }
    public required Label HeroLevelText { get; init; }
    public required ProgressBar XPProgressBar { get; init; }
    public required TWImage Portrait { get; init; }

    public static HeroSummary Create()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var summary = new HeroSummary
        {
            HeroNameText = Kit.Text("", FontSizes.Body, bold: true), HeroLevelText = Kit.Text("", FontSizes.Note, Palette.Brass),
            XPProgressBar = ProgressBar.Create("bar_brass", BarWidth, height: 18),
            Portrait = new TWImage { Image = picture },
        };
        var portrait = new SceneObject("Portrait", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring]"), RaycastTarget = false }, summary.Portrait, Kit.Stretched(picture, 7),
        }.Sized(PortraitSize, PortraitSize);
        _ = new SceneObject("Hero", new RectTransform())
        {
            summary, new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft },
            portrait, Kit.Column(0, summary.HeroNameText, summary.HeroLevelText), summary.XPProgressBar.Object,
        };
        return summary;
    }

    public void RefreshSummary(Member member)
    {
        if (member.GetActiveHero() is { } hero) RefreshHeroLevel(hero, member.Citadel);
        else ResetValues();
    }

    public void ResetValues()
    {
        HeroNameText.Text = HeroLevelText.Text = Unknown;
        XPProgressBar.Initialise(0, 1);
        Portrait.ClearImage();
    }

    /// <summary>At the highest level the citadel's progress takes the place of the hero's.</summary>
    public void RefreshHeroLevel(HeroResource hero, ICitadelBuilding? citadel)
    {
        HeroNameText.Text = hero.Name;
        if (citadel != null && hero.Level >= GameVariables.Inst.MaxHeroLevel)
        {
            HeroLevelText.SetLocalizedText("[SIMPLE_MULTILINE_LV_N_N_SMALL]", hero.Level, citadel.Level);
            XPProgressBar.Initialise(ProgressionUtility.Citadel.CurrentLevelProgress(citadel.Level, citadel.Experience), 1);
        }
        else
        {
            HeroLevelText.SetLocalizedText("[SIMPLE_LV_N]", hero.Level);
            XPProgressBar.Initialise(ProgressionUtility.Hero.CurrentLevelProgress(hero.Experience), 1);
        }
        if (DataManager<CharacterData>.Get(hero.CharacterId) is { } character)
            Portrait.SetImageAddress(AssetAddressUtility.HeroPortrait(character.FileBase));
    }
}
