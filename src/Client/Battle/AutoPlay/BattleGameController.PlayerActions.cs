namespace Ostrevan.Client;

// The automatic player's moves on the board and around it. Their numbers never reach the rules, so any generator does.
public sealed partial class BattleGameController
{
    static float RandomBetween(float min, float max) => float.Lerp(min, max, Random.Shared.NextSingle());

    /// <summary>Something that the automatic player may press next.</summary>
    public abstract class BaseAIPlayerActions : BaseAIAction
    {
        public abstract void CalculateWeighting(BattleGameController controller);

        /// <returns>Whether it could be done.</returns>
        public abstract bool PerformAction(BattleGameController controller);

        public void OverrideWeighting(BattleGameController controller) => Weighting += controller.GetModifiedWeightingForAIAction(GetType());

        /// <exception cref="NotSupportedException">It presses what is on the screen; the rules alone have none.</exception>
        public sealed override void CalculateWeighting(BattleGame battleGame) => throw new NotSupportedException();

        /// <inheritdoc cref="CalculateWeighting(BattleGame)"/>
        public sealed override bool PerformAction(BattleInstance battleInstance, BattleGame battleGame) => throw new NotSupportedException();
    }

    public sealed class MatchAIPlayerAction(MatchData boardMatch) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.GemMatch;

        public override void CalculateWeighting(BattleGameController controller) =>
            Weighting = BattleGameUtility.GetMatchWeighting(boardMatch, controller.currentManaColorWeightings);

        public override bool PerformAction(BattleGameController controller)
        {
            controller.TrySwapGems(boardMatch.OriginBoardLocation, boardMatch.ToMatchGemLocation);
            return true;
        }
    }

    public sealed class SpellAIPlayerAction(int spellIndex) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.Spell;

        public override void CalculateWeighting(BattleGameController controller)
        {
            var (ai, pool) = (controller.Variables.BattleAI, controller.PlayerCharacter.SpellManaPools[spellIndex]);
            var isUltimate = controller.PlayerCharacter.CharacterProgress!.Spells![spellIndex]!.SpellData is { IsUltimateSpell: true };
            var missing = pool.TotalMax > 0 ? 1 - Math.Clamp((float)pool.Current / pool.TotalMax, 0, 1) : 0;
            Weighting = RandomBetween(
                ai.MinSpellWeighting + (isUltimate ? ai.UltimateSpellAddWeighting : 0),
                ai.MaxSpellWeighting - ai.UltimateSpellLowerMaxIfNotFullWeighting * missing);
        }

        public override bool PerformAction(BattleGameController controller)
        {
            if (spellIndex >= controller.UI.SpellUIs.Length) return false;
            controller.OnPlayerSpellUIClicked(spellIndex);
            return true;
        }
    }

    public sealed class ActivateGemAIPlayerAction(PuzzleGem gem) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.ActivateGem;

        public override void CalculateWeighting(BattleGameController controller)
        {
            var ai = controller.Variables.BattleAI;
            Weighting = controller.WeightingOfColor(gem, ai.BaseActivateGemWeighting)
                * RandomBetween(ai.MinActivateGemWeighting, ai.MaxActivateGemWeighting);
        }

        /// <summary>The first tap selects it, the second wakes it.</summary>
        public override bool PerformAction(BattleGameController controller)
        {
            if (!gem.Exists() || !controller.CanActivate(gem)) return false;
            if (!controller.IsSelected(gem)) controller.OnGemSelected(gem);
            controller.OnGemSelected(gem);
            return true;
        }
    }

    public sealed class TargetSpellAIPlayerAction(PuzzleGem gem) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.TargetSpell;

        public override void CalculateWeighting(BattleGameController controller) =>
            Weighting = controller.WeightingOfColor(gem, 0.01f) * RandomBetween(0.9f, 1.25f);

        public override bool PerformAction(BattleGameController controller)
        {
            controller.OnGemSelected(gem);
            return true;
        }
    }

    public sealed class CancelTargetSpellAIPlayerAction : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.CancelSpell;
        public override void CalculateWeighting(BattleGameController controller) => Weighting = RandomBetween(0.1f, 1.5f);

        public override bool PerformAction(BattleGameController controller)
        {
            controller.CancelSpellCast();
            controller.SetModifiedWeightingForAIAction(typeof(SpellAIPlayerAction), -100);
            controller.NumFailedMoveAttempts++;
            return true;
        }
    }

    public sealed class EndTurnAIPlayerAction : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.EndTurn;
        public override void CalculateWeighting(BattleGameController controller) => Weighting = RandomBetween(0.1f, 1.5f);

        public override bool PerformAction(BattleGameController controller)
        {
            controller.ButtonEndTurn();
            return true;
        }
    }
}
