using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class HuntsMenu
{
    const float CardHeight = 520, NarrowCardHeight = 620;

    [Template(AssetAddressConstants.Menu_Hunts)]
    static SceneObject Build()
    {
        HuntsMenu menu = null!;
        var input = new InputHandlerMap();
        var cover = MapCover.Build();
        var choice = PanelHuntsData.Create();
        var map = PanelHuntsMap.Create();
        var nodes = new SceneObject("Nodes", new RectTransform().Stretch());
        var equipment = HeaderLoadoutItems.Create(() => menu);
        map.PanelParent = (RectTransform)nodes.Transform;
        map.NodeParent = nodes.Transform;
        menu = new HuntsMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Quests, HelpTutorialId = Tutorials.Id.Hunts,
            MapInputReceiver = input, LoadingFader = cover,
            HuntsPanel = choice, HuntsMap = map, Equipment = equipment,
        };
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input, nodes };
        var root = Kit.Menu(menu, area, map.Object, equipment.Object, choice.Object, cover.Object);
        root.Add(new MapCardLayout { Card = map.Object, Hero = equipment, Height = CardHeight, NarrowHeight = NarrowCardHeight });
        root.Add(new ChoiceLayout { Choice = choice.Object });
        // Another shape of the window leaves another part of the map free.
        root.Add(new TableLayout(_ => map.LookAtPrey()));
        return root;
    }

    /// <summary>The hunts stand side by side over the middle of the map, or one below the other in an upright window.</summary>
    sealed class ChoiceLayout : WindowLayout
    {
        const float Width = 1280, Height = 596, NarrowMargin = 24, NarrowHeight = 936;

        public required SceneObject Choice { get; init; }

        protected override void Arrange() =>
            Choice.Place(new Vector2(0.5f), 0, IsNarrow ? 0 : -NarrowMargin, IsNarrow ? Engine.Screen.Width - 2 * NarrowMargin : Width,
                IsNarrow ? NarrowHeight : Height);
    }
}
