namespace Ostrevan.Client;

public sealed partial class LuaPlaygroundController
{
    const string Scripts = "Samples/Scripts/";
    const int MostAtOnce = 100, MostRepeats = 20, LongestDelay = 20;

    [Template("Playground_Lua")]
    static SceneObject Build()
    {
        var content = Kit.Scroll();
        var menu = new LuaPlaygroundController
        {
            SystemBarMode = SystemBarModeType.None, Spells = Kit.Dropdown([]),
            ContentCanvasGroup = new CanvasGroup(), MaxFrameAmount = new Number(0, MostAtOnce, 0),
            Amount = new Number(1, MostAtOnce, 1), Repeat = new Number(1, MostRepeats, 1),
            RepeatDelay = new Number(0, LongestDelay, 0), ActiveCount = Kit.Text("", bold: true), Times = Kit.Note(""),
        };
        content.SetRows(
        [
            SettingsRow.Create("Spell", "", menu.Spells), menu.Amount.CreateRow("Loaded at once"),
            menu.MaxFrameAmount.CreateRow("Most in a frame, 0 for all"), menu.Repeat.CreateRow("Repeats"),
            menu.RepeatDelay.CreateRow("Tenths of a second between them"),
            SettingsRow.Create("Loaded scripts", "", menu.ActiveCount.Object),
            menu.Times,
        ]);
        content.Object.Add(menu.ContentCanvasGroup);
        content.Object.Add(new InputListener { KeyCode = Key.F5, OnInput = menu.OnSetButtonClicked });
        return Kit.Screen("Script playground", menu, content.Object.Growing(), Kit.Row(
            Kit.Button("Debug", menu.OnDebugButtonClicked), Kit.Button("Remove", menu.OnRemoveButtonClicked),
            Kit.Button("Add", menu.OnAddButtonClicked), Kit.CallToAction("Set", menu.OnSetButtonClicked)));
    }

    static SOLuaScriptsData FindScripts()
    {
        var content = Engine.Current.Content;
        var files = content.List(Scripts, ".lua");
        return new SOLuaScriptsData
        {
            LuaScripts = [.. files.Select(file => new SOLuaScriptsData.Data(file[Scripts.Length..], new(content.ReadText(file)!)))],
        };
    }

    /// <summary>A slider of whole steps that tells where it stands.</summary>
    public sealed class Number
    {
        readonly Label text;

        public Number(int lowest, int highest, int value)
        {
            (Slider, text) = (Kit.Slider(value), Kit.Text($"{value}", bold: true));
            Slider.WholeSteps = true;
            Slider.Maximum = highest;
            Slider.Minimum = lowest;
            Slider.SetWithoutNotify(value);
            Slider.ValueChanged = _ => text.Text = $"{Value}";
            text.Object.Sized(width: 60);
        }

        public Slider Slider { get; }
        public int Value => (int)MathF.Round(Slider.Value);

        public SceneObject CreateRow(string name) => SettingsRow.Create(name, "", Kit.Row(18, text, Slider));
    }
}
