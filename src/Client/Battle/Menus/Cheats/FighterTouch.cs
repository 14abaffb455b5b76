using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets the fighters on the table be pressed, wherever nothing of the interface lies over them.</summary>
sealed class FighterTouch(BattleGameController battle, Action<PuzzleCharacter> onPressed) : Graphic, IPointerClick
{
    public void OnPointerClick(PointerData pointer)
    {
        foreach (var fighter in (PuzzleCharacter[])[battle.PlayerCharacter, battle.EnemyCharacter])
        {
            if (!IsSeenAt(battle.GetBattleCharacter(fighter.CharacterId), pointer.Position)) continue;
            onPressed(fighter);
            return;
        }
    }

    bool IsSeenAt(BattleCharacterController? figure, Vector2 place)
    {
        if (!figure.Exists()) return false;
        var body = Bounds.None;
        var seen = Bounds.None;
        foreach (var part in figure.Object.GetComponentsInChildren<MeshRenderer>()) body = body.Including(part.Bounds);
        if (body.IsNone) return false;
        for (var corner = 0; corner < 8; corner++)
            seen = seen.Including(battle.WorldSpaceCamera!.WorldToInterface(battle.Rectangle!, body.Corner(corner)));
        return seen.Distance(new Vector3(place, seen.Center.Z)) == 0;
    }

    protected override void Draw(Painter painter) { }
}
