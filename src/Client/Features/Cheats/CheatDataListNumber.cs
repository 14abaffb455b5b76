namespace Ostrevan.Client;

/// <summary>A cheat that is done with one of several options and a whole number.</summary>
public sealed class CheatDataListNumber(
    string cheatName, Action<string, int>? cheatFunction, int defaultNumber, IReadOnlyList<string> listOptions, int defaultSelectionIndex,
    Action<string, Action<string>>? onListOptionChanged = null, Action<int>? onNumberOptionChanged = null, string helpText = "")
    : CheatDataList(cheatName, null, listOptions, defaultSelectionIndex, onListOptionChanged, helpText)
{
    public override bool IsCheatFunction => cheatFunction != null || base.IsCheatFunction;

    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        if (Options.Count == 0) yield break;
        var field = CheatDataNumber.CreateField(defaultNumber, onNumberOptionChanged);
        foreach (var control in base.CreateControls(explain)) yield return control;
        yield return field;
        if (cheatFunction != null) yield return Run(() => cheatFunction(Selected, CheatDataNumber.Parse(field.Text)));
    }
}
