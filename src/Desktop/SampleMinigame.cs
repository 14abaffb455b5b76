using Ostrevan.Client;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Reltor;

namespace Ostrevan.Desktop;

/// <summary>The room of a minigame that has no connection: the server's side of it runs here too.</summary>
sealed class SampleMinigame : ClientRoom_MinigameInstance
{
    readonly MinigameHost host;

    SampleMinigame(InstanceRoomStart start, MinigameHost host) : base(start) => this.host = host;

    public static SampleMinigame Begin(Client.Client client, ServerContent content)
    {
        var host = new MinigameHost(DataManager<MinigameData>.Inst!.AllData![0], content, client.Member!.MemberId, client.Member.Name);
        var state = Blob.Of(false, new PuzzleInstanceAction_Reset(host.Instance), false);
        state.SetOffset(0);
        return new SampleMinigame(new InstanceRoomStart(client, 1, state, client.LuaManager!, content), host);
    }

    public override void Do_ActionExecute(PuzzleInstanceAction puzzleInstanceAction)
    {
        MinigameInstance.QueueAction(puzzleInstanceAction);
        host.Follow(SampleBattle.Copy(puzzleInstanceAction));
        if (host.IsVictory is not { } isVictory || MinigameInstance.GameRewards != null) return;
        MinigameInstance.RegisterGameRewards(new PuzzleGameRewards(new ChangeSet(Client.Member!.GetDate()), null, null, null));
        MinigameInstance.QueueAction(new PuzzleInstanceAction_GameResult(isVictory, MinigameInstance));
    }
}
