namespace Ostrevan.Client;

/// <summary>The hero's gear score beside that of the enemies, and how hard that is. The enemies' half tells what the difference does.</summary>
public sealed class GearScoreRow : VyrnBehaviour
{
    const float Height = 52, IconSize = 34, EnemyWidth = 250;

    public Label HeroGearScoreText { get; } = Kit.Text("", bold: true);
    public EnemyGearScoreDisplay EnemyGearScore { get; } = new() { ScoreText = Kit.Text("", bold: true), DifficultyText = Kit.Note("", Palette.Light) };

    public static GearScoreRow Create()
    {
        var scores = new GearScoreRow();
        scores.HeroGearScoreText.Wraps = false;
        var enemy = Kit.Row(10, Kit.Spacer(), Kit.Icon("SA_MenuIcons[battle]", IconSize), scores.EnemyGearScore.ScoreText, scores.EnemyGearScore.DifficultyText!);
        ((RectTransform)enemy.Transform).Stretch(12, 4, 12, 4);
        var row = Kit.Row(
            10, Kit.Icon("SA_MenuIcons[gear]", IconSize), scores.HeroGearScoreText, Kit.Spacer(),
            Kit.Pressable("Enemy", new VyrnButton { Clicked = scores.EnemyGearScore.OnInfoButton }, "row", enemy).Sized(EnemyWidth, Height)).Sized(height: Height);
        row.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        row.Add(scores);
        row.Add(scores.EnemyGearScore);
        return scores;
    }

    public void SetData(int heroGearScore, int enemyGearScore)
    {
        HeroGearScoreText.SetLocalizedText(heroGearScore);
        EnemyGearScore.SetEnemyGearScore(enemyGearScore, heroGearScore);
    }
}
