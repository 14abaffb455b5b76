namespace Ostrevan.Client;

// What takes more than a moment to show; the next actions wait for it.
public sealed partial class BattleGameController
{
    const float SecondsToFall = 1.5f, SecondsToSeeSwap = 0.5f;

    /// <summary>A blow or a spell is under way.</summary>
    bool BattleAnimationsPlaying { get; set; }

    /// <summary>The enemy shows which gems it swaps.</summary>
    bool ResolvingAutomatedGemSwap { get; set; }

    /// <summary>The bars move when the blow lands.</summary>
    void ShowDamage(BattleActionDealDamage damage)
    {
        var target = GetBattleCharacter(damage.TargetCharacterId);
        var isBlow = damage.DamageSource is BattleActionDealDamage.SourceType.MatchResolution or BattleActionDealDamage.SourceType.WeaponAttack;
        if (!isBlow || GetBattleCharacter(damage.AttackingCharacterId) is not { } attacker || attacker == target)
        {
            Land();
            return;
        }
        BattleAnimationsPlaying = true;
        attacker.PlayAttack(() =>
        {
            BattleAnimationsPlaying = false;
            Land();
        });

        void Land()
        {
            target?.PlayHit();
            UI.Refresh(Game, BarSeconds);
        }
    }

    void ShowSpell(BattleActionCastSpell spell)
    {
        if (!spell.CastedSpell)
        {
            if (spell.CasterCharacterId == PlayerCharacter.CharacterId) NotifyPlayer("[CANNOT_CAST_SPELL]", "[NO_TARGET_AVAILABLE]");
            return;
        }
        if (GetBattleCharacter(spell.CasterCharacterId) is not { } caster) return;
        BattleAnimationsPlaying = true;
        caster.PlaySpell(null, () => BattleAnimationsPlaying = false);
    }

    /// <summary>Who watches shall see which gems the enemy takes.</summary>
    void ShowEnemySwap(PuzzleBoardActionSwapGems swap)
    {
        ResolvingAutomatedGemSwap = true;
        foreach (var cell in (Point[])[swap.OriginPoint, swap.SwapPoint]) GetGem(cell)?.SetHighlighted();
        MecUtility.DoActionAfterDelay(this, SecondsToSeeSwap, () =>
        {
            ResolvingAutomatedGemSwap = false;
            foreach (var cell in (Point[])[swap.OriginPoint, swap.SwapPoint]) GetGem(cell)?.SetDehighlighted();
            base.ResolveAction(swap);
            UI.Refresh(Game, BarSeconds);
        });
    }

    void BeginSpawnNewEnemy()
    {
        var fallen = EnemyBattleCharacter;
        WhenEnemyLies(() =>
        {
            fallen?.Object.Destroy();
            BeginLoadCharacter(EnemyCharacter, template =>
            {
                OnEnemyObjectLoaded(EnemyCharacter, template, replacement: null, dissolveCharacterIn: true);
                EnemyMeshSwapper!.Show();
                EnemyBattleCharacter!.PlayEntry(dissolveIn: true);
            });
        });
    }

    void WhenEnemyLies(Action next)
    {
        BusyCounter++;
        MecUtility.DoActionAfterDelay(this, SecondsToFall, () =>
        {
            BusyCounter--;
            next();
        });
    }

    // The results.

    IEnumerator<Wait> ShowResultsAsync()
    {
        yield return Wait.For(MessageDialog.ShowMessage(GameVictory ? "[VICTORY]" : "[DEFEAT]", ""));
        CloseMenu();
    }
}
