namespace Ostrevan.Client;

/// <summary>Shows what waits in the battle that is to come.</summary>
public abstract class PrebattleDisplay : VyrnBehaviour
{
    public required MetroTileBattleDetails BattleDetailsTile { get; init; }

    public abstract void SetData(VyrnMenu owner, PrebattleDisplayData displayData);

    /// <summary>After the hero has put on something else.</summary>
    public virtual void RefreshDisplay(Member member) => BattleDetailsTile.RefreshDisplay();

    public virtual BattleChallengeDifficulty GetBattleChallengeDifficulty() => BattleDetailsTile.GetBattleChallengeDifficulty();
    /// <summary>None while a question lies over it.</summary>
    public virtual SceneObject? GetGearScoreDisplay() =>
        BattleDetailsTile.PhobiaWarningDisplay is { ContentArea.ActiveSelf: true } ? null : BattleDetailsTile.GearScoresGroup;
    public virtual int[] GetEnemyIds() => BattleDetailsTile.EnemyIds;
}
