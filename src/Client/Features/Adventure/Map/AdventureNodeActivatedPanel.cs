using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Tells of the chosen step and offers to take it.</summary>
public sealed partial class AdventureNodeActivatedPanel : VyrnBehaviour
{
    IAdventureNodeHandler handler = null!;
    /// <summary>Whose goods the player has just seen.</summary>
    int seenMerchant = -1;

    public required Label TitleText { get; init; }
    public required Label DescText { get; init; }
    public required TWButton ActionButton1 { get; init; }
    public required TWButton ActionButton2 { get; init; }
    public required TWImage PortraitImage { get; init; }
    /// <summary>The place where the step is taken.</summary>
    public required TWImage BackgroundImage { get; init; }
    public required GearScoreRow Scores { get; init; }
    public required Label EnergyCostText { get; init; }
    /// <summary>When the hero can fight again.</summary>
    public required Label RestText { get; init; }
    public required AdventureNodeRequirementIcon[] RequirementIcons { get; init; }
    public required FindRow Finds { get; init; }
    public required SceneObject PreviewIcon { get; init; }
    /// <summary>Something bars the way.</summary>
    public required SceneObject LockedIcon { get; init; }

    /// <summary>None while nothing is chosen.</summary>
    public AdventureNodeUI? Node { get; private set; }
    public int SelectedNodeIndex { get; private set; } = -1;
    /// <summary>The player is not there yet.</summary>
    public bool IsStepPreview { get; private set; }

    NodeStep Step => Node!.SelectedNode.StepData![SelectedNodeIndex];

    public void Initialize(IAdventureNodeHandler parentHandler) => handler = parentHandler;

    public void Show(AdventureNodeUI node, int stepIndex, bool previewStep)
    {
        Node = node;
        SelectedNodeIndex = stepIndex;
        IsStepPreview = previewStep;
        Object.SetActive(true);
        handler.ShowForkNote();
        var step = Step;
        var offer = Describe(Step);
        if (FindHindrance(step) is var (reason, until)) offer = offer with { Description = reason, CanAct = false };
        else until = "";
        TellRest(until);
        TitleText.SetLocalizedText(offer.Title ?? node.SelectedNode.Name ?? step.GetTitleTextCode());
        DescText.SetLocalizedText(offer.Description ?? step.GetDesciptionTextCode(), offer.Argument);
        ShowPlace(node.SelectedNode.FindEnvironment(stepIndex));
        ShowCharacter(FindCharacter(step), isEnemy: step is NodeStepBattle);
        ShowAction(offer);
        SetButton(ActionButton2, offer.Alternative, CanAccess);
        PreviewIcon.SetActive(previewStep);
        LockedIcon.SetActive(step is NodeStepBlocker);
        ShowScores(step);
        ShowRequirements(step as NodeStepBlocker);
        Finds.SetData(handler.GetFinds(node.SelectedNode, stepIndex), handler.CurrencyParent);
        var cost = handler.AdventureProgress is { UnlimitedEnergy: false } ? step.EnergyCost : 0;
        EnergyCostText.Object.SetActive(cost > 0);
        EnergyCostText.SetLocalizedText("[COST:_N]", RewardUtility.BuildCostString(
            "adventuretoken", cost, handler.AdventureProgress?.Energy ?? 0, showPlayerOwnedAmount: false));
        if (seenMerchant != node.SelectedNode.Id) seenMerchant = -1;
        var hasGoods = step is NodeStepMerchant && seenMerchant < 0;
        LeadTo(ActionButton1.Object.ActiveSelf && !hasGoods ? ActionButton1 : ActionButton2);
    }

    public void ShowToll()
    {
        if (Node != null && Step is NodeStepBlocker toll) ShowAction(Describe(toll));
    }

    void ShowAction(Offer offer) => SetButton(ActionButton1, offer.Action, CanAccess && offer.CanAct);

    bool CanAccess => handler.ActiveAdventureData!.HeroCanAccess(handler.ParentMenu.NetMember!.GetActiveHero()!);

    void ShowPlace(int environment)
    {
        var picture = AssetAddressUtility.EnvironmentRenders(Math.Max(environment, 0));
        BackgroundImage.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(picture) ? picture : "");
    }

    void ShowCharacter(string who, bool isEnemy)
    {
        PortraitImage.Object.SetActive(who != "");
        if (who != "") PortraitImage.SetImageAddress(
            isEnemy ? AssetAddressUtility.EnemyPortrait(who) : AssetAddressUtility.ConversationPortrait(who));
    }

    /// <summary>What keeps the hero from fighting today, and the text that tells how long.</summary>
    (string Reason, string Until)? FindHindrance(NodeStep step)
    {
        if (step is not NodeStepBattle || handler.AdventureProgress is not { } run) return null;
        if (run is AdventureEventProgressResource { RemainingLife: 0 } fallen && fallen.IsOf(handler.ParentMenu.NetMember!.GetActiveHero()))
            return (run.HasEnergyFor(step) ? "[ADVENTURE_HERO_DOWN]" : "[ADVENTURE_DOWN_AND_SPENT]", "[ADVENTURE_UP_IN_N]");
        return run.HasEnergyFor(step) ? null : ("[ADVENTURE_OUT_OF_ENERGY]", "[ADVENTURE_STRENGTH_IN_N]");
    }

    void TellRest(string text)
    {
        var morning = text == "" ? null : (handler.AdventureProgress as AdventureEventProgressResource)?.FindNextMorning();
        RestText.Object.SetActive(morning != null);
        if (morning is { } date)
            MecUtility.BeginUpdateCountdownLabel(RestText, date, handler.ParentMenu.NetMember!.GetDateOffset(), null, text);
    }

    void LeadTo(TWButton next)
    {
        foreach (var button in (TWButton[])[ActionButton1, ActionButton2]) button.Button!.SetCallToAction(button == next);
        var help = IsStepPreview || next.IsInteractable() ? null : handler.Help;
        BeginAt(help ?? (RectTransform)next.Transform);
    }

    /// <summary>A gamepad's pointer waits until the button stands where this step's texts leave it.</summary>
    void BeginAt(RectTransform button)
    {
        var menu = handler.ParentMenu;
        menu.InitialSelection = button;
        if (Engine.Navigator.IsInUse) Engine.Events.Selected = button.Object;
        if (Engine.VirtualMouse.IsEnabled) MecUtility.DoActionAfterDelay(this, 0, () =>
        {
            if (menu.IsOwnersActiveMenu()) ControllerManager.Inst?.LeadPointerTo(button);
        });
    }

    public void Hide()
    {
        Node = null;
        Object.SetActive(false);
        handler.ShowForkNote();
    }

    public void OnButtonDoNodeAction() =>
        handler.DoSelectedNodeAction(Node!.SelectedNode, SelectedNodeIndex, IsStepPreview, alternateFunction: false);
    public void OnButtonDoNodeAlternateAction()
    {
        if (Step is NodeStepMerchant) seenMerchant = Node!.SelectedNode.Id;
        handler.DoSelectedNodeAction(Node!.SelectedNode, SelectedNodeIndex, IsStepPreview, alternateFunction: true);
        // Whoever has seen the goods goes on.
        if (ActionButton1.Object.ActiveSelf) LeadTo(ActionButton1);
    }

    /// <summary>What cannot be done has no text.</summary>
    readonly record struct Offer(string Action, string Alternative = "")
    {
        public bool CanAct { get; init; } = true;
        public string? Title { get; init; }
        public string? Description { get; init; }
        public string Argument { get; init; } = "";
    }

    Offer Describe(NodeStep step) => step switch
    {
        NodeStepBattle => new Offer("[PREPARE_HEADER]"),
        NodeStepBlocker blocker => Describe(blocker),
        NodeStepConversation { CharacterFileBase: { Length: > 0 } who } => new Offer("[TALK_HEADER]")
        {
            Title = NameOf(who), Description = "[ADVENTURE_STEP_CONVERSATION_CHARACTER_DESC]", Argument = NameOf(who).Localize(),
        },
        NodeStepConversation => new Offer("[TALK_HEADER]") { Description = "[ADVENTURE_STEP_CONVERSATION_GENERIC_DESC]" },
        NodeStepMerchant merchant => new Offer(
            IsStepPreview || !merchant.AllowSkip ? "" : "[SKIP_HEADER]", IsStepPreview ? "[PREVIEW_HEADER]" : "[VIEW_HEADER]"),
        NodeStepPortal => new Offer("[TRAVEL_HEADER]"),
        NodeStepReward => new Offer("[COLLECT_HEADER]"),
        _ => throw new InvalidOperationException($"Unhandled Node Step: {step.GetType()}"),
    };

    /// <summary>Who lacks what the adventure does not bring is led to where there is more.</summary>
    Offer Describe(NodeStepBlocker blocker)
    {
        var member = handler.ParentMenu.NetMember!;
        var canAct = !IsStepPreview && blocker.CheckConditions(handler.AdventureProgress, member);
        if (blocker.GetCost() is not { } cost) return new Offer("[UNLOCK_HEADER]") { CanAct = canAct };
        return new Offer(RewardUtility.GetDisplayResourceCosts(
            cost, iconFirst: true, iconScale: 1.2f, member: member,
            resourceCurrencyParentOverride: handler.CurrencyParent)) { CanAct = canAct && handler.ParentMenu.CanPayOrFindMore([cost]) };
    }

    static string NameOf(string character) => $"[{character.ToUpperInvariant()}_NAME]";

    /// <summary>Who waits there.</summary>
    internal static string FindCharacter(NodeStep step) => step switch
    {
        NodeStepBattle battle => FindEnemy(battle)?.GetFileBase(),
        NodeStepConversation talk => talk.CharacterFileBase,
        NodeStepMerchant merchant => merchant.CharacterPortraitFilebase ?? NodeStepMerchant.DefaultCharacterPortrait,
        _ => null,
    } ?? "";

    /// <summary>Whom the screen before the fight shows first, too.</summary>
    internal static CharacterData? FindEnemy(NodeStepBattle battle) =>
        battle.GetBattleData()?.GetAllEnemyIds() is [.., var last] ? DataManager<CharacterData>.Get(last) : null;

    static void SetButton(TWButton button, string text, bool canPress)
    {
        button.Object.SetActive(text != "");
        button.SetText(text);
        button.SetInteratable(canPress);
    }

    void ShowScores(NodeStep step)
    {
        Scores.Object.SetActive(TellEnemies(handler, step, Scores.EnemyGearScore));
        Scores.HeroGearScoreText.SetLocalizedText(handler.ParentMenu.NetMember!.GetActiveHero()!.GetGearScore());
    }

    /// <summary>False where nobody fights, and before a run.</summary>
    internal static bool TellEnemies(IAdventureNodeHandler handler, NodeStep step, EnemyGearScoreDisplay score)
    {
        if (step is not NodeStepBattle battle || handler.AdventureProgress is not { } run) return false;
        var rules = battle.GetRules();
        var hero = handler.ParentMenu.NetMember!.GetActiveHero()!;
        score.SetEnemyGearScore(
            MeasuredScores.OfStop(rules, handler.Container.GetBattleDifficultyData(run), hero.Level), hero.GetGearScore());
        return true;
    }

    void ShowRequirements(NodeStepBlocker? blocker)
    {
        List<AdventureNodeRequirementIcon.InitData> required = [];
        if (blocker?.DifficultyMinimum >= 0)
            required.Add(new(AssetAddressUtility.AdventureDifficultyIcon(blocker.DifficultyMinimum),
                LocalizationCodesUtility.AdventureDifficulty(blocker.DifficultyMinimum), "[REQUIRED_DIFFICULTY]"));
        foreach (var profession in blocker?.ProfessionRequired ?? [])
            required.Add(new(AssetAddressUtility.ProfessionIcon(profession),
                LocalizationCodesUtility.GetProfessionName(profession), "[REQUIRED_CLASS]"));
        foreach (var (index, icon) in RequirementIcons.Index())
        {
            icon.Object.SetActive(index < required.Count);
            if (index < required.Count) icon.SetData(required[index]);
        }
    }
}
