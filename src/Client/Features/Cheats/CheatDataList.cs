namespace Ostrevan.Client;

/// <summary>A cheat that is done with one of several options.</summary>
/// <param name="onChanged">Hears each choice, the first one too, and can explain it.</param>
public class CheatDataList(
    string cheatName, Action<string>? cheatFunction, IReadOnlyList<string> listOptions, int defaultSelectionIndex,
    Action<string, Action<string>>? onChanged = null, string helpText = "") : CheatData(cheatName, null, helpText)
{
    Action<string> explainRow = static _ => { };
    string explanation = "";
    bool isTelling;

    public IReadOnlyList<string> Options => listOptions;

    /// <summary>What was chosen last stays chosen when the row is shown again.</summary>
    public int DefaultSelectionIndex { get; private set; } =
        MathUtility.Wrap(defaultSelectionIndex, 0, Math.Max(1, listOptions.Count));

    public override bool IsCheatFunction => cheatFunction != null || base.IsCheatFunction;
    protected string Selected => listOptions[DefaultSelectionIndex];

    /// <summary>Without options there is nothing to do.</summary>
    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        if (listOptions.Count == 0) yield break;
        explainRow = explain;
        yield return Kit.Dropdown(listOptions.Select(option => option.Localize()), DefaultSelectionIndex, Select);
        if (cheatFunction != null) yield return Run(() => cheatFunction(Selected));
        if (isTelling) explain(explanation);
        else Select(DefaultSelectionIndex);
    }

    /// <summary>Whoever hears of a choice may have all rows shown anew, this one too.</summary>
    void Select(int option)
    {
        DefaultSelectionIndex = option;
        (isTelling, explanation) = (true, HelpText);
        try
        {
            onChanged?.Invoke(Selected, text => explainRow(explanation = text));
        }
        finally
        {
            isTelling = false;
        }
    }
}
