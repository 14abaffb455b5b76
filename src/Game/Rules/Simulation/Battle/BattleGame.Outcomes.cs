namespace Ostrevan;

// Deaths, revives, altars and the end of the battle.
public partial class BattleGame
{
    public void AddPlayerRevives(int extraRevives) => PlayerRevivesAvailable += extraRevives;

    /// <param name="useRevive">Whether it costs a revive and restores full life.</param>
    public void RevivePlayer(bool useRevive) => throw new NotImplementedException();

    public void RegisterPlayerDeath(long deathDateMs)
    {
        DeathDateMs = deathDateMs;
        DeathCount++;
    }

    public void RegisterEnemyDeath() => EnemyKillCount++;

    public bool IsGameOverPending(long latestDeathDateMs) => throw new NotImplementedException();

    public override bool ShouldGameFinish() => throw new NotImplementedException();

    public void UpdateAvailableAltars(DungeonAltarType[]? avaliableAltars) => throw new NotImplementedException();

    public void ClearAvailableAltars() => throw new NotImplementedException();
}
