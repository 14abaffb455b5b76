using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>What happens when the player takes a step of an adventure.</summary>
public abstract class AdventureNodeActions(VyrnMenu menu)
{
    const string Preparation = AssetAddressConstants.Menu_Prebattle_BattleDetails_PopOver;

    public abstract AdventureData? ActiveAdventureData { get; }
    public abstract IAdventureContainerData Container { get; }
    public abstract AdventureProgressResource? AdventureProgress { get; }

    public IResourceCurrencyParent CurrencyParent => AdventureProgress ?? (IResourceCurrencyParent)ActiveAdventureData!;

    protected VyrnMenu Menu => menu;
    protected Member Member => menu.NetMember!;

    /// <summary>Whether a request was about a step.</summary>
    public static bool IsAboutStep(EditableSyncInfo sync) =>
        sync.Is(Requests.UnlockBlocker) || sync.Is(Requests.UnlockDateBlocker) || sync.Is(Requests.CompleteStep)
        || sync.Is(Requests.CompleteStepTalk) || sync.Is(Requests.CollectStepReward) || sync.Is(Requests.BuyFromMerchant);

    protected void Do(AdventureStepGroup at, bool previewStep, bool alternateFunction)
    {
        var node = at.Node.Id;
        var index = at.StepIndex;
        switch (at.Step)
        {
            case NodeStepBlocker blocker: DoBlockerAction(blocker, at); break;
            case NodeStepConversation talk: Talk(talk, node, index); break;
            case NodeStepBattle battle: DoBattleAction(battle, at); break;
            case NodeStepDateBlocker gate when gate.CheckUnlockConditions(Member.GetDate(), Container):
                menu.Send(MenuMessages.UnlockDateBlocker, (node, index));
                break;
            case NodeStepDateBlocker gate: MessageDialog.ShowError(gate.LockedMessage ?? "", "[LOCKED_HEADER]", "[OKAY]"); break;
            case NodeStepMerchant merchant when alternateFunction:
                Open(AssetAddressConstants.Menu_AdventureMerchant, new AdventureMerchantMenu.InitData(
                    merchant, node, index, AdventureProgress?.ResourceId ?? 0, previewStep));
                break;
            case NodeStepMerchant: menu.Send(MenuMessages.DealWithMerchant, (node, index, -1, 0)); break;
            case NodeStepPortal: menu.Send(MenuMessages.PassPortal, (node, index)); break;
            case NodeStepReward reward: menu.Send(MenuMessages.CollectStepReward, (node, index, ChooseReward(reward))); break;
        }
    }

    /// <summary>A menu that belongs to this adventure, over its map.</summary>
    public void Open(string address, VyrnMenu.MenuData data, MenuSystem.LayerType layer = MenuSystem.LayerType.Primary) =>
        MenuSystem.BeginPushChildMenu(layer, address, data, roomContext: menu.RoomContext);

    /// <summary>As they will be paid.</summary>
    public virtual List<ResourceChange> GetRewardStepRewards(NodeStepReward nodeStepReward, int nodeId)
    {
        var recipe = nodeStepReward.RecipeIds![ChooseReward(nodeStepReward)];
        var room = menu.Owner?.GetCurrentRoomController<AdventureRoomController>()?.AdventureRoom;
        return room?.NetRoomInfo.AdventureRecipes.TryGetValue(recipe, out var known) == true ? [.. known.CloneResourceChanges()] : [];
    }

    /// <summary>What can be found at a stop from one of its steps on.</summary>
    public IEnumerable<ResourceChange> GetFinds(Node node, int firstStep) =>
        (node.StepData ?? []).Skip(firstStep).OfType<NodeStepReward>().SelectMany(find => GetRewardStepRewards(find, node.Id));

    protected virtual void DoBlockerAction(NodeStepBlocker blocker, AdventureStepGroup at) =>
        menu.ShowResourceSpendConfirmationOrUpsellMenu(
            blocker.GetCost(), () => menu.Send(MenuMessages.UnlockBlocker, (at.Node.Id, at.StepIndex)));

    protected abstract void DoBattleAction(NodeStepBattle battle, AdventureStepGroup at);

    /// <summary>Of the recipes of a find.</summary>
    protected virtual int ChooseReward(NodeStepReward reward) => 0;

    void Talk(NodeStepConversation talk, int node, int stepIndex)
    {
        var environment = talk.EnvironmentId > 0 ? talk.EnvironmentId : -1;
        StoryUtility.Talk(talk.ConversationId, environment, isFirst: stepIndex == 0, end =>
        {
            menu.Send(MenuMessages.EndStepTalk, (node, stepIndex, end));
            ConversationMenu.CloseCurrent();
        });
    }

    /// <summary>The hero gets ready before the fight.</summary>
    /// <param name="textBase">Of the texts about the battle.</param>
    protected void Prepare(NodeStepBattle battle, AdventureStepGroup at, string textBase, MetroTile.Config look, Func<bool> canStart)
    {
        var run = AdventureProgress!;
        var rules = battle.GetRules();
        BattleData.BattleMod[] modifiers =
            [.. ActiveAdventureData!.FindModifiers(rules), .. run.GetBattleModifiers()];
        menu.Owner!.BeginPushChildMenu(Preparation, new PrebattleMenu.InitData(
            new RuleSetBattleDataDisplayData(
                Member.GetActiveHero()!, rules, Container.GetBattleDifficultyData(run), textBase, modifiers, look),
            () =>
            {
                if (canStart())
                    menu.Send(MenuMessages.StartStepBattle, (at.Node.Id, at.StepIndex, at.Node.Name ?? "[ADVENTURE_BATTLE_HEADER]"));
            }, menu, energyCost: run.UnlimitedEnergy ? 0 : battle.EnergyCost, environmentId: battle.GetEnvironmentId()));
    }
}
