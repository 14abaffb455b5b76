namespace Ostrevan.Client;

/// <summary>A cheat that is done with a switch on or off.</summary>
public sealed class CheatDataToggle(
    string cheatName, Action<bool>? cheatFunction, bool defaultToggle, Action<bool>? onChanged = null, string helpText = "")
    : CheatData(cheatName, null, helpText)
{
    public override bool IsCheatFunction => cheatFunction != null || base.IsCheatFunction;

    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        var toggle = Kit.CheckBox("", onChanged);
        toggle.SetWithoutNotify(defaultToggle);
        yield return toggle;
        if (cheatFunction != null) yield return Run(() => cheatFunction(toggle.IsOn));
    }
}
