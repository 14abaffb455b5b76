using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Stands above a place of the hunt and tells how it is there.</summary>
public sealed class HuntNode : VyrnBehaviour
{
    const float Size = 76, AboveMarker = 130;

    public enum Mode { Locked, Current, Done, Chest }

    public required TWImage BackingImage { get; init; }
    public Vector3 TilePosition { get; set; }
    public Mode CurrentMode { get; private set; }

    [Template(AssetAddressConstants.NodeHunt)]
    static SceneObject Build()
    {
        var sign = Kit.Icon("SA_QuestMap[map_hunt_locked]", Size);
        var node = new HuntNode { BackingImage = new TWImage { Image = sign } };
        return new SceneObject("Node",
            new RectTransform()) { node, node.BackingImage, sign.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, AboveMarker)) };
    }

    public void SetMode(Mode mode)
    {
        CurrentMode = mode;
        BackingImage.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_QuestMap, mode switch
        {
            Mode.Current => "map_hunt_active2", Mode.Done => "map_hunt_done", Mode.Chest => "map_hunt_chest2", _ => "map_hunt_locked",
        }));
    }
}
