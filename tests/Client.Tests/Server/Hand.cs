using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A finger that drags the gems of a battle.</summary>
sealed class Hand(BattleGameController controller)
{
    readonly PointerData pointer = new();
    PuzzleGem held = null!;

    public void Press(PuzzleGem gem)
    {
        held = gem;
        pointer.PressPosition = controller.GetUI3DScreenSpacePoint(gem.Transform.Position);
        gem.OnClickDown();
    }

    public void Drag(Vector2 way)
    {
        pointer.Position = pointer.PressPosition + way;
        held.OnDrag(way, pointer);
    }

    public void Release()
    {
        if (held.Exists()) held.OnClickUp();
    }
}
