using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>What the popups around the player's account are made of.</summary>
static class AccountForm
{
    const float FaultHeight = 36;

    /// <summary>In the colour of legends.</summary>
    public static Label Title(string key)
    {
        var title = Kit.Heading(key);
        title.Object.Add(new PopupMenuEffectColor { HeaderText = title, DefaultColor = (int)RarityType.Legendary });
        return title;
    }

    /// <summary>Accounts of the game's own server live on this computer alone.</summary>
    /// <param name="here">What holds for them.</param>
    /// <param name="elsewhere">What holds where a server keeps them for every computer.</param>
    public static string Choose(string here, string elsewhere) => Connection.OwnServer == null ? elsewhere : here;

    /// <summary>Where they live.</summary>
    public static SceneObject FolderButton(LocalServer own) =>
        TWButton.On(Kit.Button("[OPEN_FOLDER]", () => Folders.Open(own.AccountFolder))).Object;

    public static Label About(string key) => Kit.Text(key, alignment: Anchor.MiddleCenter);

    public static VyrnInputField Field(string hint, InputContent content)
    {
        var field = (VyrnInputField)Kit.InputField(hint);
        field.Content = content;
        return field;
    }

    /// <summary>Says what is wrong with the fields. It keeps its place while there is nothing to say.</summary>
    public static Label Fault()
    {
        var fault = Kit.Text("", color: Palette.Bad, alignment: Anchor.MiddleCenter);
        fault.Object.Sized(height: FaultHeight);
        return fault;
    }

    /// <param name="submit">Enter presses it, in any of the fields.</param>
    public static void Bind(Action onChanged, Action onEnded, Button submit, params ReadOnlySpan<VyrnInputField> fields)
    {
        foreach (var field in fields)
        {
            field.ValueChanged = _ => onChanged();
            field.EditEnded = _ => onEnded();
            field.SubmitBy(submit);
        }
    }
}
