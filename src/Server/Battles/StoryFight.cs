namespace Ostrevan.Server.Battles;

/// <summary>How a battle of the story went.</summary>
/// <param name="Step">How many battles the account has won before.</param>
/// <param name="Turns">The hero's own.</param>
/// <param name="LifeLeft">A share.</param>
public readonly record struct StoryFight(int BattleId, int Step, int HeroId, int HeroLevel, int HeroGearScore, bool IsFirstTry, bool IsVictory, int Turns, float LifeLeft);
