namespace Ostrevan.Client;

/// <summary>Who has lost leaves when ready, and may first put on what would have helped.</summary>
public sealed class DefeatMenu : VyrnMenu
{
    public const string Address = "PuzzleGame/PF_Menu_GameResults_Defeat";

    readonly ImprovementOffer offer = new();
    Action? onLeave;

    [Template(Address)]
    static SceneObject Build()
    {
        DefeatMenu menu = null!;
        var go = (VyrnButton)Kit.CallToAction("[CONTINUE]", () => menu.CloseMenu());
        menu = new DefeatMenu { MenuReplaceType = ReplaceType.PopOver, InitialSelection = go.Rectangle };
        menu.offer.Changed = isWanted => go.SetCallToAction(!isWanted);
        return Kit.Menu(menu,
            ResultFrame.Build(Kit.Text("[DEFEAT_DESC]", alignment: Anchor.MiddleCenter), menu.offer.Build(), Kit.Row(go)));
    }

    [Sample]
    static MenuData Sample() => new InitData(static () => { });

    public override void LoadData(MenuData? menuData)
    {
        onLeave = menuData!.As<InitData>().OnLeave;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        offer.Show(this);
        base.OnEnter();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    /// <summary>Once: the way on closes it.</summary>
    public override void CloseMenu()
    {
        if (InputBlocked) return;
        onLeave?.Invoke();
        onLeave = null;
    }

    public sealed class InitData(Action onLeave) : MenuData
    {
        public Action OnLeave { get; } = onLeave;
    }
}
