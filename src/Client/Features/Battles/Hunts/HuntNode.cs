using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Stands above a place of the hunt and tells how it is there. Where the hunt goes on, it can be pressed.</summary>
public sealed class HuntNode : VyrnBehaviour, IPointerClick
{
    const float Size = 76, AboveMarker = 130, MarkerWidth = 180, MarkerHeight = 200;

    public enum Mode { Locked, Current, Done, Chest }

    public required TWImage BackingImage { get; init; }
    /// <summary>The place with its sign.</summary>
    public required Image Marker { get; init; }
    public Vector3 TilePosition { get; set; }
    public InputHandlerMap? Input { get; set; }
    public Action? Pressed { get; set; }
    public Mode CurrentMode { get; private set; }

    [Template(AssetAddressConstants.NodeHunt)]
    static SceneObject Build()
    {
        var sign = Kit.Icon("SA_QuestMap[map_hunt_locked]", Size);
        var marker = Kit.Box("Marker", MarkerWidth, MarkerHeight);
        var node = new HuntNode { BackingImage = new TWImage { Image = sign }, Marker = new Image { Color = Color.Clear } };
        marker.Add(node.Marker);
        return new SceneObject("Node", new RectTransform())
        {
            node, node.BackingImage, marker.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker + Size - MarkerHeight)),
            sign.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, AboveMarker)),
        };
    }

    public void SetMode(Mode mode)
    {
        CurrentMode = mode;
        Marker.RaycastTarget = mode is Mode.Current or Mode.Chest;
        BackingImage.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_QuestMap, mode switch
        {
            Mode.Current => "map_hunt_active2", Mode.Done => "map_hunt_done", Mode.Chest => "map_hunt_chest2", _ => "map_hunt_locked",
        }));
    }

    /// <summary>The marker also takes the beginning of a drag, which moves the map.</summary>
    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button != 0 || Input is { WasMoving: true }) return;
        PressSound.Play();
        Pressed?.Invoke();
    }
}
