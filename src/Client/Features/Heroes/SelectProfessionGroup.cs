namespace Ostrevan.Client;

/// <summary>The figures of one profession, side by side.</summary>
public sealed class SelectProfessionGroup : VyrnBehaviour
{
    readonly List<SelectHeroButton> entries = [];
    CharacterData[] characters = [];

    public required ToggleGroup CharacterGroup { get; init; }
    public Action<SelectHeroButton>? OnSelectRequest { get; set; }

    /// <summary>Those that are to be chosen from.</summary>
    public IEnumerable<SelectHeroButton> Entries => entries.Take(characters.Length);

    public static SelectProfessionGroup Create()
    {
        var group = new SelectProfessionGroup { CharacterGroup = new ToggleGroup() };
        var row = Kit.Row(12);
        row.Add(group.CharacterGroup);
        row.Add(group);
        return group;
    }

    public void SetData(IReadOnlyList<CharacterData> all, int selectedId)
    {
        characters = [.. all];
        Object.SetActive(characters.Length > 1);
        var differ = all.DistinctBy(character => character.Race).Count() > 1;
        while (entries.Count < characters.Length) AddEntry();
        for (var i = 0; i < entries.Count; i++)
        {
            entries[i].Object.SetActive(i < characters.Length);
            if (i < characters.Length) entries[i].SetCharacter(characters[i], characters[i].Id == selectedId, tellsRace: differ);
        }
        UpdateControllerCallouts();
    }

    /// <summary>Marks the one whom a gamepad's button chooses.</summary>
    /// <returns>The one after the chosen one; the last is followed by the first.</returns>
    public SelectHeroButton? UpdateControllerCallouts()
    {
        var selected = entries.FindIndex(0, characters.Length, static entry => entry.Toggle.IsOn);
        var next = selected < 0 ? null : entries[(selected + 1) % characters.Length];
        foreach (var entry in entries) entry.ControllerCallout.Object.SetActive(entry == next);
        return next;
    }

    void AddEntry()
    {
        var entry = SelectHeroButton.Template.Instantiate(Transform);
        entry.Object.Sized(height: SelectHeroButton.Height, flexible: 1);
        entry.Toggle.Group = CharacterGroup;
        entry.OnSelectRequest = button => OnSelectRequest?.Invoke(button);
        entries.Add(entry);
    }
}
