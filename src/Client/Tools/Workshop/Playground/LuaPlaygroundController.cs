using System.Diagnostics;
using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Tells how fast a spell's script loads, as often as wanted at once. Each load reads the script as it was saved last.</summary>
public sealed partial class LuaPlaygroundController : VyrnMenu
{
    /// <summary>Seconds. A script that does not load must not keep the others waiting.</summary>
    const double Patience = 5;

    readonly List<SpellDataProgress> activeSpells = [];
    readonly List<double> cycleDurations = [];
    Dictionary<string, string> triedScripts = [];
    TaskHandle run;
    int pending, cycleCounter;

    /// <summary>Screens that are only built, and never opened, need no machine.</summary>
    LuaManager Lua => field ??= new LuaManager();

    /// <summary>What spells may require, in place of the game's own scripts of the same names. Without it the folder is read.</summary>
    public SOLuaScriptsData? LuaScriptsData { get; set; }
    public required Dropdown Spells { get; init; }
    public required CanvasGroup ContentCanvasGroup { get; init; }
    public required Number MaxFrameAmount { get; init; }
    public required Number Amount { get; init; }
    public required Number Repeat { get; init; }

    /// <summary>In tenths of a second.</summary>
    public required Number RepeatDelay { get; init; }
    public required Label ActiveCount { get; init; }
    public required Label Times { get; init; }

    public int Count => activeSpells.Count;
    public bool IsRunning => run.IsRunning;

    readonly SpellData[] spells =
        [.. (DataManager<SpellData>.Inst?.AllData ?? []).Where(spell => !string.IsNullOrEmpty(spell.LuaFileBaseAddress))];

    public override void LoadData(MenuData? menuData)
    {
        ErrorLine.Show();
        var watch = Stopwatch.StartNew();
        Lua.GetVM(0).Callback_DebugMessage += static (source, text) => Debug.Log($"[LUA.{source}] {text}");
        Debug.Log(string.Create(CultureInfo.InvariantCulture, $"Initialise Lua Manager Duration: {watch.Elapsed.TotalSeconds:0.####}"));
        Spells.SetOptions(spells.Select(spell => spell.Name.Localize()));
        RefreshLuaCount();
        base.LoadData(menuData);
    }

    public override void CloseMenu() => Playground.LoadScene.GoToPlaygroundMenu();

    /// <summary>In place of those that are loaded.</summary>
    public void OnSetButtonClicked() => Start(clearPerCycle: true);
    public void OnAddButtonClicked() => Start(clearPerCycle: false);

    public void OnRemoveButtonClicked() => run = Engine.Tasks.StartSingle(RemoveSpellsAsync(), run, SingleRule.Keep, under: Object);

    public void OnDebugButtonClicked()
    {
        foreach (var spell in activeSpells)
            LuaManager.CallLuaFunction(Lua.GetVM(0), spell.LuaObject, "DoDebug", spell.LuaObject);
    }

    void Start(bool clearPerCycle)
    {
        TakeScripts();
        run = Engine.Tasks.StartSingle(AddSpellsAsync(clearPerCycle), run, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> AddSpellsAsync(bool clearPerCycle)
    {
        var amount = Amount.Value;
        var cycles = Repeat.Value;
        var cap = MaxFrameAmount.Value;
        var id = ++cycleCounter;
        ContentCanvasGroup.Interactable = false;
        ErrorLine.Show().Clear();
        cycleDurations.Clear();
        Times.Text = $"{cycles} to come";
        for (var cycle = 1; cycle <= cycles; cycle++)
        {
            if (clearPerCycle) RemoveActiveSpells(activeSpells.Count);
            // The engine's clock stands still within a frame.
            var start = Engine.Clock.RealTime;
            var watch = Stopwatch.StartNew();
            Debug.Log($"[Cycle {id}: #{cycle} of #{cycles}] Adding x{amount}");
            for (var i = 1; i <= amount; i++)
            {
                AddSpell();
                if (cap <= 0 || i % cap != 0) continue;
                RefreshLuaCount();
                yield return Wait.NextFrame;
            }
            yield return Wait.While(() => pending > 0 && Engine.Clock.RealTime - start < Patience);
            cycleDurations.Add(watch.Elapsed.TotalSeconds);
            pending = 0;
            RefreshLuaCount();
            ShowTimes(cycles - cycle);
            if (cycle < cycles) yield return Wait.Seconds(RepeatDelay.Value / 10f);
        }
        GC.Collect();
        ContentCanvasGroup.Interactable = true;
    }

    void AddSpell()
    {
        pending++;
        var spell = new SpellDataProgress { SpellId = spells[Spells.Value].Id };
        spell.BeginInit(Lua, 0, ClientAssetManager.Inst!, _ =>
        {
            pending--;
            activeSpells.Add(spell);
            spell.LuaTable!["_debugValue"] = activeSpells.Count;
            RefreshLuaCount();
        });
    }

    IEnumerator<Wait> RemoveSpellsAsync()
    {
        var amount = Amount.Value;
        var cycles = Repeat.Value;
        var delay = RepeatDelay.Value / 10f;
        var id = ++cycleCounter;
        for (var cycle = 1; cycle <= cycles; cycle++)
        {
            if (cycle > 1) yield return Wait.Seconds(delay);
            Debug.Log($"[Cycle {id}: #{cycle} of #{cycles}] Removing x{amount}");
            RemoveActiveSpells(amount);
        }
    }

    void RemoveActiveSpells(int amount)
    {
        var first = Math.Max(0, activeSpells.Count - amount);
        foreach (var spell in activeSpells.Skip(first)) spell.UnloadLuaFile();
        activeSpells.RemoveRange(first, activeSpells.Count - first);
        RefreshLuaCount();
    }

    void RefreshLuaCount() => ActiveCount.Text = pending == 0 ? $"{activeSpells.Count}" : $"{activeSpells.Count} (+{pending})";

    void ShowTimes(int remaining)
    {
        const int Milliseconds = 1000;
        Times.Text = string.Create(CultureInfo.InvariantCulture, $"""
            Last: {cycleDurations[^1] * Milliseconds:0.##} ms
            Average: {cycleDurations.Average() * Milliseconds:0.##} ms
            Total: {cycleDurations.Sum() * Milliseconds:0.##} ms in {cycleDurations.Count}, {remaining} to come
            """);
        Debug.Log(Times.Text);
    }

    protected override void OnDestroyed()
    {
        RemoveActiveSpells(activeSpells.Count);
        Lua.DestroyAllVMs();
        Lua.CleanUp();
        ForgetScripts();
        base.OnDestroyed();
    }

    /// <summary>As they were saved last.</summary>
    void TakeScripts()
    {
        ForgetScripts();
        triedScripts = (LuaScriptsData ?? FindScripts()).GetLuaScripts();
        LuaManager.LoadLuaScripts(triedScripts);
        Lua.GetVM(0).ForgetModules();
    }

    /// <summary>The game goes on with its own.</summary>
    void ForgetScripts()
    {
        LuaManager.UnloadLuaScripts(triedScripts);
        var texts = new TextAssetSource(Engine.Content);
        LuaManager.LoadLuaScripts(texts.AddressesWith(AssetManifest.BASELUA_ASSET_LABEL)
            .ToDictionary(static address => address, address => ((TextAsset)texts.Create(address)).Text));
    }
}
