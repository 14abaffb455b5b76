namespace Ostrevan.Client;

public sealed partial class PanelHuntsMap
{
    const float TileHeight = 220, ButtonHeight = 116;

    internal static PanelHuntsMap Create()
    {
        PanelHuntsMap panel = null!;
        var scores = GearScoreRow.Create();
        var bar = ProgressBar.Create("bar_brass", isTold: true);
        bar.ProgressLocalization = ProgressBar.PartUnderWay;
        var main = MetroTile.Create(() => panel.OnPictureClicked(), 0, TileHeight);
        main.ShowPhotographs(BattlePictures.StripShade);
        main.TitleText!.FontSize = FontSizes.Heading;
        panel = new PanelHuntsMap
        {
            MainTile = main, GearScores = scores, ProgressBar = bar, NextFight = Kit.Panel(scores, bar),
            FightButton = (VyrnButton)Kit.CallToAction("[FIGHT]", () => panel.OnFightClicked()),
            CollectButton = (VyrnButton)Kit.CallToAction("[COLLECT]", () => panel.OnCollectClicked()),
            AbandonButton = Kit.Button("[ABANDON_HEADER]", () => panel.OnAbandonHunt()),
        };
        panel.PutOn(Kit.Column(12, main.Object.Growing(), panel.NextFight,
            Kit.Row(12, panel.AbandonButton, panel.FightButton.Object.Growing(), panel.CollectButton.Object.Growing())
                .Tall(ButtonHeight)));
        return panel;
    }
}
