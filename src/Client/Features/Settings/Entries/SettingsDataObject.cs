using static Ostrevan.Client.SettingsUtility;

namespace Ostrevan.Client;

/// <summary>A setting that the player chooses first and applies later, together with others.</summary>
/// <param name="options">Keys. The choice is told by its place among them.</param>
/// <param name="initialOption">The one in force.</param>
/// <param name="apply">Writes a choice into the changes to make.</param>
public sealed class SettingsDataObject(
    string headingText, string helpText, string[] options, int initialOption, Action<SettingsChangerUtility, int> apply)
{
    public string HeadingText => headingText;
    public string HelpText => helpText;

    /// <summary>What speaks against an option; empty for nothing.</summary>
    public Func<int, string> GetWarning { get; init; } = static _ => "";

    /// <summary>For what follows from the choice.</summary>
    public Action<int>? OnChosen { get; init; }
    public string AboutOption => GetWarning(CurrentOptionIndex) is { Length: > 0 } warning ? warning : helpText;
    public IReadOnlyList<string> Options { get; private set; } = options;

    /// <summary>Places that are not offered.</summary>
    public int[] HideOptions { get; init; } = [];

    /// <summary>Any number of options, in a list to open.</summary>
    public bool IsDropdown { get; init; }

    public int CurrentOptionIndex { get; set; } = initialOption;
    public int InitialOptionIndex { get; private set; } = initialOption;
    public bool HasChangedFromInitial => CurrentOptionIndex != InitialOptionIndex;

    public void UpdateInitialIndexToCurrent() => InitialOptionIndex = CurrentOptionIndex;
    public void SwapCurrentAndInitialIndexes() => (CurrentOptionIndex, InitialOptionIndex) = (InitialOptionIndex, CurrentOptionIndex);

    /// <summary>Another option is in force, and there may be others to choose from. What the player has chosen waits on, if it is still
    /// offered.</summary>
    public void Follow(string[] options, int present)
    {
        var chosen = HasChangedFromInitial ? Array.IndexOf(options, Options[CurrentOptionIndex]) : -1;
        Options = options;
        InitialOptionIndex = present;
        CurrentOptionIndex = chosen < 0 ? present : chosen;
    }

    public void OnApplyChangesCalled(SettingsChangerUtility changes)
    {
        if (HasChangedFromInitial) apply(changes, CurrentOptionIndex);
    }
}
