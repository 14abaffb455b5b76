namespace Ostrevan.Client;

/// <summary>The ground under the prologue: it plays the talk that the room has come to, and asks for the battles.</summary>
public sealed class PrologueMenu : VyrnMenu
{
    ConversationMenu? activeConversationMenu;

    public ChapterPartQuestData? ProloguePartQuestData { get; private set; }
    public int CurrentStepIndex { get; private set; }

    /// <summary>The last talk is over, and the server knows.</summary>
    public bool PrologueComplete { get; private set; }

    int[] Steps => ProloguePartQuestData!.Steps!;

    [Template(AssetAddressConstants.Menu_Prologue)]
    static SceneObject Build()
    {
        var menu = new PrologueMenu { RootCanvas = new Canvas(), MenuRoomRequest = (int)RoomType.Prologue };
        return new SceneObject("Prologue", new RectTransform().Stretch()) { menu, menu.RootCanvas };
    }

    public override void OnEnter()
    {
        if (PrologueComplete || Owner?.GetCurrentRoomController() is not PrologueRoomController { PrologueRoom: { } room }) return;
        CurrentStepIndex = room.NetRoomInfo.CurrentStepIndex;
        ProloguePartQuestData = DataManager<ChapterQuestData>.Get(GameVariables.Inst.Tutorial.PrologueQuestId)?.Parts?[0]
            ?? throw new InvalidOperationException("Could not get prologue quest data?");
        var step = Steps[CurrentStepIndex];
        // Who was beaten comes back to it. Nobody hears a menu that is still on its way.
        if (BattleData.IsInBattleIdRange(step))
            MecUtility.DoActionWhenFalse(this, () => InputBlocked, () => Send(MenuMessages.ProceedPrologue, step));
        else if (ConversationData.IsInIdRange(step)) Talk(step);
        else throw new InvalidOperationException("Unknown step id!");
        base.OnEnter();
    }

    public override void CloseMenu()
    {
        if (activeConversationMenu.Exists()) activeConversationMenu.CloseMenu();
        if (Owner is not { } owner) return;
        if (owner.CurrentMenu == this && !owner.Transitioning)
            owner.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: true);
        else owner.BeginRemoveMenu(this, waitForTransition: false);
    }

    void Talk(int conversation) =>
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_Converstaion, new ConversationMenu.InitData
        {
            Id = conversation, EnvironmentId = FindEnvironment(), OnEnd = (_, _) => GoOn(),
            OverrideHeroCharacterId = GameVariables.Inst.Tutorial.PrologueBattleHeroId,
            OverrideHeroSkinId = GameVariables.Inst.Tutorial.PrologueBattleHeroSkinId,
            OverrideHeroName = "[TUTORIAL_HERO_NAME]", EnableBackground = false, CanSkipConversation = false, Force2dConversations = true,
        }, menu => activeConversationMenu = (ConversationMenu)menu);

    void GoOn()
    {
        var next = CurrentStepIndex + 1;
        Send(MenuMessages.ProceedPrologue, next < Steps.Length ? Steps[next] : -1);
    }

    /// <summary>Talks stand where the next battle is fought, or else where the last one was.</summary>
    int FindEnvironment()
    {
        var next = EnvironmentOf(Steps.Skip(CurrentStepIndex + 1));
        return next >= 0 ? next : EnvironmentOf(Steps.Take(CurrentStepIndex).Reverse());
    }

    /// <summary>-1 without a battle.</summary>
    static int EnvironmentOf(IEnumerable<int> steps) =>
        steps.Where(BattleData.IsInBattleIdRange).Select(id => DataManager<BattleData>.Get(id)!.EnvironmentId).FirstOrDefault(-1);

    /// <summary>After a failed request the talk stays, and its end can be pressed again.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.Is(Requests.ProceedPrologue)) return;
        PrologueComplete = CurrentStepIndex + 1 >= Steps.Length;
        if (activeConversationMenu is { Owner: { } owner } talk && talk.Exists()) owner.BeginRemoveMenu(talk, waitForTransition: false);
        activeConversationMenu = null;
    }
}
