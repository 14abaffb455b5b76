using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>What happens when the player takes a step of an adventure.</summary>
public sealed class AdventureNodeActions(AdventureMapMenu menu)
{
    const string Preparation = "Prebattle/PF_Menu_Inventory_Prebattle_BattleTile_PopOver";

    Member Member => menu.NetMember!;

    public void Do(Node node, int stepIndex, bool previewStep, bool alternateFunction)
    {
        switch (node.StepData.TryGet(stepIndex, out var step) ? step : null)
        {
            case NodeStepBlocker blocker when IsCorrectHero():
                menu.ShowResourceSpendConfirmationOrUpsellMenu(
                    blocker.GetCost(), () => menu.Send(MenuMessages.UnlockBlocker, (node.Id, stepIndex)));
                break;
            case NodeStepConversation talk: Talk(talk, node.Id, stepIndex); break;
            case NodeStepBattle battle: Prepare(battle, node, stepIndex); break;
            case NodeStepDateBlocker gate when gate.CheckUnlockConditions(Member.GetDate(), menu.EventData):
                menu.Send(MenuMessages.UnlockDateBlocker, (node.Id, stepIndex));
                break;
            case NodeStepDateBlocker gate: MessageDialog.ShowError(gate.LockedMessage ?? "", "[LOCKED_HEADER]", "[OKAY]"); break;
            case NodeStepMerchant merchant when alternateFunction:
                menu.Open(AssetAddressConstants.Menu_AdventureMerchant, new AdventureMerchantMenu.InitData(
                    merchant, node.Id, stepIndex, menu.AdventureProgress?.ResourceId ?? 0, previewStep));
                break;
            case NodeStepMerchant: menu.Send(MenuMessages.DealWithMerchant, (node.Id, stepIndex, -1, 0)); break;
            case NodeStepPortal: menu.Send(MenuMessages.PassPortal, (node.Id, stepIndex)); break;
            case NodeStepReward: menu.Send(MenuMessages.CollectStepReward, (node.Id, stepIndex, 0)); break;
        }
    }

    void Talk(NodeStepConversation talk, int node, int stepIndex)
    {
        if (talk.EnvironmentId > 0 && ConversationManager.Inst is { } stage) stage.CachedEnvironmentId = talk.EnvironmentId;
        StoryUtility.Talk(talk.ConversationId, isFirst: stepIndex == 0, end =>
        {
            menu.Send(MenuMessages.EndStepTalk, (node, stepIndex, end));
            if (ConversationManager.Inst is { } place) place.CachedEnvironmentId = -1;
            StoryHandler.CloseConversation();
        });
    }

    void Prepare(NodeStepBattle battle, Node node, int stepIndex)
    {
        var run = menu.AdventureProgress!;
        var look = new MetroTile.Config { TitleText = "[ADVENTURE_BATTLE_HEADER]", SubTitleText = "[ADVENTURE_STEP_BATTLE_DESC]" };
        BattleData.BattleMod[] modifiers =
            [.. battle.RuleSetData!.BattleModifiers ?? [], .. menu.ActiveAdventureData!.BattleModifiers ?? [], .. run.GetBattleModifiers()];
        menu.Owner!.BeginPushChildMenu(Preparation, new PrebattleMenu.InitData(
            new RuleSetBattleDataDisplayData(
                Member.GetActiveHero()!, battle.RuleSetData, menu.EventData.GetBattleDifficultyData(run), "ADVENTURE", modifiers, look),
            () =>
            {
                if (IsCorrectHero())
                    menu.Send(MenuMessages.StartStepBattle, (node.Id, stepIndex, node.Name ?? "[ADVENTURE_BATTLE_HEADER]"));
            }, menu, energyCost: run.UnlimitedEnergy ? 0 : battle.EnergyCost));
    }

    /// <summary>Another hero has to begin anew.</summary>
    bool IsCorrectHero()
    {
        if (menu.Run is not { } run || run.ActiveHeroId == 0 || run.ActiveHeroId == Member.GetActiveHero()?.ResourceId) return true;
        AdventureMapMenu.Confirm(
            "[ADVENTURE_WRONG_HERO_HEADER]", "[ADVENTURE_RESET_MESSAGE_WRONG_HERO]".Localize(Member.GetHero(run.ActiveHeroId)?.Name ?? ""),
            menu.BeginAnew);
        return false;
    }
}
