using static Ostrevan.Client.BattleBlows;

namespace Ostrevan.Client;

/// <summary>Shows what the other players do in a shared battle.</summary>
sealed class BattlePartners(BattleGameController battle)
{
    const float SecondsBetweenPortraitHits = 0.15f;

    PuzzleBattleUI UI => battle.UI;
    FighterBars Bars => battle.Bars;

    public void Show(PuzzleGameAction action)
    {
        switch (action)
        {
            case BattleActionDealDamage damage when damage.TargetCharacterId == battle.EnemyCharacter.CharacterId:
                ShowPartnersBlow(damage);
                break;
            case BattleActionDealDamage damage:
                PlayPortraitAttack(damage.DamageData ?? [], damage.AttackingCharacterId, damage.TargetCharacterId);
                break;
            case BattleActionSetPlayerEnemy next:
                battle.Portraits.UpdateEnemyPortraits(next);
                break;
            case BattleActionCharacterDied died:
                if (died.CharacterId == battle.EnemyCharacter.CharacterId) ShowFallOfSharedEnemy();
                Bars.UpdatePortrait(battle.Game.GetCharacter(died.CharacterId));
                break;
            case BattleActionHeal heal:
                battle.Blows.Show(heal);
                Bars.UpdatePortrait(heal.TargetCharacterId);
                break;
            case BattleActionRevivePlayer
                or BattleActionAltarPowerSelected { SelectedAltar: DungeonAltarType.Protection or DungeonAltarType.Healing }:
                Bars.UpdatePortrait((battle.GameInstance.GetPuzzleGame(action.PuzzleGameId) as BattleGame)?.PlayerCharacter);
                break;
            case BattleActionQueuePlayerEnemy { CurrentChestStars: >= 0 } next:
                UI.ChestStars.BeginUpdateChestStars(next.PreviousEnemyCharacterId, next.CurrentChestStars, "");
                break;
        }
    }

    void ShowPartnersBlow(BattleActionDealDamage damage)
    {
        var target = battle.EnemyCharacter;
        var hits = damage.DamageData ?? [];
        var hasLanded = false;
        Bars.TellAudio();
        if (battle.EnemyBattleCharacter is not { } figure) return;
        var place = battle.Fighters.FindEffectPlace(figure);
        var drift = DrawDrift();
        if (UI.GetCharacterPortrait(damage.AttackingCharacterId) != null)
        {
            UI.BeginPlayPortraitAttackOnCharacter(hits, damage.AttackingCharacterId, place, drift, _ => Land(), SecondsBetweenPortraitHits);
            return;
        }
        BattleGameUtility.GetDamageReactionValues(hits, out _, out _, out _, out var physical, out var elemental);
        if (physical.Length > 0)
            UI.BeginPlayDamageAmountEffects(physical, place, drift, onHitAction: null, SecondsBetweenHits, ignorePooledEffects: true);
        if (elemental.Length > 0)
            battle.Blows.BeginPlayElementalDamageEffect(
                elemental, figure, drift, SecondsBetweenHits, onHit: null, ignorePooledEffects: true);
        Land();

        void Land()
        {
            if (hasLanded) return;
            hasLanded = true;
            Bars.BeginShowHealth(target);
            if (target.IsDead) figure.PlayDeath();
        }
    }

    TaskHandle? PlayPortraitAttack(PuzzleBattleDamageData[] damageData, int attackingCharacterId, int targetCharacterId)
    {
        var isShown = false;
        var attack = UI.BeginPlayPortraitAttack(damageData, attackingCharacterId, targetCharacterId, _ =>
        {
            if (!isShown) Bars.UpdatePortrait(targetCharacterId);
            isShown = true;
        }, SecondsBetweenPortraitHits);
        // Who has struck may have no picture.
        if (attack == null) Bars.UpdatePortrait(targetCharacterId);
        return attack;
    }

    void ShowFallOfSharedEnemy()
    {
        battle.FadeBoardParts(0, BattleGameController.PartsFadeSeconds);
        UI.SetManaStagingEffectsActive(false);
        UI.EnemyStatusEffects.Threat?.Hide();
        battle.CountEnemies();
        battle.EnemyBattleCharacter?.PlayDeath();
    }
}
