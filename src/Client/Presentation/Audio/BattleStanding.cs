namespace Ostrevan.Client;

/// <summary>How a battle stands, as far as it can be heard. Health is 1 for a full bar; some have several.</summary>
/// <param name="enemyRemain">With the one that fights.</param>
public readonly record struct BattleStanding(int enemyCount, int enemyRemain, float playerHealth, float enemyHealth);
