using Lua;
using LuaFramework;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What a script fills, and beside it the same written as a script and read again.</summary>
sealed class LuaFrameworkDemo : Component
{
    const string Tests = "Samples/Binding.lua", ShortAttack = "attack = {5, 3.2}";

    readonly Label console = Kit.Note(""), consoleRight = Kit.Note("");
    readonly List<BuiltInTypesObject> builtInTypesObjects = [];
    readonly List<EngineTypesObject> engineTypesObjects = [];
    Dictionary<string, Enemy> enemies = [];

    public static SceneObject Build()
    {
        var demo = new LuaFrameworkDemo();
        var halves = Kit.Halves(Kit.Panel(Listing(demo.console)), Kit.Panel(Listing(demo.consoleRight)));
        halves.Add(demo);
        return halves;
    }

    static SceneObject Listing(Label text)
    {
        var list = Kit.Scroll();
        list.SetRows([text]);
        return list.Object.Growing();
    }

    protected override void OnStarted()
    {
        var lua = GameManager.StartLua();
        try
        {
            ReadAndWrite(lua.GetMasterVM());
        }
        finally
        {
            lua.CleanUp();
        }
    }

    void ReadAndWrite(TWScript vm)
    {
        Bind(vm, "defineBuiltInTypesObject", value => builtInTypesObjects.Add(LuaReader.Read<BuiltInTypesObject>(value)!));
        Bind(vm, "defineEngineTypesObject", value => engineTypesObjects.Add(LuaReader.Read<EngineTypesObject>(value)!));
        Bind(vm, "defineEnemies", value => enemies = LuaReader.Read<Dictionary<string, Enemy>>(value)!);
        vm.Run(Engine.Content.ReadText(Tests)!, Tests);
        console.PlainText = Header("Objects read from the file")
            + string.Concat(builtInTypesObjects.Select(static read => TestsDebug.Debug(read) + "\n"))
            + string.Concat(engineTypesObjects.Select(static read => TestsDebug.Debug(read) + "\n")) + ShowEnemies();
        var script = WriteEnemies();
        // A script that does not run is there to be read.
        consoleRight.PlainText = Header("The generated script") + script;
        enemies = [];
        vm.Run(script, "generated");
        consoleRight.PlainText += "\n\n"
            + Header("Objects read from it, which should equal those on the left") + ShowEnemies() + "\n\n"
            + Header("An attack, read in a way of its own") + $"Lua:\n{ShortAttack}\n\nResult:\n{TestsDebug.Debug(ReadShortAttack(vm))}";
    }

    static void Bind(TWScript vm, string name, Action<LuaValue> take) =>
        vm.State.Environment[name] = new LuaFunction(name, (context, _) =>
        {
            take(context.GetArgument(0));
            return new(context.Return());
        });

    string WriteEnemies()
    {
        using var writer = new LuaWriter();
        writer.Write("defineEnemies");
        writer.WriteObject(enemies, multiline: true);
        return writer.ToString();
    }

    static Attack ReadShortAttack(TWScript vm)
    {
        LuaReader.AddCustomReader(typeof(Attack), static value => new Attack
        {
            Power = LuaReader.Read<int>(value.Read<LuaTable>()[1]), Cooldown = LuaReader.Read<float>(value.Read<LuaTable>()[2]),
        });
        try
        {
            vm.Run(ShortAttack, "attack");
            return LuaReader.Read<Attack>(vm.State.Environment["attack"])!;
        }
        finally
        {
            // Whoever opens the page again reads attacks by name first.
            LuaReader.RemoveCustomReader(typeof(Attack));
        }
    }

    string ShowEnemies() => string.Concat(enemies.Select(static enemy => $"Enemy: {enemy.Key}\n{TestsDebug.Debug(enemy.Value)}\n"));

    static string Header(string title) => $"#### {title}: ####\n\n";
}
