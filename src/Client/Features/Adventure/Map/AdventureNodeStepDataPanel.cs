using System.Numerics;
using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>One step of a stop: what it is, and whether it is done, next, or still to come.</summary>
public sealed partial class AdventureNodeStepDataPanel : VyrnBehaviour
{
    const float OpenScale = 1.25f, UsualScale = 0.75f;

    IAdventureNodeHandler handler = null!;
    Action<int, State>? onPressed;
    Action? onFocused;

    public enum State { Normal, Preview, Active, Complete }

    public required TWImage BackgroundImage { get; init; }
    public required TWResourceIcon Icon { get; init; }
    public required VyrnButton Button { get; init; }
    public required SceneObject ActiveGroup { get; init; }
    public required SceneObject CompleteGroup { get; init; }
    public required SceneObject PreviewIcon { get; init; }
    public required Label TitleLabel { get; init; }
    /// <summary>A toll, or what the step takes of the adventure's energy.</summary>
    public required Label CostLabel { get; init; }
    /// <summary>Where a way forks, one also chooses by how strong they are.</summary>
    public required EnemyGearScoreDisplay EnemyGearScore { get; init; }
    public required SceneObject ScoreGroup { get; init; }

    public int NodeStepIndex { get; private set; } = -1;
    public State NodeState { get; private set; }

    /// <param name="whenFocused">Whoever plays without a mouse looks at what is chosen.</param>
    public void Initialize(IAdventureNodeHandler parentHandler, Action<int, State> whenPressed, Action whenFocused) =>
        (handler, onPressed, onFocused) = (parentHandler, whenPressed, whenFocused);

    public void SetData(Node node, int stepIndex, State state)
    {
        NodeStepIndex = stepIndex;
        NodeState = state;
        var step = node.StepData![stepIndex];
        var isOpen = state is State.Preview or State.Active;
        ActiveGroup.SetActive(state == State.Active);
        CompleteGroup.SetActive(state == State.Complete);
        PreviewIcon.SetActive(state == State.Preview);
        Button.Interactable = isOpen;
        TitleLabel.SetLocalizedText(GetTitle(step));
        ShowCost(step);
        ScoreGroup.SetActive(state == State.Active && AdventureNodeActivatedPanel.TellEnemies(handler, step, EnemyGearScore));
        BackgroundImage.SetImageAddress(
            AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_LocalCommon, "pointed_panel_" + FindColor(step, state)));
        ShowIcon(step, node.Id);
        Transform.LocalScale = new Vector3(new Vector2(isOpen ? OpenScale : UsualScale), 1);
    }

    internal void ShowCost(NodeStep step)
    {
        CostLabel.Text = DescribeCost(step);
        CostLabel.Object.SetActive(CostLabel.Text != "");
    }

    string DescribeCost(NodeStep step)
    {
        if (step is NodeStepBlocker { HasCost: true } toll) return RewardUtility.GetDisplayResourceCosts(toll.GetCost(),
            member: handler.ParentMenu.NetMember, showPlayerResourceAmount: false, resourceCurrencyParentOverride: handler.CurrencyParent);
        return handler.AdventureProgress is { UnlimitedEnergy: false } run && step.EnergyCost > 0
            ? RewardUtility.BuildCostString("adventuretoken", step.EnergyCost, run.Energy, showPlayerOwnedAmount: false) : "";
    }

    /// <summary>Where a way forks, one chooses by whom one would meet.</summary>
    internal static string GetTitle(NodeStep step) =>
        step is NodeStepBattle { NameTextTag: null or "" } battle && AdventureNodeActivatedPanel.FindEnemy(battle) is { } enemy
            ? LocalizationCodesUtility.GetCharacterName(enemy.Id) : step.GetTitleTextCode();

    string FindColor(NodeStep step, State state) => (step, state) switch
    {
        (_, State.Normal or State.Complete) => "grey",
        (NodeStepBlocker blocker, _) when !blocker.CheckConditions(handler.AdventureProgress, handler.ParentMenu.NetMember!) => "red",
        (NodeStepBlocker, _) or (_, State.Preview) => "green",
        _ => "blue",
    };

    void ShowIcon(NodeStep step, int node)
    {
        Icon.StopCyclingRewards();
        if (NodeState is State.Preview or State.Active && AdventureNodeActivatedPanel.FindCharacter(step) is { Length: > 0 } who)
            Icon.SetIconAddress(AssetAddressUtility.HeroPortrait(who));
        else if (step is NodeStepReward reward && handler.GetRewardStepRewards(reward, node) is { Count: > 0 } rewards)
            Icon.QueueCyclingResourceChanges(rewards, handler.CurrencyParent);
        else if (step is NodeStepBlocker { DifficultyMinimum: >= 0 and var difficulty })
            Icon.SetIconAddress(AssetAddressUtility.AdventureDifficultyIcon(difficulty));
        else if (step is NodeStepBlocker { ProfessionRequired: [var profession, ..] })
            Icon.SetIconAddress(AssetAddressUtility.ProfessionIcon(profession));
        else if (step is NodeStepBlocker { HasCost: true } blocker)
            Icon.QueueCyclingResourceChanges([blocker.GetCost()], handler.CurrencyParent);
        else Icon.SetIconAddress(AssetAddressUtility.WorldMapStepIcon(step.GetName().ToLowerInvariant()));
    }

    void OnButtonPressed()
    {
        if (NodeState is State.Preview or State.Active) onPressed?.Invoke(NodeStepIndex, NodeState);
    }
}
