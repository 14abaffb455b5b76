using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>The other side of a battle: it starts from the packed battle and makes the same actions, as they arrive in
/// their packed form.</summary>
sealed class MirroredBattle : IDisposable
{
    readonly BattleHost host;
    readonly ITextAssets scripts;
    readonly List<Blob> sent = [];
    LuaManager luaManager = null!;

    public MirroredBattle(BattleHost host, ITextAssets scripts)
    {
        this.host = host;
        this.scripts = scripts;
        host.OnDoing += action => sent.Add(Packed(action));
        JoinAgain();
    }

    public BattleInstance Instance { get; private set; } = null!;

    public void JoinAgain()
    {
        if (Instance != null) Dispose();
        luaManager = new LuaManager();
        Instance = new BattleInstance(
            null, null, luaManager, scripts, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0);
        Do(Packed(new PuzzleInstanceAction_Reset(host.Instance)));
    }

    public void Follow()
    {
        foreach (var action in sent) Do(action);
        sent.Clear();
    }

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    static Blob Packed(PuzzleInstanceAction action)
    {
        var blob = new Blob();
        blob.Pack(action);
        blob.SetOffset(0);
        return blob;
    }

    void Do(Blob action)
    {
        Instance.QueueAction(action.UnpackObject<PuzzleInstanceAction>());
        Instance.PopAllActions();
    }
}
