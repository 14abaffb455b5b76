namespace Ostrevan.Client;

public sealed partial class PanelHuntsMap
{
    const float TileHeight = 220;

    internal static PanelHuntsMap Create()
    {
        PanelHuntsMap panel = null!;
        Label hero = Kit.Text("", bold: true), enemy = Kit.Text("", bold: true), danger = Kit.Note("", Palette.Light);
        var (scores, bar) = (new EnemyGearScoreDisplay { ScoreText = enemy, DifficultyText = danger }, ProgressBar.Create("bar_brass", isTold: true));
        bar.ProgressLocalization = "[PART_N_SLASH_N]";
        var main = MetroTile.Create(() => panel.LookAtPrey(), 0, TileHeight);
        main.TitleText!.FontSize = FontSizes.Heading;
        panel = new PanelHuntsMap
        {
            MainTile = main, HeroGearScoreText = hero, EnemyGearScore = scores, ProgressBar = bar,
            FightButton = (VyrnButton)Kit.CallToAction("[FIGHT]", () => panel.OnFightClicked()), CollectButton = (VyrnButton)Kit.CallToAction("[COLLECT]", () => panel.OnCollectClicked()),
        };
        var line = Kit.Row(10, Kit.Icon("SA_MenuIcons[gear]", 34), hero, Kit.Spacer(), Kit.Icon("SA_MenuIcons[battle]", 34), enemy, danger);
        line.Add(scores);
        panel.PutOn(Kit.Column(12, main, Kit.Panel(line, bar), Kit.Row(12, Kit.Button("[ABANDON_HEADER]", () => panel.OnAbandonHunt()), panel.FightButton.Object.Growing(), panel.CollectButton.Object.Growing())));
        return panel;
    }
}
