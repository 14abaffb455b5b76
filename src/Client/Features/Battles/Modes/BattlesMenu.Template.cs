namespace Ostrevan.Client;

public sealed partial class BattlesMenu
{
    [Template(AssetAddressConstants.Menu_Battles)]
    static SceneObject Build()
    {
        var list = Kit.List(horizontal: true);
        // A notch of the wheel is half a tile.
        list.Spacing = 18;
        list.Sensitivity = 250;
        var menu = new BattlesMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Quests, Scroller = list,
            FavouriteBattleCellviewPrefabReference = BattleModeCellView.FavouriteAddress,
            BattleCellviewPrefabReference = BattleModeCellView.PairAddress,
            InitialSelection = list.Rectangle, _RelatedAdventurersGuides = [Tutorials.Id.CombinedBattle, Tutorials.Id.ElementalDamage],
        };
        var root = Kit.Menu(menu, MenuBlocker.Build(), list);
        root.Add(new BattlesLayout { List = list });
        return root;
    }

    /// <summary>A row of columns; in an upright window a column of rows.</summary>
    sealed class BattlesLayout : WindowLayout
    {
        const float Margin = 40, NarrowMargin = 24;

        public required ListView List { get; init; }

        protected override void Arrange()
        {
            var margin = IsNarrow ? NarrowMargin : Margin;
            List.Rectangle!.Stretch(margin, NarrowMargin, margin, SystemBarLook.GetBottom(IsNarrow) + margin);
            if (List.Horizontal != IsNarrow) return;
            (List.Horizontal, List.Vertical) = (!IsNarrow, IsNarrow);
            if (List.Source != null) List.Reload();
        }
    }
}
