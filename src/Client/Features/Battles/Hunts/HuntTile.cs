namespace Ostrevan.Client;

/// <summary>A hunt that the player may choose.</summary>
public sealed class HuntTile : VyrnBehaviour
{
    const float Height = 300;

    public required MetroTile Tile { get; init; }
    public required Label BattlesText { get; init; }
    public required EnemyGearScoreDisplay EnemyGearScore { get; init; }
    public HuntData? Hunt { get; private set; }

    public static HuntTile Create(Action onClick)
    {
        var frame = MetroTile.Create(onClick, 0, Height);
        Label battles = Kit.Note("", Palette.Cream), score = Kit.Text("", FontSizes.Note, bold: true), danger = Kit.Note("", Palette.Light);
        var tile = new HuntTile
        {
            Tile = frame, BattlesText = battles, EnemyGearScore = new EnemyGearScoreDisplay { ScoreText = score, DifficultyText = danger },
        };
        frame.ShowPhotographs(BattlePictures.StripShade);
        frame.TitleText!.FontSize = FontSizes.Heading;
        var texts = frame.TitleText.Object.Parent!;
        texts.Add(battles.Object);
        var strength = Kit.Row(8, Kit.Icon("SA_MenuIcons[battle]", 30), score, danger);
        strength.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        texts.Add(strength);
        frame.Object.Add(tile);
        frame.Object.Add(tile.EnemyGearScore);
        return tile;
    }

    public void SetData(HuntData hunt)
    {
        Hunt = hunt;
        Tile.SetText(hunt.GetName(), LocalizationManager.GetText("[CHAPTER_N]", hunt.ChapterIndex.ToNumeral()));
        Tile.SetBackgroundImage(BattlePictures.AddressOf(hunt.Battles![^1].BattleId, isUpright: false));
        HuntsMenu.ShowChestOf(hunt, Tile);
        BattlesText.SetLocalizedText("[N_BATTLES]", hunt.Battles?.Length ?? 0);
    }

    public void SetGearScore(GearScoreData gearScore, HeroResource hero) =>
        EnemyGearScore.SetEnemyGearScore(MeasuredScores.OfHunt(gearScore, hero.Level), hero.GetGearScore());
}
