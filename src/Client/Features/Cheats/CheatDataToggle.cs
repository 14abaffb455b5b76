namespace Ostrevan.Client;

/// <summary>A cheat that is done with a switch on or off, or at once by switching it.</summary>
/// <param name="findState">Tells how the switch stands when the row is shown.</param>
public sealed class CheatDataToggle(
    string cheatName, Action<bool>? cheatFunction, Func<bool> findState, Action<bool>? onChanged = null, string helpText = "")
    : CheatData(cheatName, null, helpText)
{
    public CheatDataToggle(string cheatName, Func<bool> findState, Action toggle) : this(cheatName, null, findState, _ => toggle())
    {
    }

    public override bool IsCheatFunction => (cheatFunction ?? onChanged) != null || base.IsCheatFunction;

    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        var toggle = Kit.CheckBox("", onChanged);
        toggle.SetWithoutNotify(findState());
        yield return toggle;
        if (cheatFunction != null) yield return Run(() => cheatFunction(toggle.IsOn));
    }
}
