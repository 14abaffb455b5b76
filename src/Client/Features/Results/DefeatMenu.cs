namespace Ostrevan.Client;

/// <summary>Who has lost leaves when ready, and may first put on what would have helped.</summary>
public sealed class DefeatMenu : VyrnMenu
{
    public const string Address = "PuzzleGame/PF_Menu_GameResults_Defeat";

    readonly ImprovementOffer offer = new();
    readonly MissedSign missed = new();
    readonly Label cost = Kit.Text("", alignment: Anchor.MiddleCenter);
    Action? onLeave;

    public override bool ComesByItself => true;

    [Template(Address)]
    static SceneObject Build()
    {
        DefeatMenu menu = null!;
        var go = (VyrnButton)Kit.CallToAction("[CONTINUE]", () => menu.CloseMenu());
        var help = Kit.Button("[HELP]", () => menu.Explain());
        menu = new DefeatMenu
        {
            MenuReplaceType = ReplaceType.PopOver,
            _RelatedAdventurersGuides = [Tutorials.Id.Gear, Tutorials.Id.ElementalDamage],
        };
        return Kit.Menu(menu,
            ResultFrame.Build(menu.missed.Row, menu.offer.Build(go), menu.cost, Kit.Row(help, go)));
    }

    [Sample]
    static MenuData Sample() => new InitData(static () => { })
    {
        MissedSignId = "Vespers", Cost = "[DEFEAT_COST_ADVENTURE]",
    };

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        onLeave = data.OnLeave;
        cost.SetLocalizedText(data.Cost);
        missed.Tell(data.MissedSignId);
        offer.KeepsDress = data.KeepsDress;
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

    /// <summary>At the first defeat how one fights, later all that may have been missing.</summary>
    void Explain()
    {
        if (NetMember?.HasCompletedTutorial(Tutorials.Id.FirstLoss) == true) Send(MenuMessages.ShowAdventurersGuide);
        else Send(MenuMessages.ShowPagesOf, Tutorials.Id.CombinedBattle);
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
        public string Cost { get; init; } = "[DEFEAT_DESC]";
        public string? MissedSignId { get; init; }
        /// <inheritdoc cref="ImprovementOffer.KeepsDress"/>
        public bool KeepsDress { get; init; }
    }
}
