using System.Numerics;

namespace Ostrevan.Client;

// What only developers have in a battle.
public sealed partial class BattleGameController
{
    /// <summary>How much longer the way into a battle lasts.</summary>
    public static int ExtraLoadSeconds { get; set; }

    /// <summary>None for players.</summary>
    public BattleGameCheatMenu? CheatMenu { get; private set; }

    public BattleGameCheatMenu.CheatMode CheatMode
    {
        get => CheatMenu.Exists() && UserPreferences.Application.AllowGameCheats ? CheatMenu.Mode : BattleGameCheatMenu.CheatMode.Normal;
        set => CheatMenu.IfExists()?.SetCheatMode(value);
    }

    SceneObject[] BuildCheats()
    {
        if (!UserPreferences.Application.AllowGameCheats) return [];
        CheatMenu = new BattleGameCheatMenu { GameController = this };
        return [CheatMenu.Build().Placed(new Vector2(1, 0.5f))];
    }
}
