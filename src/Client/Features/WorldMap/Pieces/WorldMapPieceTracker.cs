using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Knows all pieces of a large map, and moves the sweeper that calls them up.</summary>
public sealed class WorldMapPieceTracker : VyrnBehaviour
{
    public static WorldMapPieceTracker? Inst { get; private set; }

    public List<WorldMapPiece> MapPieces { get; } = [];
    public Body? Sweeper { get; init; }

    public static void RegisterPiece(WorldMapPiece piece)
    {
        if (Inst is { } tracker && !tracker.MapPieces.Contains(piece)) tracker.MapPieces.Add(piece);
    }

    public static bool HasPendingSceneLoads() => Inst?.MapPieces.Exists(piece => piece.Exists() && piece.IsSceneLoading()) == true;

    public static void SetSweeperPosition(Vector3 position)
    {
        if (Inst?.Sweeper.IfExists() is { } sweeper) sweeper.Transform.Position = position;
    }

    protected override void OnCreated()
    {
        if (Inst.Exists()) Object.Destroy();
        else Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }
}
