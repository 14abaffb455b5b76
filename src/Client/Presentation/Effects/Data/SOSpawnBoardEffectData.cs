using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Puts a pooled effect of the interface over the board or the whole screen; it fills that unless it says otherwise.</summary>
public class SOSpawnBoardEffectData : SOSpawnEffectData
{
    public BoardLocatorTargetType TargetType { get; set; } = BoardLocatorTargetType.Screen;
    public Vector2 Pivot { get; set; } = new(0.5f);
    public Vector2 AnchorMin { get; set; }
    public Vector2 AnchorMax { get; set; } = Vector2.One;
    public Vector2 AnchoredPosition { get; set; }

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash) => SpawnOnBoard(owner, contextHash);

    protected SceneObject? SpawnOnBoard(VyrnBehaviour owner, int contextHash)
    {
        if (owner is not IBoardLocatorEffect places) return null;
        var parent = TargetType switch
        {
            BoardLocatorTargetType.Board => places.GetBoardRectTransform(),
            BoardLocatorTargetType.Screen => places.GetScreenRectTransform(),
            _ => throw new InvalidOperationException($"Unknown BoardLocatorTargetType: {TargetType}"),
        };
        var instance = SpawnAndKeep(
            owner, parent, contextHash, $"Failed to find locators of type '{TargetType}' on '{owner.Object.Name}'");
        if (instance?.Transform is RectTransform area)
        {
            (area.Pivot, area.AnchorMin, area.AnchorMax) = (Pivot, AnchorMin, AnchorMax);
            area.AnchoredPosition = AnchoredPosition;
        }
        return instance;
    }
}
