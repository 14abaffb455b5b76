using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of a tourney, and leads into its battles.</summary>
public sealed class PvPTourneyRoomController : PvPRoomController
{
    public new ClientRoom_PvPTourney? PvPRoom => base.PvPRoom as ClientRoom_PvPTourney;
    public override int RoomType => (int)Ostrevan.RoomType.PvPTourney;
    public override ElementType RequiredElement => Tourney.TourneyElement;

    /// <summary>The menus of a tourney ask for its room by it.</summary>
    public string TourneyRoomContext => Tourney.Type.ToString();

    PvPTourneyData Tourney => PvPRoom!.NetTourneyRoomInfo.TourneyData!;

    static readonly RequestTable<ClientRoom_PvPTourney> events = new()
    {
        DuelEvents,
        { StartDuel, (call, opponent) => Start(call, room => room.Do_PvPTourneyBattleInstanceStart(opponent)), Mistaken },
        {
            StartRematch,
            (call, member) => Start(call, room => room.Do_PvPTourneyBattleRematchInstanceStart(member), closesHistory: true), Mistaken
        },
        { ChooseOpponent, (room, opponent) => room.Do_ChooseOpponent(opponent), WrongData.ShownForTourney },
        { GetRematchOpponent, (room, member) => room.Get_OpponentDataForRematch(member), WrongData.ShownForTourney },
        { CollectTourneyRewards, room => room.Do_CollectTourneyTierRewards() },
        { ShowTourneyHistory, call => Open(call, AssetAddressConstants.Menu_TourneyHistory, null) },
        {
            ShowRewardsOfTourney, call => Open(call, AssetAddressConstants.Menu_TourneyRewards,
                new TourneyRewardsMenu.InitData(ControllerOf(call).PvPRoom!.NetTourneyRoomInfo))
        },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static PvPTourneyRoomController ControllerOf(ControllerEvent call) => (PvPTourneyRoomController)call.Controller;

    /// <summary>In a party nothing is looked at.</summary>
    static bool Mistaken(ControllerEvent call)
    {
        if (call.Controller.NetClient?.InParty != true) return WrongData.ShownForTourney(call);
        Start(call, _ => throw new InvalidOperationException("A party fights together."));
        return true;
    }

    static void Start(ControllerEvent call, Func<ClientRoom_PvPTourney, SyncInfo> request, bool closesHistory = false)
    {
        var controller = ControllerOf(call);
        controller.BeginDuel(call.Menu, () => request(controller.PvPRoom!), "PvPTourney",
            LocalizationCodesUtility.TourneyName(controller.Tourney.Type), closesHistory);
    }

    static void Open(ControllerEvent call, string address, VyrnMenu.MenuData? data) => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, address, data, roomContext: ControllerOf(call).TourneyRoomContext);

    protected override void ShowHowToPlay()
    {
        var progress = NetMember!.GetTourneyProgress(Tourney.TourneyId)
            ?? throw new InvalidOperationException($"Tourney progress for {Tourney.Type} Tourney Id {Tourney.TourneyId} does not exist!");
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_VersusTourneyHowToPlay, new HowToMenu.InitData(Tutorials.Id.Invalid,
                iconAddresses: ["", AssetAddressUtility.PvPTourneyIcon(Tourney.Type), AssetAddressUtility.PvPLeagueIcon(progress.League)],
                colorScheme: Tourney.ColorScheme));
    }
}
