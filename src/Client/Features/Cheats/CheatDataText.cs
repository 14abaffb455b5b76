namespace Ostrevan.Client;

/// <summary>A cheat with a text: it is added and cleared, or submitted.</summary>
public sealed class CheatDataText : CheatData
{
    readonly Action<Action<string>, string?>? add, clear;
    readonly Action<string?>? submit;
    readonly bool showTextInputField;

    /// <param name="addCheat">Gets what writes into the line of help, and what was typed.</param>
    /// <param name="showHelpText">Without it the line of help is empty until something is written there.</param>
    public CheatDataText(string cheatName, Action<Action<string>, string?>? addCheat, Action<Action<string>, string?>? clearCheat,
        string helpText, bool showTextInputField = false, bool showHelpText = true) : base(cheatName, null, showHelpText ? helpText : "") =>
        (add, clear, this.showTextInputField) = (addCheat, clearCheat, showTextInputField);

    public CheatDataText(string cheatName, Action<string?>? submitCheat, string helpText, bool showTextInputField = false,
        bool showHelpText = true) : base(cheatName, null, showHelpText ? helpText : "") =>
        (submit, this.showTextInputField) = (submitCheat, showTextInputField);

    public override bool IsCheatFunction => add != null && clear != null || submit != null || base.IsCheatFunction;

    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        var field = showTextInputField ? Kit.InputField() : null;
        if (field != null) yield return field;
        if (add != null) yield return Run(() => add(explain, field?.Text), "Add");
        if (clear != null) yield return Run(() => clear(explain, field?.Text), "Clear");
        if (submit != null) yield return Run(() => submit(field?.Text), "Submit");
    }
}
