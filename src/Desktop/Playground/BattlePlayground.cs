using Ostrevan.Client;
using Ostrevan.Client.Tools;
using Ostrevan.Playground;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;
using static Ostrevan.Client.PuzzleGamePlaygroundInitParams;

namespace Ostrevan.Desktop;

/// <summary>A battle to try things out in, without a server. Whoever saves a script or a table meanwhile sees it at once: the battle goes
/// on with it from where it stands, or tells what is wrong and goes on as it was.</summary>
sealed class BattlePlayground
{
    readonly BattleSetup setup;
    readonly ScriptWatch watch;
    ServerContent content;
    SampleBattle? battle;

    BattlePlayground(BattleSetup setup)
    {
        (this.setup, content) = (setup, ServerContent.Find());
        content.LoadTables();
        watch = new ScriptWatch(content.Folder);
        (Inst.HeroId, Inst.BattleId) = (setup.HeroId, setup.BattleId);
        if (setup.HeroLevel > 0) Inst.HeroLevel = setup.HeroLevel;
    }

    public static void Register(Engine engine, BattleSetup setup)
    {
        var playground = new Lazy<BattlePlayground>(() => new BattlePlayground(setup));
        engine.Scenes.Register(new SceneFile(SetupScene, () => playground.Value.ShowSetup()));
        engine.Scenes.Register(new SceneFile(GameScene, () => playground.Value.Play()));
    }

    IEnumerable<SceneObject> ShowSetup()
    {
        battle?.Close();
        battle = null;
        Engine.Current.Assets.Load<Template>(SetupScene, template => Game.OpenWithSample(template!, SetupScene));
        return [];
    }

    /// <summary>What cannot be played waits until it has been mended.</summary>
    IEnumerable<SceneObject> Play()
    {
        GameManager.IsInPlayground = true;
        if (battle != null || IsSound(() => ContentCheck.Run(content.Folder))) IsSound(Begin);
        return [new SceneObject("Watch") { new Watcher(this) }];
    }

    /// <summary>Or goes on with what has been changed.</summary>
    void Begin()
    {
        CheatsMenu.WaitForKey();
        var client = ScreenPreview.CreateClient(SampleAccounts.CreateMember(content), new LuaManager());
        client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.IsDeveloper)));
        var last = battle;
        battle = last is { IsOver: false } ? last.GoOnIn(client, content) : SampleBattle.Begin(client, setup, content, Inst);
        last?.Close();
        battle.Ended += isVictory => ResultMessage.BeginShowResultMessage(isVictory, result =>
            LoadScene.LoadSceneByName(result == MessageDialog.Result.Back ? SetupScene : GameScene, SceneLoadMode.Replace));
        ScreenPreview.OpenRoom(AssetAddressConstants.MenuController_BattlePuzzleGame, battle);
    }

    void TakeChanges()
    {
        if (!watch.TakeChange()) return;
        var changed = ServerContent.Find();
        var isSound = IsSound(() =>
        {
            ContentCheck.Run(changed.Folder);
            changed.LoadTables();
            battle?.Check(changed);
        });
        if (!isSound) return;
        content = changed;
        Debug.Log("The battle goes on with what has changed.");
        LoadScene.LoadSceneByName(GameScene, SceneLoadMode.Replace);
    }

    /// <summary>Tells what is wrong for as long as it is.</summary>
    static bool IsSound(Action check)
    {
        var errors = ErrorLine.Show();
        errors.Clear();
        var known = errors.Count;
        try
        {
            check();
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // What a script itself has to say stands innermost.
            Debug.LogException(exception is ContentException ? exception : exception.GetBaseException());
        }
        if (errors.Count == known) return true;
        errors.StayUntilCleared();
        return false;
    }

    sealed class Watcher(BattlePlayground playground) : Component
    {
        const double Interval = 0.3;

        double next;

        protected override void OnUpdate()
        {
            if (Engine.Clock.RealTime < next) return;
            next = Engine.Clock.RealTime + Interval;
            playground.TakeChanges();
        }
    }
}
