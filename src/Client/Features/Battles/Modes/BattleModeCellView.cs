using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>A column of the battles menu, with one large tile or two small ones. In an upright window it lies down.</summary>
public sealed partial class BattleModeCellView : VyrnScrollListCellView
{
    public required MetroTileBattleMode[] Tiles { get; init; }

    public void Initialise(Action<BattleModes> onSelect, Action<BattleModes> onSetFavourite)
    {
        foreach (var tile in Tiles) tile.Initialize(onSelect, onSetFavourite);
    }

    /// <summary>Tiles for which there is nothing are hidden.</summary>
    public void SetData(MetroTileBattleMode.BattleModeConfig?[] configs)
    {
        foreach (var (place, tile) in Tiles.Index())
        {
            var config = place < configs.Length ? configs[place] : null;
            tile.Object.SetActive(config != null);
            if (config != null) tile.SetLayout(config);
        }
    }
}
