namespace Ostrevan.Server.Battles;

/// <summary>How a battle went.</summary>
/// <param name="Step">How many battles the account has won before.</param>
/// <param name="Level">That it is made for.</param>
/// <param name="EnemyGearScore">As players are told.</param>
/// <param name="Turns">The hero's own.</param>
/// <param name="LifeLeft">A share.</param>
/// <param name="BattleId">Below 0 for a stop of a season's map.</param>
public readonly record struct PlayedFight(
    int BattleId, int Step, int Level, int EnemyGearScore, int HeroId, int HeroLevel, int HeroGearScore, bool IsFirstTry,
    bool IsVictory, int Turns, float LifeLeft, int[] Enemies);
