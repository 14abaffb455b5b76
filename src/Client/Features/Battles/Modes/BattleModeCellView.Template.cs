using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleModeCellView
{
    public const string FavouriteAddress = "Battles/PF_CellView_BattleMode_Favourite", PairAddress = "Battles/PF_CellView_BattleMode";
    const float FavouriteWidth = 700, PairWidth = 500, Spacing = 16, NarrowFavouriteHeight = 460, NarrowPairHeight = 330;

    /// <summary>Of a row in an upright window.</summary>
    public static float GetNarrowHeight(bool isFavourite) => isFavourite ? NarrowFavouriteHeight : NarrowPairHeight;

    [Template(FavouriteAddress)]
    static SceneObject BuildFavourite() => Build(FavouriteWidth, MetroTileBattleMode.Create(isLarge: true));

    [Template(PairAddress)]
    static SceneObject BuildPair() =>
    Build(PairWidth, MetroTileBattleMode.Create(isLarge: false), MetroTileBattleMode.Create(isLarge: false));

    static SceneObject Build(float width, params MetroTileBattleMode[] tiles)
    {
        var cell = new SceneObject("BattleModes", new RectTransform { SizeDelta = new Vector2(width, 0) })
        {
            new BattleModeCellView { Tiles = tiles }, new BattleModeCellLayout(),
            new VerticalGroup { Spacing = Spacing }, new HorizontalGroup { Spacing = Spacing, Enabled = false },
        };
        foreach (var tile in tiles)
        {
            var wishes = tile.Object.GetComponent<LayoutElement>()!;
            wishes.MinWidth = 0;
            wishes.PreferredWidth = 0;
            wishes.FlexibleWidth = 1;
            wishes.MinHeight = 0;
            wishes.PreferredHeight = 0;
            wishes.FlexibleHeight = 1;
            cell.Add(tile.Object);
        }
        return cell;
    }

    /// <summary>Tiles stand over each other in a column, and side by side in a row.</summary>
    sealed class BattleModeCellLayout : WindowLayout
    {
        protected override void Arrange()
        {
            GetComponent<VerticalGroup>()!.Enabled = !IsNarrow;
            GetComponent<HorizontalGroup>()!.Enabled = IsNarrow;
        }
    }
}
