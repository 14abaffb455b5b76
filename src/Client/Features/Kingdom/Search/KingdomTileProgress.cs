namespace Ostrevan.Client;

/// <summary>On a tile of the kingdom's entrance: a bar below the words, and in the corner how long there is left.</summary>
public sealed class KingdomTileProgress
{
    const float BarHeight = 28, ClockSize = 24;

    readonly MetroTile tile;

    /// <param name="fill">See <see cref="ProgressBar.Create(string, float, float, bool)"/>.</param>
    public KingdomTileProgress(MetroTile tile, string fill)
    {
        (this.tile, Bar) = (tile, ProgressBar.Create(fill, height: BarHeight, isTold: true));
        var words = tile.TitleText!.Object.Parent!;
        words.Add(Bar.Object);
        words.GetComponent<VerticalGroup>()!.Spacing = 4;
        var clock = Kit.Icon("SA_MenuIcons[hourglass]", ClockSize).Object;
        tile.CostGroup!.Add(clock);
        clock.Transform.SiblingIndex = 0;
    }

    public ProgressBar Bar { get; }

    /// <param name="end">0 for none.</param>
    /// <param name="offset">Between the server's clock and this one.</param>
    public void CountDown(long end, long offset, Action? onEnded = null)
    {
        tile.CostGroup!.SetActive(end > 0);
        if (end > 0) MecUtility.BeginUpdateCountdownLabel(tile.CostText, end, offset, () =>
        {
            tile.CostGroup.SetActive(false);
            onEnded?.Invoke();
        });
    }
}
