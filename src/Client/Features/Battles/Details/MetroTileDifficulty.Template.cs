namespace Ostrevan.Client;

public sealed partial class MetroTileDifficulty
{
    const float IconSize = 64, StepSize = 60;

    public static MetroTileDifficulty Create()
    {
        var icon = Kit.Icon("SA_MenuIcons[shield]", IconSize);
        var name = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        var cycle = new CycleValueInt { CanWrapValue = false, Text = name };
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, StepSize);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, StepSize);
        var padlock = new Image { Sprite = Kit.Sprite("SA_MenuIcons[lock]"), KeepsAspect = true, RaycastTarget = false };
        var locks = new ActiveTransitioner
        {
            Targets = [padlock], Components = [new(VisualStateFlagType.Normal, false), new(VisualStateFlagType.Normal, true, "Locked")],
        };
        icon.Object.Add(Kit.Stretched(padlock, IconSize / 5).Object);
        var tile = new MetroTileDifficulty
        {
            DifficultyCycle = cycle, DifficultyIcon = new TWImage { Image = icon }, DifficultyNameLabel = name,
            VisualController = new SelectableVisualController { Targets = [locks] },
        };
        cycle.OnValueChanged += tile.CycleSetDifficulty;
        // Why one is locked takes more lines, and no room from what stands beside the tile.
        name.Object.Growing().GetComponent<LayoutElement>()!.PreferredWidth = 0;
        var row = Kit.Row(16, cycle.ButtonDecrease, icon, name, cycle.ButtonIncrease);
        foreach (var part in (Component[])[tile, cycle, tile.DifficultyIcon, locks, tile.VisualController]) row.Add(part);
        return tile;
    }
}
