namespace Ostrevan.Client;

// What other players do in a shared battle, and what happens to the whole of it.
public sealed partial class BattleGameController
{
    const float SecondsBetweenPortraitHits = 0.15f, SecondsToSeeWhoRetreats = 0.4f, ReinitialiseSeconds = 0.1f;

    protected override bool CanResolveOtherPlayersAction(PuzzleGameAction action) =>
        GameInstance.GetPuzzleGame(action.PuzzleGameId) is not BattleGame { CharacterLuaLoaded: false };

    protected override void ResolveOtherPlayerAction(PuzzleGameAction action)
    {
        switch (action)
        {
            case BattleActionDealDamage damage when damage.TargetCharacterId == EnemyCharacter.CharacterId:
                ShowPartnersBlow(damage);
                break;
            case BattleActionDealDamage damage:
                PlayPortraitAttack(damage.DamageData ?? [], damage.AttackingCharacterId, damage.TargetCharacterId);
                break;
            case BattleActionSetPlayerEnemy next:
                Portraits.UpdateEnemyPortraits(next);
                break;
            case BattleActionCharacterDied died:
                if (died.CharacterId == EnemyCharacter.CharacterId) ShowFallOfSharedEnemy();
                UpdateCharacterPortraitHealth(Game.GetCharacter(died.CharacterId));
                break;
            case BattleActionHeal heal:
                ResolveHealAction(heal);
                UpdateCharacterPortraitHealth(heal.TargetCharacterId);
                break;
            case BattleActionRevivePlayer
                or BattleActionAltarPowerSelected { SelectedAltar: DungeonAltarType.Protection or DungeonAltarType.Healing }:
                UpdateCharacterPortraitHealth((GameInstance.GetPuzzleGame(action.PuzzleGameId) as BattleGame)?.PlayerCharacter);
                break;
            case BattleActionQueuePlayerEnemy { CurrentChestStars: >= 0 } next:
                UI.ChestStars.BeginUpdateChestStars(next.PreviousEnemyCharacterId, next.CurrentChestStars, "");
                break;
        }
    }

    void ShowPartnersBlow(BattleActionDealDamage damage)
    {
        var (target, hits, hasLanded) = (EnemyCharacter, damage.DamageData ?? [], false);
        TellAudio();
        if (EnemyBattleCharacter is not { } figure) return;
        var (place, drift) = (GetCharacterMidEffectPosition(figure), damageDirectionalStrengthRange.Draw());
        if (UI.GetCharacterPortrait(damage.AttackingCharacterId) != null)
        {
            UI.BeginPlayPortraitAttackOnCharacter(hits, damage.AttackingCharacterId, place, drift, _ => Land(), SecondsBetweenPortraitHits);
            return;
        }
        BattleGameUtility.GetDamageReactionValues(hits, out _, out _, out _, out var physical, out var elemental);
        if (physical.Length > 0)
            UI.BeginPlayDamageAmountEffects(physical, place, drift, onHitAction: null, SecondsBetweenHits, ignorePooledEffects: true);
        if (elemental.Length > 0)
            BeginPlayElementalDamageEffect(elemental, figure, drift, SecondsBetweenHits, onHit: null, ignorePooledEffects: true);
        Land();

        void Land()
        {
            if (hasLanded) return;
            hasLanded = true;
            BeginShowHealth(target);
            if (target.IsDead) figure.PlayDeath();
        }
    }

    TaskHandle? PlayPortraitAttack(PuzzleBattleDamageData[] damageData, int attackingCharacterId, int targetCharacterId)
    {
        var isShown = false;
        var attack = UI.BeginPlayPortraitAttack(damageData, attackingCharacterId, targetCharacterId, _ =>
        {
            if (!isShown) UpdateCharacterPortraitHealth(targetCharacterId);
            isShown = true;
        }, SecondsBetweenPortraitHits);
        // Who has struck may have no picture.
        if (attack == null) UpdateCharacterPortraitHealth(targetCharacterId);
        return attack;
    }

    void ShowFallOfSharedEnemy()
    {
        FadeBoardParts(0, PartsFadeSeconds);
        UI.SetManaStagingEffectsActive(false);
        CountEnemies();
        EnemyBattleCharacter?.PlayDeath();
    }

    protected override void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        switch (instanceAction)
        {
            case BattleInstanceAction_CreateBattleGame created:
                if (GameInstance.GetPuzzleGame(created.BattleGame!.PuzzleGameId) is BattleGame game && game != Game)
                    Portraits.AddPartnerPortrait(game.PlayerCharacter);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter changed when Game.GetCharacter(changed.CharacterId) is { } character:
                BeginSetHealthBar(character, ReinitialiseSeconds);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter:
                break;
            case BattleInstanceAction_DestroyBattleGame gone:
                NotifyPlayer("[PLAYER_RETREATED_TITLE]", LocalizationManager.GetText("[PLAYER_RETREATED]", gone.PlayerName));
                UI.BeginPlayRemoveCharacterPortrait(gone.PlayerCharacterId, SecondsToSeeWhoRetreats, portraitParentArea: null);
                break;
            default:
                base.ResolvePuzzleInstanceAction(instanceAction);
                break;
        }
    }
}
