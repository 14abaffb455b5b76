namespace Ostrevan.Client;

/// <summary>A chapter of an old season that can be played again.</summary>
public sealed class MetroTileChapterSelect : VyrnBehaviour
{
    const float Height = 150;

    public required MetroTile MetroTile { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required VyrnButton ReplayButton { get; init; }
    public required Label LockedContentText { get; init; }

    public static MetroTileChapterSelect Create(Action replay)
    {
        var chapter = new MetroTileChapterSelect
        {
            MetroTile = MetroTile.Create(replay, 0, Height), GearScores = GearScoreRow.Create(),
            ReplayButton = (VyrnButton)Kit.Button("[REPLAY_CHAPTER_TITLE]", replay),
            LockedContentText = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
        };
        chapter.MetroTile.ShowPhotographs();
        Kit.Row(16, chapter.MetroTile.Object.Growing(), Kit.Column(
            8, chapter.GearScores.Object, chapter.ReplayButton.Object, chapter.LockedContentText.Object).Sized(340))
            .Tall(Height).Add(chapter);
        return chapter;
    }

    /// <param name="condition">What has to be done first; empty for an open chapter.</param>
    public void SetLayout(int chapter, string name, string fileBase, EnemyGear enemyGearScore, int heroGearScore, string condition)
    {
        var isLocked = condition != "";
        MetroTile.SetLayout(new MetroTile.Config
        {
            TitleText = LocalizationManager.GetText("[CHAPTER_N]", chapter.ToNumeral()),
            SubTitleText = name,
            BackgroundImageOverride = AssetAddressUtility.SeasonBackground(fileBase), Locked = isLocked,
        });
        GearScores.HeroGearScoreText.SetLocalizedText(heroGearScore);
        GearScores.EnemyGearScore.SetEnemyGearScore(enemyGearScore, heroGearScore);
        ReplayButton.Object.SetActive(!isLocked);
        LockedContentText.Object.SetActive(isLocked);
        LockedContentText.Text = condition;
    }
}
