namespace Ostrevan.Client;

/// <summary>One thing that developers can do from the cheats menu; by itself a button, or a heading without one.</summary>
/// <param name="cheatName">A key or plain text. Without name, function and help it is a gap between others.</param>
public class CheatData(string cheatName, Action? cheatFunction = null, string helpText = "")
{
    public string Name => cheatName;
    public string HelpText => helpText;
    public Action? CheatFunction => cheatFunction;

    /// <summary>Rows that do something alternate in colour; a heading has that of what follows.</summary>
    public virtual bool IsCheatFunction => cheatFunction != null || cheatName == "" && helpText == "";

    /// <param name="explain">Writes into the row's line of help.</param>
    public virtual IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        if (cheatFunction != null) yield return Run(cheatFunction);
    }

    protected static Button Run(Action action, string text = "Run") => Kit.Button(text, action);
}
