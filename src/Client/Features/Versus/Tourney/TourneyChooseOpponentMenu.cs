namespace Ostrevan.Client;

/// <summary>Whom to fight next. Who is chosen stays; the others step back.</summary>
public sealed class TourneyChooseOpponentMenu : VyrnMenu
{
    const float Width = 1120, FadeRate = 0.25f;

    readonly Label title = Kit.Heading("");

    public required TourneyChooseOpponentEntry[] Entries { get; init; }

    TaskHandle[] stepsBack = [];

    /// <summary>-1 before a choice.</summary>
    public int SelectedOpponentIndex { get; private set; } = -1;

    [Template(AssetAddressConstants.Menu_TourneyChooseOpponent)]
    static SceneObject Build()
    {
        TourneyChooseOpponentMenu menu = null!;
        menu = new TourneyChooseOpponentMenu
        {
            MenuRoomRequest = (int)RoomType.PvPTourney,
            Entries = [.. Enumerable.Range(0, GameVariables.Inst.PvP.TourneyOpponentChoices).Select(index =>
                TourneyChooseOpponentEntry.Create(() => menu.Choose(index)))],
        };
        return Kit.Popup(menu.title, menu, Width, Kit.Row(16, [.. menu.Entries.Select(entry => entry.Object.Growing())]));
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new InitData(Tools.SampleDuels.DescribeTourney(member));

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        title.SetLocalizedText(
            "[VERSUS_TOURNEY_CHOOSE_OPPONENT_HEADER]", LocalizationCodesUtility.TourneyName(data.TourneyData.Type).Localize());
        foreach (var (i, entry) in Entries.Index())
        {
            entry.Object.SetActive(i < data.Opponents.Length);
            if (i < data.Opponents.Length) entry.SetData(NetMember!, data.Opponents[i], data.TourneyData.Type);
        }
        // From then on nobody there can be fought.
        MecUtility.DoActionAtNextDate(this, running: default, [data.TourneyData.EndDate], NetMember!.GetDate(), CloseMenu);
        base.LoadData(menuData);
    }

    public void Choose(int index)
    {
        if (InputBlocked || SelectedOpponentIndex >= 0) return;
        SelectedOpponentIndex = index;
        stepsBack = [.. Entries.Where((_, other) => other != index).Select(entry => entry.Group.BeginFadeOutByRate(FadeRate))];
        Ask((ClientRoom_PvPTourney room) => room.Do_ChooseOpponent(index), GoOn, Restore);
    }

    void GoOn((Opponent Opponent, int Index) chosen)
    {
        if (this.Exists()) DoWithBusyRef(Engine.Tasks.Start(GoOnAsync(chosen), under: Object));
    }

    /// <summary>The next menu comes when the others have stepped back. This one goes when the next one is there.</summary>
    IEnumerator<Wait> GoOnAsync((Opponent Opponent, int Index) chosen)
    {
        foreach (var step in stepsBack) yield return Wait.For(step);
        MecUtility.DoActionWhenDone(this, MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VersusTourneyPlayer,
            new VersusPlayerMenu.InitData(chosen.Opponent, chosen.Index), roomContext: RoomContext), CloseMenu);
    }

    void Restore()
    {
        SelectedOpponentIndex = -1;
        foreach (var entry in Entries) entry.Group.SetAlpha(1);
    }

    public sealed class InitData(TourneyRoomInfo room) : MenuData
    {
        public Opponent[] Opponents { get; } = room.PossibleOpponents;
        public PvPTourneyData TourneyData { get; } = room.TourneyData!;
    }
}
