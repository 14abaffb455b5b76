using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Knows all pieces of a large map, and moves the sweeper that calls them up.</summary>
public sealed class WorldMapPieceTracker : VyrnBehaviour
{
    public static WorldMapPieceTracker? Inst { get; private set; }

    public List<WorldMapPiece> MapPieces { get; } = [];
    public Body? Sweeper { get; init; }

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
