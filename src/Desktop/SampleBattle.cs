using Ostrevan.Client;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;
using Reltor;

namespace Ostrevan.Desktop;

/// <summary>The room of a battle that has no connection: the server's side of it runs here too.</summary>
sealed class SampleBattle : ClientRoom_InstanceDungeon, IClientInstanceDungeon, IClientInstanceWithRests
{
    const int SampleExperience = 900;

    readonly BattleHost host;
    readonly BattleGame game;

    SampleBattle(InstanceRoomStart start, BattleHost host, BattleGame game) : base(start)
    {
        this.host = host;
        this.game = game;
        host.OnDoing += action => BattleInstance.QueueAction(Copy(action));
    }

    /// <summary>In the playground nothing is won, and the battle tells how it has ended.</summary>
    public event Action<bool>? Ended;

    public bool IsOver => host.IsVictory != null;

    /// <param name="playground">Who fights, and where, if not the usual.</param>
    public static SampleBattle Begin(
        Client.Client client, BattleSetup setup, ServerContent content, PuzzleGamePlaygroundInitParams? playground = null)
    {
        var battle = DataManager<BattleData>.Get(setup.BattleId) ?? throw new FormatException($"There is no battle {setup.BattleId}.");
        if (playground is { EnvironmentId: >= 0 and var place })
        {
            battle = Copy(battle);
            battle.EnvironmentId = place;
        }
        var liveEvent = new LiveEventSchedule(content).FindByBattle(battle.Id);
        var host = new BattleHost(battle, battle.GetGearScore(difficulty: 0), content, setup.Seed, liveEvent) { AsksPlayer = true };
        var hero = playground?.CreatePlayer()
            ?? SampleHeroes.Create(setup.HeroId, setup.HeroLevel > 0 ? setup.HeroLevel : battle.PlayerFacingLevel);
        var game = host.Join(client.Member!.MemberId, client.Member.Name, hero, GameplayType.ActionPoints);
        return Open(client, host, game, content);
    }

    /// <summary>The same battle from where it stands, with other scripts.</summary>
    public SampleBattle GoOnIn(Client.Client client, ServerContent content)
    {
        var renewed = Renew(content);
        return Open(client, renewed, (BattleGame)renewed.Instance.GetPuzzleGameByMemberId(client.Member!.MemberId)!, content);
    }

    /// <summary>Throws what is wrong with the scripts that the battle needs.</summary>
    public void Check(ServerContent content) => Renew(content).Dispose();

    /// <summary>Its screen may stay a little longer.</summary>
    public void Close() => host.Dispose();

    BattleHost Renew(ServerContent content) =>
        new(Copy(new PuzzleInstanceAction_Reset(host.Instance)), host.Instance.LastPuzzleGameId, host.Notes, content) { AsksPlayer = true };

    static SampleBattle Open(Client.Client client, BattleHost host, BattleGame game, ServerContent content)
    {
        var member = client.Member!;
        // Lessons would lie over every picture of a battle.
        member.ApplyChangeSet(ChangeSet.Of(
            member.GetDate(),
            [.. Enumerable.Range(0, (int)Tutorials.Id.Count)
                .Select(lesson => new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, lesson))]));
        var state = Blob.Of(false, new PuzzleInstanceAction_Reset(host.Instance), 0f, false);
        state.SetOffset(0);
        return new SampleBattle(new InstanceRoomStart(client, 1, state, client.LuaManager!, content), host, game);
    }

    public override void Do_ActionExecute(PuzzleInstanceAction puzzleInstanceAction)
    {
        BattleInstance.QueueAction(puzzleInstanceAction);
        host.Follow(Copy(puzzleInstanceAction));
        host.Advance(game);
        GoOn();
    }

    SyncInfo<ValueTuple> IClientInstanceDungeon.Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar)
    {
        host.ChooseAltar(game, choosenAltar);
        GoOn();
        return Done<ValueTuple>();
    }

    SyncInfo<List<ResourceChange>> IClientInstanceWithRests.Do_UsePotions(LiveEventData.ConsumableType[] potionsUsed)
    {
        Client.Member!.ApplyChangeSet(ChangeSet.Of(
            Client.Member.GetDate(), [.. potionsUsed.Select(static potion => new ChangeIntRemove($"{potion}", -1))]));
        host.EndRest(game, [.. potionsUsed.Select(static potion => (int)potion)]);
        GoOn();
        return Done<List<ResourceChange>>();
    }

    public override SyncInfo<List<ResourceChange>>? Do_ConfirmPlayerReviveChoice(int playerReviveChoice)
    {
        if (playerReviveChoice == PLAYER_REVIVE_CODE_CONFIRM) host.Revive(game);
        else host.End(isVictory: false);
        GoOn();
        return Done<List<ResourceChange>>();
    }

    /// <summary>The next enemy steps up once the player's side has agreed to it.</summary>
    void GoOn()
    {
        if (game.QueuedEnemyCharacters.Count > 0) Do_ActionExecute(new BattleActionSetPlayerEnemy((BattleGame)OwnGame!));
        if (host.IsVictory is not { } isVictory || BattleInstance.GameRewards != null) return;
        if (Ended != null)
        {
            Ended(isVictory);
            return;
        }
        var rewards = ChangeSet.Of(Client.Member!.GetDate(), isVictory
            ? [new ChangeNavigate("%ActiveHero%", new ChangeExperienceAdd(SampleExperience)), new ChangeIntAdd("Coin", 120)] : []);
        Client.Member!.ApplyChangeSet(rewards, capResource: false);
        BattleInstance.RegisterGameRewards(new PuzzleGameRewards(rewards, null, null, null));
    }

    static BattleGameController? Shown => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu as BattleGameController;

    /// <summary>Whether a menu tells of a battle that goes on below it.</summary>
    public static bool IsUnder(string menu) =>
        menu is AssetAddressConstants.Menu_BattleCharacterSummary or AssetAddressConstants.Menu_BattleEnemyOverlay;

    /// <summary>Opens such a menu as soon as the player could.</summary>
    public static IEnumerator<Wait> OpenAsync(Template menu, string address)
    {
        yield return Wait.While(() => Shown is not { AllowInput: true });
        var battle = Shown!;
        var enemy = Shown!.EnemyCharacter;
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, address, menu.Prototype.GetComponent<VyrnMenu>() is EnemyBattleOverlayMenu
                ? new EnemyBattleOverlayMenu.InitData(battle, enemy.CharacterProgress!.Id, enemy)
                : new BattleGameCharacterSummaryMenu.InitData(battle.GameInstance, isPrologueBattle: false, battle));
    }

    /// <summary>Makes moves as a player would, as soon as the screen allows them.</summary>
    public static IEnumerator<Wait> PlayAsync(int moves)
    {
        yield return Wait.While(() => Shown is not { AllowInput: true });
        var battle = Shown!;
        var player = new AutoPlayer(battle.Game, seed: 1);
        for (var made = 0; made < moves && !battle.IsGameOver; made++)
        {
            yield return Wait.While(() => !battle.IsGameOver && (!battle.AllowInput || battle.HasPendingAction));
            if (!battle.IsGameOver && player.NextMove() is { } move) battle.DoNetworkedAction(move);
        }
    }

    static SyncInfo<T> Done<T>() where T : new() => new(0, "", canRoomChange: false, (_, _) => { }) { complete = true, result = new T() };

    public static T Copy<T>(T packable) where T : notnull
    {
        var packed = Blob.Of(packable);
        packed.SetOffset(0);
        return packed.UnpackObject<T>()!;
    }
}
