namespace Ostrevan;

// Deaths, revives, altars and the end of the battle.
public partial class BattleGame
{
    /// <summary>Whether the player may pay for the fallen hero to get up.</summary>
    public bool CanBuyRevive =>
        PlayerCharacter.IsDead && BattleInstance.BattleInformation is { CanPlayerRevive: true }
        && PlayerRevivesUsed < Variables.MaxRevivesSinglePlayer;

    /// <summary>How long a hero lies where others fight on: longer with each fall.</summary>
    public long RespawnTimeMs => Variables.BattleGameRespawnTimePerDeathMs * DeathCount;

    public void AddPlayerRevives(int extraRevives) => PlayerRevivesAvailable += extraRevives;

    /// <param name="useRevive">Whether it costs a revive and restores full life.</param>
    public void RevivePlayer(bool useRevive)
    {
        if (useRevive)
        {
            if (PlayerRevivesUsed >= PlayerRevivesAvailable)
                throw new InvalidOperationException(
                    $"No revives available! {PlayerRevivesUsed}/{PlayerRevivesAvailable} revives used for MemberId: "
                    + $"{MemberId}");
            PlayerRevivesUsed++;
        }
        PlayerCharacter.Revive(useRevive ? 1 : Variables.ReviveHealthValue);
    }

    public void RegisterPlayerDeath(long deathDateMs)
    {
        DeathDateMs = deathDateMs;
        DeathCount++;
    }

    public void RegisterEnemyDeath() => EnemyKillCount++;

    /// <summary>Whether the member could only come back too long after the given death.</summary>
    public bool IsGameOverPending(long latestDeathDateMs) =>
        latestDeathDateMs + Variables.BattleGameOverDeathTimeMs < DeathDateMs + RespawnTimeMs;

    public override bool ShouldGameFinish()
    {
        if (PlayerCharacter.IsDead && IsGameOverPending(DeathDateMs)
            && BattleInstance.IsGameOverForPlayers(DeathDateMs, MemberId))
            return true;

        // A dead enemy ends the game only when no other one has been assigned.
        return EnemyCharacter.IsDead
            && BattleInstance.GetEnemyCharacterIdForMember(MemberId) == EnemyCharacter.CharacterId;
    }

    public void UpdateAvailableAltars(DungeonAltarType[]? avaliableAltars)
    {
        if (avaliableAltars == null)
            throw new ArgumentNullException(nameof(avaliableAltars), "Should not have no altar choices available");
        if (AvaliableAltars != null)
            throw new InvalidOperationException("Battle already has Altar choices available");
        AvaliableAltars = avaliableAltars;
    }

    public void ClearAvailableAltars()
    {
        if (AvaliableAltars == null)
            throw new InvalidOperationException("Battle doesn't have any Altar choices available");
        AvaliableAltars = null;
    }
}
