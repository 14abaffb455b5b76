using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Fights in a party's battle by what the screen would ask for.</summary>
sealed class PartyPlayer
{
    readonly AutoPlayer player;
    readonly BattleGame game;

    /// <summary>The battle has loaded.</summary>
    public PartyPlayer(Client client)
    {
        (Client, Room) = (client, (ClientRoom_Instance)client.PrimaryRoom!);
        Instance.PopAllActions();
        game = (BattleGame)Instance.GetPuzzleGameByMemberId(client.Member!.MemberId)!;
        player = new AutoPlayer(game, seed: 7);
        Room.Do_SendGameStartEvent(1, "{}");
    }

    public Client Client { get; }
    public ClientRoom_Instance Room { get; }
    public BattleInstance Instance => Room.BattleInstance;
    public bool IsFighting => Client.PrimaryRoom == Room && !Room.AlreadyComplete && !Instance.Complete;

    /// <summary>Does one thing, if there is one to do.</summary>
    /// <param name="mayEnd">Else the last enemy is left alone.</param>
    public void GoOn(bool mayEnd = true)
    {
        Instance.PopAllActions();
        if (Instance.Complete) return;
        var hero = game.PlayerCharacter;
        if (game.AvaliableAltars is [var altar, ..])
        {
            if (Client.GetSyncListCount() == 0) ((IClientInstanceDungeon)Room).Do_SelectDungeonAltarPower(altar);
        }
        else if (!hero.IsDead)
        {
            // Nobody moves without an enemy; nobody who can heal falls; and the last enemy is too much for beginners.
            if (game.EnemyCharacter.IsDead) return;
            var isLast = Instance.GetNumEnemiesRemaining() == 1;
            if (isLast && mayEnd) Strike();
            if (game.EnemyCharacter.IsDead) return;
            PuzzleInstanceAction? move = isLast || hero.LifePoints.Current < hero.LifePoints.TotalMax * 3 / 4
                ? new BattleCheatHeal(hero.CharacterId, hero.LifePoints.TotalMax, hero.CharacterId, BattleActionHeal.HealType.Life, game)
                : player.NextMove();
            if (move != null) Room.Do_ActionExecute(move);
        }
        else if (Utc.GetDateMs() >= game.DeathDateMs + game.RespawnTimeMs)
            Room.Do_ActionExecute(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, game));
        Instance.PopAllActions();
    }

    /// <summary>Developers need not wait, not even for what others have done meanwhile.</summary>
    public void Strike()
    {
        if (!game.EnemyCharacter.IsDead && !game.PlayerCharacter.IsDead)
            Room.Do_ActionExecute(new BattleCheatKill(game.EnemyCharacter.CharacterId, game.PlayerCharacter.CharacterId, game));
        Instance.PopAllActions();
    }
}
