using static Ostrevan.AISettings;

namespace Ostrevan.Client;

// What the automatic player answers to the menus of a battle.
public sealed partial class BattleAutoPlay
{
    public sealed class AltarSelectAIPlayerAction(DungeonAltarMenu menu, DungeonAltarType altar, AltarSelectOptions option)
        : BaseAIPlayerActions
    {
        const float Least = 0.01f, Most = 1.25f;

        public override ActionType Type => ActionType.AltarSelect;

        public override void CalculateWeighting(BattleAutoPlay player)
        {
            var hero = player.Battle.PlayerCharacter;
            Weighting = option != AltarSelectOptions.PickBestAltar ? Least : altar switch
            {
                DungeonAltarType.War => RandomBetween(0.4f, 1),
                DungeonAltarType.Protection => Least + Most - Share(hero.Resistance, hero.Armor),
                DungeonAltarType.Wealth => RandomBetween(0.1f, RandomBetween(0.5f, 1.1f)),
                DungeonAltarType.Healing => Most - Share(hero.LifePoints),
                DungeonAltarType.Magic => Least + Most - Share(hero.SpellManaPools),
                _ => WeighUnknown(),
            };
        }

        public override bool PerformAction(BattleAutoPlay player)
        {
            if (option != AltarSelectOptions.LetPlayerDecide) menu.Choose(altar);
            return true;
        }

        static float Share(params ProgressMaxValue[] values) =>
            Math.Clamp(values.Sum(value => value.Current) / (values.Sum(value => value.TotalMax) + 0.00001f), 0, 1);

        float WeighUnknown()
        {
            Debug.LogWarning($"Unable to find any data for Alter type {altar}");
            return Random.Shared.NextSingle();
        }
    }

    public sealed class ReviveSelectAIPlayerAction(RevivePlayerConfirmationMenu menu, ReviveOptions option) : BaseAIPlayerActions
    {
        const float SecondsToThink = 0.25f;

        public override ActionType Type => ActionType.RevivePlayer;
        public override void CalculateWeighting(BattleAutoPlay player) => Weighting = RandomBetween(0.5f, 1.5f);

        public override bool PerformAction(BattleAutoPlay player)
        {
            if (!menu.Exists() || menu.InputBlocked) return false;
            var pays = option is ReviveOptions.AlwaysRevive or ReviveOptions.AlwaysReviveNoGemLetPlayerDecide && menu.IsAffordable;
            if (option == ReviveOptions.LetPlayerDecide || option == ReviveOptions.AlwaysReviveNoGemLetPlayerDecide && !pays) return true;
            MecUtility.DoActionAfterDelay(menu, SecondsToThink, pays ? menu.AcceptRevive : menu.CloseMenu);
            return true;
        }
    }

    public sealed class ConsumableSelectAIPlayerAction(ChooseConsumablesMenu menu, ConsumableSelectOptions option) : BaseAIPlayerActions
    {
        public override ActionType Type => ActionType.UseConsumable;
        public override void CalculateWeighting(BattleAutoPlay player) => Weighting = RandomBetween(0.5f, 1.5f);

        public override bool PerformAction(BattleAutoPlay player)
        {
            if (!menu.Exists()) return false;
            if (option != ConsumableSelectOptions.LetPlayerDecide) menu.ButtonContinue();
            return true;
        }
    }
}
