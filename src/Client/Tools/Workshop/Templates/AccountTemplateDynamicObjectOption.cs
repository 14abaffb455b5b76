/*
 * Holds a choice as an index into a list of names and passes that index, not the name, to the
 * callback that writes the template. The base class has ValidateCurrent clamp the index before
 * Write runs.
 */
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client;

/// <summary>A value chosen from some, told by its place among them.</summary>
public sealed class AccountTemplateDynamicObjectOption(
    string headingText, string name, string[] options, int initialOption, Action<AccountChangerUtility, int> apply)
    : AccountTemplateDynamicObjectBase(headingText, name)
{
    /// <summary>
    /// CreateControl compares with this array by reference to tell a switch from a list, so Switch
    /// has to pass this very instance.
    /// </summary>
    static readonly string[] switchOptions = ["False", "True"];

    public int CurrentOptionIndex { get; set; } = initialOption;
    public Action<int>? OnOptionChanged { get; init; }

    public static AccountTemplateDynamicObjectOption Switch(
        string headingText, string name, bool isOn, Action<AccountChangerUtility, bool> apply) =>
        new(headingText, name, switchOptions, isOn ? 1 : 0, (template, option) => apply(template, option > 0));

    public override bool ValidateCurrent()
    {
        var chosen = CurrentOptionIndex;
        // With three options, 5 becomes 2 and -1 becomes 0. The inner Max keeps the upper bound at
        // 0 for an empty list, where Clamp would otherwise throw.
        CurrentOptionIndex = Math.Clamp(chosen, 0, Math.Max(0, options.Length - 1));
        return CurrentOptionIndex == chosen;
    }

    public override SceneObject CreateControl()
    {
        if (options != switchOptions) return Kit.Dropdown(options, CurrentOptionIndex, Choose);
        var control = SettingsToggleEntry.Create(options);
        control.SetOnOptionChanged(Choose, CurrentOptionIndex);
        return control;
    }

    protected override void Write(AccountChangerUtility template) => apply(template, CurrentOptionIndex);

    void Choose(int option)
    {
        CurrentOptionIndex = option;
        OnOptionChanged?.Invoke(option);
    }
}
