using static Ostrevan.AISettings;

namespace Ostrevan.Client;

// What the automatic player may do now, the best first.
public sealed partial class BattleAutoPlay
{
    readonly List<BaseAIPlayerActions> currentAIPlayerActions = [];
    readonly List<float> currentManaColorWeightings = [];

    /// <summary>What kinds of moves are worth less until the next actions are shown.</summary>
    readonly Dictionary<Type, float> modifiedTypeWeightingValues = [];

    public float GetModifiedWeightingForAIAction(Type type) => modifiedTypeWeightingValues.GetValueOrDefault(type);

    public void SetModifiedWeightingForAIAction(Type type, float value)
    {
        if (type.IsAssignableTo(typeof(BaseAIPlayerActions))) modifiedTypeWeightingValues[type] = value;
    }

    public void ResetStepModifiedWeighting(Type? type = null)
    {
        if (type == null) modifiedTypeWeightingValues.Clear();
        else modifiedTypeWeightingValues.Remove(type);
    }

    /// <summary>One list is used for all decisions.</summary>
    public List<BaseAIPlayerActions> GetListValidMoves(AISettings settings)
    {
        currentAIPlayerActions.Clear();
        currentAIPlayerActions.AddRange(FindMoves(settings));
        UpdateManaWeightings(settings);
        foreach (var move in currentAIPlayerActions)
        {
            move.CalculateWeighting(this);
            move.OverrideWeighting(this);
            move.OverrideAISettingsWeighting(settings);
        }
        currentAIPlayerActions.Sort(BaseAIAction.SortByWeighting);
        return currentAIPlayerActions;
    }

    IEnumerable<BaseAIPlayerActions> FindMoves(AISettings settings)
    {
        switch (Battle.CurrentState)
        {
            case BaseGameState.PlayerInput when CanMove():
                return FindBoardMoves();
            case BaseGameState.ResolvingActions:
                ResetStepModifiedWeighting();
                return [];
            case BaseGameState.PlayerIncapacitated
                when Battle.IncapacitatedTimer <= 0 && OpenMenu<RevivePlayerConfirmationMenu>() is { } revive:
                return [new ReviveSelectAIPlayerAction(
                    revive, OverrideReviveOption < ReviveOptions.Count ? OverrideReviveOption : settings.ReviveOption)];
            case BaseGameState.TargetSelect when Battle.Targeting.ValidGemIds.Count == 0:
                return [new CancelTargetSpellAIPlayerAction()];
            case BaseGameState.TargetSelect:
                return Battle.Targeting.ValidGemIds.Select(id => new TargetSpellAIPlayerAction(Battle.GetGem(id)!));
            case BaseGameState.SelectDungeonAltar when OpenMenu<DungeonAltarMenu>() is { } altars:
                var choice = OverrideAltarSelectOption < AltarSelectOptions.Count ? OverrideAltarSelectOption : settings.AltarOption;
                return Battle.Game.AvaliableAltars!.Select(altar => new AltarSelectAIPlayerAction(altars, altar, choice));
            case BaseGameState.Rest when OpenMenu<ChooseConsumablesMenu>() is { } rest:
                return
                [
                    new ConsumableSelectAIPlayerAction(
                        rest, OverrideConsumableSelectOption < ConsumableSelectOptions.Count
                            ? OverrideConsumableSelectOption : settings.ConsumableOption),
                ];
            default:
                return [];
        }
    }

    T? OpenMenu<T>() where T : VyrnMenu =>
        Battle.Owner is { Transitioning: false } owner && owner.TryGetMenu<T>(out var menu)
            && menu is { IsLoaded: true, InputBlocked: false } ? menu : null;

    bool CanMove() =>
        Battle.CanPlayerMakeMove(Battle.GamePuzzleBoard.IsDisplayingHint) && Battle.EnemyCharacter is { IsDead: false, Initialised: true }
            // The turn may still wait for its last swap.
            && !(Battle.Game.TimedPuzzleBoard?.EndTurnDateMs <= Utc.GetDateMs());

    List<BaseAIPlayerActions> FindBoardMoves()
    {
        var moves = new List<BaseAIPlayerActions>();
        if (!Battle.IsMoveTimerRunning && !Battle.HasPendingAction)
        {
            var pools = Battle.PlayerCharacter.SpellManaPools;
            var first = Random.Shared.Next(Math.Max(pools.Length, 1));
            for (var i = 0; i < pools.Length; i++)
                if ((first + i) % pools.Length is var spell && CanCast(spell)) moves.Add(new SpellAIPlayerAction(spell));
            moves.AddRange(Battle.GetBoardGems()!.OfType<PuzzleGem>().Where(CanActivate).Select(gem => new ActivateGemAIPlayerAction(gem)));
        }
        moves.AddRange(Battle.Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false).Select(match => new MatchAIPlayerAction(match)));
        if (moves.Count == 0) moves.Add(new EndTurnAIPlayerAction());
        return moves;
    }

    /// <summary>A spell that finds nothing to act on would be refused again and again.</summary>
    bool CanCast(int spell)
    {
        var hero = Battle.PlayerCharacter;
        return hero.SpellManaPools[spell].Value >= 1 && hero.CharacterProgress!.Spells![spell]!.InvokeIsSpellCastLegal(
            hero.CharacterId, Battle.EnemyCharacter.CharacterId, targetBoardIds: default);
    }

    bool CanActivate(PuzzleGem gem) =>
        LocalizationUtility.CanGemBeActivated(gem) && Battle.Game.InvokeCanGemActivate(Battle.Game.PuzzleBoard.GetGem(gem.Id)!);

    void UpdateManaWeightings(AISettings settings)
    {
        if (settings.GemWeightingType is GemWeightingTypes.PrioritizeColors or GemWeightingTypes.PrioritizeColorsAndEnemy)
        {
            BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
                currentManaColorWeightings, Battle.PlayerCharacter, Battle.EnemyCharacter,
                includeEnemyWeighting: settings.GemWeightingType == GemWeightingTypes.PrioritizeColorsAndEnemy,
                matchingColourMultiplier: 1, seesFullSpells: true);
            return;
        }
        currentManaColorWeightings.Clear();
        currentManaColorWeightings.AddRange(Variables.BaseColorWeighting);
        if (settings is not { GemWeightingType: GemWeightingTypes.Custom, OverrideColorWeightings: { } own }) return;
        for (var i = 0; i < Math.Min(own.Count, currentManaColorWeightings.Count); i++) currentManaColorWeightings[i] = own[i];
    }

    float WeightingOfColor(PuzzleGem gem, float otherwise) => currentManaColorWeightings.SafeGet((int)gem.Color, otherwise);
}
