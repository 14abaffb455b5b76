namespace Ostrevan.Client;

// The automatic player's moves on the board and around it. Their numbers never reach the rules, so any generator does.
public sealed partial class BattleAutoPlay
{
    static float RandomBetween(float min, float max) => float.Lerp(min, max, Random.Shared.NextSingle());

    /// <summary>Something that the automatic player may press next.</summary>
    public abstract class BaseAIPlayerActions : BaseAIAction
    {
        public abstract void CalculateWeighting(BattleAutoPlay player);

        /// <returns>Whether it could be done.</returns>
        public abstract bool PerformAction(BattleAutoPlay player);

        public void OverrideWeighting(BattleAutoPlay player) => Weighting += player.GetModifiedWeightingForAIAction(GetType());

        /// <exception cref="NotSupportedException">It presses what is on the screen; the rules alone have none.</exception>
        public sealed override void CalculateWeighting(BattleGame battleGame) => throw new NotSupportedException();

        /// <inheritdoc cref="CalculateWeighting(BattleGame)"/>
        public sealed override bool PerformAction(BattleInstance battleInstance, BattleGame battleGame) =>
            throw new NotSupportedException();
    }

    public sealed class MatchAIPlayerAction(MatchData boardMatch) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.GemMatch;

        public override void CalculateWeighting(BattleAutoPlay player) =>
            Weighting = BattleGameUtility.GetMatchWeighting(boardMatch, player.currentManaColorWeightings);

        public override bool PerformAction(BattleAutoPlay player)
        {
            player.Battle.TrySwapGems(boardMatch.OriginBoardLocation, boardMatch.ToMatchGemLocation);
            return true;
        }
    }

    public sealed class SpellAIPlayerAction(int spellIndex) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.Spell;

        public override void CalculateWeighting(BattleAutoPlay player)
        {
            var ai = player.Variables;
            var pool = player.Battle.PlayerCharacter.SpellManaPools[spellIndex];
            var isUltimate = player.Battle.PlayerCharacter.CharacterProgress!.Spells![spellIndex]!.SpellData is { IsUltimateSpell: true };
            var missing = pool.TotalMax > 0 ? 1 - Math.Clamp((float)pool.Current / pool.TotalMax, 0, 1) : 0;
            Weighting = RandomBetween(
                ai.MinSpellWeighting + (isUltimate ? ai.UltimateSpellAddWeighting : 0),
                ai.MaxSpellWeighting - ai.UltimateSpellLowerMaxIfNotFullWeighting * missing);
        }

        public override bool PerformAction(BattleAutoPlay player)
        {
            if (spellIndex >= player.Battle.UI.SpellUIs.Length) return false;
            player.Battle.OnPlayerSpellUIClicked(spellIndex);
            return true;
        }
    }

    public sealed class ActivateGemAIPlayerAction(PuzzleGem gem) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.ActivateGem;

        public override void CalculateWeighting(BattleAutoPlay player)
        {
            var ai = player.Variables;
            Weighting = player.WeightingOfColor(gem, ai.BaseActivateGemWeighting)
                * RandomBetween(ai.MinActivateGemWeighting, ai.MaxActivateGemWeighting);
        }

        /// <summary>The first tap selects it, the second wakes it.</summary>
        public override bool PerformAction(BattleAutoPlay player)
        {
            if (!gem.Exists() || !player.CanActivate(gem)) return false;
            if (!player.Battle.IsSelected(gem)) player.Battle.OnGemSelected(gem);
            player.Battle.OnGemSelected(gem);
            return true;
        }
    }

    public sealed class TargetSpellAIPlayerAction(PuzzleGem gem) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.TargetSpell;

        public override void CalculateWeighting(BattleAutoPlay player) =>
            Weighting = player.WeightingOfColor(gem, 0.01f) * RandomBetween(0.9f, 1.25f);

        public override bool PerformAction(BattleAutoPlay player)
        {
            player.Battle.OnGemSelected(gem);
            return true;
        }
    }

    public sealed class CancelTargetSpellAIPlayerAction : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.CancelSpell;
        public override void CalculateWeighting(BattleAutoPlay player) => Weighting = RandomBetween(0.1f, 1.5f);

        public override bool PerformAction(BattleAutoPlay player)
        {
            player.Battle.CancelSpellCast();
            player.SetModifiedWeightingForAIAction(typeof(SpellAIPlayerAction), -100);
            player.NumFailedMoveAttempts++;
            return true;
        }
    }

    public sealed class EndTurnAIPlayerAction : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.EndTurn;
        public override void CalculateWeighting(BattleAutoPlay player) => Weighting = RandomBetween(0.1f, 1.5f);

        public override bool PerformAction(BattleAutoPlay player)
        {
            player.Battle.ButtonEndTurn();
            return true;
        }
    }
}
