namespace Ostrevan.Client;

/// <summary>The hero's gear score beside that of the enemies, and how hard that is. The enemies' half tells what the difference
/// does.</summary>
public sealed class GearScoreRow : VyrnBehaviour
{
    const float Height = 52, IconSize = 34, ChipHeight = 34, EnemyWidth = 250;

    public Label HeroGearScoreText { get; } = Kit.Text("", bold: true);
    public required EnemyGearScoreDisplay EnemyGearScore { get; init; }

    public static GearScoreRow Create()
    {
        var button = new VyrnButton();
        var color = Kit.Ornament("chip");
        var word = Kit.Text("", FontSizes.Note, Palette.Ink, bold: true);
        word.Wraps = false;
        var scores = new GearScoreRow
        {
            EnemyGearScore = new EnemyGearScoreDisplay
            {
                ScoreText = Kit.Text("", bold: true), DifficultyText = word, DifficultyBackground = color,
                MinDifficultyToShowText = BattleChallengeDifficulty.Easy, VisualStyleControllerButton = button,
                DifficultyHolder = new SceneObject("Difficulty",
                    new RectTransform()) { color, new HorizontalGroup { Padding = new Padding(14, 0) }, word }.Tall(ChipHeight),
            },
        };
        button.Clicked = scores.EnemyGearScore.OnInfoButton;
        scores.HeroGearScoreText.Wraps = false;
        var enemy = Kit.Row(10, Kit.Spacer(), Kit.Icon("SA_MenuIcons[battle]", IconSize), scores.EnemyGearScore.ScoreText,
            scores.EnemyGearScore.DifficultyHolder!);
        ((RectTransform)enemy.Transform).Stretch(12, 4, 12, 4);
        var row = Kit.Row(
            10, Kit.Icon("SA_MenuIcons[shield]", IconSize), scores.HeroGearScoreText, Kit.Spacer(),
            Kit.Pressable("Enemy", button, "row", enemy).Sized(EnemyWidth, Height)).Sized(height: Height);
        row.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        row.Add(scores);
        row.Add(scores.EnemyGearScore);
        return scores;
    }

    public void SetData(int heroGearScore, EnemyGear enemyGearScore)
    {
        HeroGearScoreText.SetLocalizedText(heroGearScore);
        EnemyGearScore.SetEnemyGearScore(enemyGearScore, heroGearScore);
    }
}
