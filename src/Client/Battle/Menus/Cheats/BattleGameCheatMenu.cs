using static Ostrevan.BattleActionHeal;

namespace Ostrevan.Client;

/// <summary>The developers' group for a battle. Besides gems, a tap can mean a spell, an effect, or a fighter on the table.</summary>
public sealed class BattleGameCheatMenu(BattleGameController battle)
    : GameCheatMenu("Battle", battle.Game, battle.DoNetworkedAction)
{
    const float SmallStep = 0.1f;
    const int LargeStacks = 10, ManyTurns = 99;
    const string AsItComes = "As it comes", AlwaysHealthy = "Always healthy", Poison = "Poison";

    static readonly string[] bars = [$"{HealType.Life}", $"{HealType.Armor}", $"{HealType.Resistance}"];
    static readonly string[] places = [.. Enumerable.Range(0, Places.Count).Select(LocalizationCodesUtility.GetEnvironmentName)];

    /// <summary>Done again and again, whenever the player could move.</summary>
    Action? whenOnTurn;

    /// <summary>What each bar held when it was filled last.</summary>
    readonly int[] lastHealed = new int[(int)HealType.Count];

    public string CurrentStatusEffectId { get; set; } = "";
    public HealType GainType { get; private set; }
    public HealType LoseType { get; private set; }

    /// <summary>The hero's bars are filled in each turn, and poison goes.</summary>
    public bool KeepsHeroHealthy { get; set; }

    protected override IEnumerable<CheatMode> Modes => Enum.GetValues<CheatMode>();

    protected override Dictionary<string, SceneObject[]> Parts { get; } = new()
    {
        ["Board"] = [battle.GetPuzzleBoardImageObject()], ["Spells"] = [battle.UI.SpellsArea.Object],
        ["Bars"] = [battle.UI.PlayerHealthDisplay.Object, battle.UI.EnemyHealthDisplay.Object],
    };

    protected override IEnumerable<CheatData> FindCheats() =>
    [
        .. base.FindCheats(),
        new CheatDataList("Bar to fill", null, bars, 0, (bar, _) => GainType = Enum.Parse<HealType>(bar)),
        new CheatDataList("Bar to empty", null, bars, 0, (bar, _) => LoseType = Enum.Parse<HealType>(bar)),
        new CheatDataList("Effect to cause", null, [.. battle.Game.LoadedStatusEffectLuaObjects.Keys.Order(StringComparer.Ordinal)], 0,
            (id, _) => CurrentStatusEffectId = id),
        new CheatDataList("The hero", null, [AsItComes, AlwaysHealthy], 0, (health, _) => KeepsHeroHealthy = health == AlwaysHealthy),
        new CheatDataList("Place", place => battle.ChangeEnvironment(Array.IndexOf(places, place)), places,
            Math.Max(0, battle.GetCurrentBattleData?.EnvironmentId ?? 0)),
        new CheatData("Win the battle", WinBattle), new CheatData("Lose the battle", LoseBattle),
    ];

    /// <summary>One enemy falls after the other.</summary>
    public void WinBattle() => Repeat(() => Fell(battle.EnemyCharacter));

    public void LoseBattle() => Repeat(() => Fell(battle.PlayerCharacter));

    void Repeat(Action cheat)
    {
        whenOnTurn = cheat;
        CheatsMenu.Close();
    }

    protected override void OnUpdate()
    {
        if (!battle.CanCast) return;
        if (whenOnTurn != null) whenOnTurn();
        else if (KeepsHeroHealthy) Nurse(battle.PlayerCharacter);
    }

    /// <summary>Some effects allow no healing, and nobody should wait for it.</summary>
    void Nurse(PuzzleCharacter hero)
    {
        if (hero.HasStatusEffect(Poison))
        {
            Relieve(hero, Poison);
            return;
        }
        for (var type = HealType.Life; type < HealType.Count; type++)
        {
            var bar = BarOf(hero, type);
            if (bar.Current >= bar.TotalMax) lastHealed[(int)type] = 0;
            if (bar.Current >= bar.TotalMax || bar.Current == lastHealed[(int)type]) continue;
            lastHealed[(int)type] = bar.Current;
            Heal(hero, type, bar.TotalMax - bar.Current);
            return;
        }
    }

    // Taps.

    public void OnCharacterSelected(PuzzleCharacter fighter)
    {
        if (!battle.CanCast) return;
        switch (Mode)
        {
            case CheatMode.FillMana:
                GiveMana(fighter, [.. Enumerable.Range(0, fighter.SpellManaPools.Length)]);
                break;
            case CheatMode.GainLife:
                Gain(fighter);
                break;
            case CheatMode.LoseLife:
                Lose(fighter);
                break;
            case CheatMode.ApplyStatusEffect when CurrentStatusEffectId != "":
                battle.DoNetworkedAction(new BattleCheatCauseStatusEffect(
                    fighter.CharacterId, CurrentStatusEffectId, Engine.Keys.IsAltDown ? 1 : ManyTurns, fighter.CharacterId,
                    IsLargeStep ? LargeStacks : 1, battle.Game));
                break;
        }
    }

    /// <returns>False when the tap is an ordinary one.</returns>
    public bool OnSpellSelected(PuzzleCharacter owner, int spellIndex)
    {
        if (Mode != CheatMode.FillMana) return false;
        if (battle.CanCast) GiveMana(owner, spellIndex);
        return true;
    }

    public void OnClickStatusEffect(PuzzleCharacter fighter, string statusEffectId)
    {
        if (Mode == CheatMode.RemoveStatusEffect && battle.CanCast && fighter.HasStatusEffect(statusEffectId))
            Relieve(fighter, statusEffectId);
    }

    // What comes of them.

    void GiveMana(PuzzleCharacter fighter, params int[] spells) => battle.DoNetworkedAction(new BattleCheatGiveSpellsMana(
        fighter.CharacterId, spells, Array.ConvertAll(spells, spell => fighter.SpellManaPools[spell].TotalMax), battle.Game));

    void Relieve(PuzzleCharacter fighter, string statusEffectId) =>
        battle.DoNetworkedAction(new BattleCheatRemoveStatusEffect(fighter.CharacterId, statusEffectId, -1, battle.Game));

    void Gain(PuzzleCharacter fighter)
    {
        var bar = BarOf(fighter, GainType);
        var share = IsLargeStep ? 1 : SmallStep;
        if (bar.Value < 1) share = MathF.Min(share, 1 - bar.Value);
        Heal(fighter, GainType, Engine.Keys.IsControlDown ? 1 : (int)MathF.Round(share * bar.TotalMax));
    }

    void Heal(PuzzleCharacter fighter, HealType type, int amount) =>
        battle.DoNetworkedAction(new BattleCheatHeal(fighter.CharacterId, amount, fighter.CharacterId, type, battle.Game));

    void Lose(PuzzleCharacter fighter)
    {
        if (LoseType == HealType.Life && IsLargeStep) Fell(fighter);
        else Hurt(fighter, LoseType, FindLoss(BarOf(fighter, LoseType)));
    }

    int FindLoss(ProgressMaxValue bar)
    {
        if (Engine.Keys.IsControlDown) return 1;
        if (Engine.Keys.IsAltDown && bar.Current > 0) return bar.Current - 1;
        if (!IsLargeStep) return (int)MathF.Round(SmallStep * bar.TotalMax);
        return bar.Current > 0 ? Math.Min(bar.Current, bar.TotalMax) : bar.TotalMax;
    }

    /// <summary>Who cannot be killed at once is wounded to death.</summary>
    void Fell(PuzzleCharacter fighter)
    {
        if (fighter.CharacterProgress!.MonsterAbilityFileBase == "LegendaryResistance")
            Hurt(fighter, HealType.Life, fighter.LifePoints.Current);
        else battle.DoNetworkedAction(new BattleCheatKill(
            fighter.CharacterId, battle.Game.GetOpponentForCharacter(fighter.CharacterId)!.CharacterId, battle.Game));
    }

    void Hurt(PuzzleCharacter fighter, HealType bar, int amount)
    {
        var kind = bar switch
        {
            HealType.Life => DamageType.True,
            HealType.Armor => DamageType.Melee,
            _ => DamageType.Elemental,
        };
        battle.DoNetworkedAction(new BattleCheatDealDamage(
            [
                new(amount, kind, ElementType.None, blockTriggered: false, criticalHitTriggered: false,
                    BattleActionDealDamage.SourceType.MatchResolution, gemsInMatch: 0, ElementAffinityType.Normal),
            ],
            fighter.CharacterId, fighter.CharacterId, battle.Game));
    }

    static ProgressMaxValue BarOf(PuzzleCharacter fighter, HealType type) => type switch
    {
        HealType.Life => fighter.LifePoints,
        HealType.Armor => fighter.Armor,
        _ => fighter.Resistance,
    };
}
