using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Fights in a party's battle by what the screen would ask for.</summary>
sealed class PartyPlayer(Client client, uint seed)
{
    AutoPlayer? player;
    BattleGame? game;

    public Client Client => client;
    public ClientRoom_Instance Room => (ClientRoom_Instance)client.PrimaryRoom!;
    public BattleInstance Instance => Room.BattleInstance;
    public bool IsInBattle => client.PrimaryRoom is ClientRoom_Instance;

    /// <summary>The battle has loaded.</summary>
    public void Arrive()
    {
        Instance.PopAllActions();
        game = (BattleGame)Instance.GetPuzzleGameByMemberId(client.Member!.MemberId)!;
        player = new AutoPlayer(game, seed);
        Room.Do_SendGameStartEvent(1, "{}");
    }

    /// <summary>Does one thing, if there is one to do.</summary>
    public void GoOn()
    {
        Instance.PopAllActions();
        if (Instance.Complete) return;
        var hero = game!.PlayerCharacter;
        if (game.AvaliableAltars is [var altar, ..])
        {
            if (client.GetSyncListCount() == 0) ((IClientInstanceDungeon)Room).Do_SelectDungeonAltarPower(altar);
        }
        else if (hero.IsDead)
        {
            var rest = GameVariables.Inst.BattleGameRespawnTimePerDeathMs * game.DeathCount;
            if (Utc.GetDateMs() >= game.DeathDateMs + rest)
                Room.Do_ActionExecute(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, game));
        }
        else if (player!.NextMove() is { } move) Room.Do_ActionExecute(move);
        Instance.PopAllActions();
    }
}
